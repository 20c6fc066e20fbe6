import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from './winMgr.ts';

/** Does something only when the player has said yes to it. */
export const askFirst = (question: string, callback: () => unknown, showClose = true, showTitle = true) =>
  WinMgr.showConfirm(
    question,
    { btnName: words_ch.confirm, callback },
    { btnName: words_ch.cancel },
    showClose,
    showTitle,
  );
