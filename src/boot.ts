import { log } from '#engine';

const notice = 'The game has no first scene yet.';
log.warn(notice);
document.body.append(
  Object.assign(document.createElement('p'), { textContent: notice, style: 'color: #ddd; text-align: center' }),
);
