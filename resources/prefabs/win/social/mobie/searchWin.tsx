/*
 * Builds the dialog for a player search, with an empty node, slightly below the middle, that
 * SearchWin receives as the place for its result.
 */
import { call, Node, ref } from '#engine';
import { Dialog } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SearchWin } from '#src/windows/social/friends/phone/searchWin.ts';

export default () => {
  const win = ref(SearchWin);
  const result = ref(Node);
  return (
    <Dialog name="searchWin" title={words_ch.social_searched} width={1360} height={330} onClose={call(win, 'onClose')}>
      <SearchWin ref={win} result={result} />
      <node ref={result} y={-28} />
    </Dialog>
  );
};
