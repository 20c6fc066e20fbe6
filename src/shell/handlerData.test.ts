/*
 * Checks that run() calls the handler on its stored object and passes the stored arguments only
 * when the caller gives none of its own.
 */
import { expect, test } from 'vitest';
import { HandlerData } from './handlerData.ts';

test('a callback runs on its object, with its own arguments unless the holder tells some', () => {
  const heard: unknown[] = [];
  const owner = { name: 'window' };
  const callback = new HandlerData(
    function (this: typeof owner, ...args: unknown[]) {
      heard.push(this.name, ...args);
    },
    owner,
    [1, 2],
  );
  callback.run();
  callback.run('told');
  expect(heard).toEqual(['window', 1, 2, 'window', 'told']);
});
