/*
 * Builds the list of past matches with two filters above it, for use inside another window.
 * UserBattleInfoView gets the list's controller and both boxes; a parent may pass a ref to reach
 * the view itself.
 */
import { Layout, type Ref, ref, Widget } from '#engine';
import { DropDown, ScrollList, Widen } from '#kit';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { UserBattleInfoView } from '#src/windows/profile/records/userBattleInfoView.ts';
import { ROW } from './battleinfoItemView.tsx';

/** Fills its parent, which is to be 1300 wide at least. The upper left corner is free for what its window adds. */
export default ({ ref: view }: { ref?: Ref<UserBattleInfoView> } = {}) => {
  const parts = { ctrl: ref(ListViewCtrl), ruleBox: ref(ComboBox), modeBox: ref(ComboBox) };
  // Each cell has the size of a match's row, so rows follow one another every 148 + 10 = 158.
  const list = { itemWidth: ROW.width, itemHeight: ROW.height, spacingy: 10, column: 1, numPage: 10 };
  // The filters end at 26 + 44 = 70 from the top and the list begins at 84, so moving one means
  // checking the other.
  return (
    <node name="userBattleInfoView">
      <Widen usualWidth={1330} />
      <UserBattleInfoView ref={view} {...parts} />
      <ScrollList ref={parts.ctrl} width={ROW.width + 24} list={list}>
        <Widget centerX={6} top={84} bottom={20} />
      </ScrollList>
      <node name="filters" height={44}>
        <Widget right={44} top={26} />
        <Layout kind="row" spacing={14} fit="width" />
        <DropDown ref={parts.ruleBox} name="rules" width={190} />
        <DropDown ref={parts.modeBox} name="modes" width={240} />
      </node>
    </node>
  );
};
