/*
 * Builds a dialog that shows one item and a row of heroes to use it on. UseItemForHeroWin gets
 * refs to the pieces it fills, and the close and use buttons call its methods. The row of heroes
 * has no children here, so they have to be put in through `heroNode`.
 */
import { call, Label, Layout, Node, ref, Widget } from '#engine';
import { colors, Dialog, ItemView, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { UseItemForHeroWin } from '#src/windows/adventure/bag/useItemForHeroWin.ts';

export default () => {
  const win = ref(UseItemForHeroWin);
  const parts = {
    item: ref(ItemComp),
    itemName: ref(Label),
    itemDesc: ref(Label),
    heroNode: ref(Node),
    useBtn: ref(CommonBtn),
  };
  // Starts disabled, so a click does nothing until the button is enabled through its ref.
  const use = (
    <PrimaryButton ref={parts.useBtn} name="use" label={words_ch.use} disabled onClick={call(win, 'clickUse')} />
  );
  // The item row runs from 96 to 96 + 118 = 214 and the prompt starts at 242. The row of heroes
  // takes its width from its children, so it needs none of its own.
  return (
    <Dialog
      name="useItemForHeroWin"
      title={words_ch.title_use_item}
      width={860}
      height={720}
      onClose={call(win, 'onClose')}
      buttons={use}
    >
      <UseItemForHeroWin ref={win} {...parts} />
      <node width={720} height={118}>
        <Widget top={96} />
        <ItemView ref={parts.item} x={-290} flags={{ enableNativeTips: false }} />
        <Text ref={parts.itemName} x={-206} y={32} anchorX={0} size={26} color={colors.title} addFontSize={2} />
        <Text
          ref={parts.itemDesc}
          x={-206}
          y={-18}
          anchorX={0}
          width={560}
          height={70}
          box="wrap"
          lineHeight={30}
          addFontSize={2}
        />
      </node>
      <node>
        <Widget top={242} />
        <Text text={words_ch.item_use_prompt} size={22} color={colors.soft} addFontSize={2} />
      </node>
      <node ref={parts.heroNode} name="heroes" y={-52} height={266}>
        <Layout kind="row" spacing={34} fit="width" />
      </node>
    </Dialog>
  );
};
