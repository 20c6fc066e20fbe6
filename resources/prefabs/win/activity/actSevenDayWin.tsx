/*
 * Builds a window with tabs along the top and an empty `content` node. ActSevenDayWin gets the tab
 * group and that node, which is where views can be placed.
 */
import { call, InputBlocker, Node, ref } from '#engine';
import { CloseButton, FixedPicture, Heading, TopTabs, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ActSevenDayWin } from '#src/windows/activity/actSevenDayWin.ts';

export default () => {
  const win = ref(ActSevenDayWin);
  const parts = { tabGroup: ref(TabGroup), content: ref(Node) };
  // The close button follows `content` in the tree, so it is drawn over whatever is put there.
  // `content` has no offset, so a view placed in it counts its positions from the panel's middle.
  return (
    <WindowFrame name="actSevenDayWin" growth={0.15} content={<ActSevenDayWin ref={win} {...parts} />}>
      <FixedPicture name="panel" width={1340} height={780} path="kit/activity/sevenDays">
        <InputBlocker />
        <Heading text={words_ch.l_sevenDaysTitle} y={344} size={34} />
        <TopTabs ref={parts.tabGroup} x={-630} y={342} tabWidth={130} />
        <node ref={parts.content} name="content" />
        <CloseButton name="close" x={630} y={350} onClick={call(win, 'onClose')} />
      </FixedPicture>
    </WindowFrame>
  );
};
