/*
 * Builds the adventure hero choice window: the chosen hero on the left, a filtered grid of heroes
 * on the right, and a footer with the party, a price and an action button. EditHeroWin receives
 * refs to the filters, the grid controller and the panels. The force toggles and buttons call back
 * into it by method name, while the two drop-downs get no handler here and are reached through
 * their refs.
 */
import { call, Layout, Node, type Ref, ref, Widget } from '#engine';
import {
  ChosenHero,
  DropDown,
  FixedPicture,
  ForceToggles,
  FullWindow,
  HERO_SIZE,
  LandNote,
  LoadedPicture,
  Price,
  PrimaryButton,
  ScrollList,
  SpiritHead,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { LandBonus } from '#src/windows/adventure/lands/landBonus.ts';
import { EditHeroWin } from '#src/windows/adventure/party/editHeroWin.ts';
import { HeroPanel } from '#src/windows/battlewin/pick/heroPanel.ts';

const GRID = { itemWidth: HERO_SIZE.width, itemHeight: HERO_SIZE.height, spacingx: 12, spacingy: 12, column: 4 };
/**
 * Centre heights of the filter row and the footer. The grid, 580 high around y 20, covers 310 down
 * to -270 and so fits between them.
 */
const [HEAD_Y, FOOT_Y] = [350, -334];
/**
 * Shared by the save and get buttons, which lie exactly on top of each other. Neither starts
 * hidden, so if both stay active, get covers save and takes the taps.
 */
const BUTTON = { x: 610, y: FOOT_Y, width: 260, height: 76 };

/** A place for one of the run's heroes. */
const Place = ({ head }: { head: Ref<RuntimeImg> }) => (
  <FixedPicture path="base/item/quality_1" width={84} height={84}>
    <LoadedPicture ref={head} width={74} height={74} />
  </FixedPicture>
);

export default () => {
  const win = ref(EditHeroWin);
  const parts = {
    forces: ref(ForceFilter),
    attriBox: ref(ComboBox),
    rareBox: ref(ComboBox),
    ctrl: ref(ListViewCtrl),
    heroPanel: ref(HeroPanel),
    saveBtn: ref(CommonBtn),
    getBtn: ref(CommonBtn),
    priceview: ref(PriceViewComp),
    wsqzNode: ref(Node),
    spiritHead: ref(HeroSpiritHeadItem),
    head1: ref(RuntimeImg),
    head2: ref(RuntimeImg),
    head3: ref(RuntimeImg),
    bonus: ref(LandBonus),
  };
  // The party row is anchored at its left end and fits its width, so it grows to the right from
  // -84. Filters come after the grid in the tree, so anything a drop-down unfolds over the heroes
  // is drawn above them. The two drop-downs, each 230 wide, cover 255 to 485 and 507 to 737,
  // leaving 22 between.
  return (
    <FullWindow name="editHeroWin" title={words_ch.edithero_title} onBack={call(win, 'onClose')}>
      <EditHeroWin ref={win} {...parts} />
      <ChosenHero ref={parts.heroPanel} inScene x={-428} y={46} height={668} />
      <ScrollList ref={parts.ctrl} x={332} y={20} width={848} height={580} list={GRID} />
      <node ref={parts.wsqzNode} name="party" x={-84} y={FOOT_Y} anchorX={0} height={84}>
        <Layout kind="row" spacing={14} fit="width" countScale />
        <SpiritHead ref={parts.spiritHead} statuVisible={false} enableActive={false} scaleX={0.82} scaleY={0.82} />
        <Place head={parts.head1} />
        <Place head={parts.head2} />
        <Place head={parts.head3} />
      </node>
      <Price ref={parts.priceview} x={400} y={FOOT_Y} />
      <PrimaryButton
        ref={parts.saveBtn}
        name="save"
        {...BUTTON}
        label={words_ch.edithero_confirm1}
        onClick={call(win, 'onSave')}
      />
      <PrimaryButton
        ref={parts.getBtn}
        name="get"
        {...BUTTON}
        label={words_ch.gotoRecuirt}
        onClick={call(win, 'getHero')}
      />
      <ForceToggles ref={parts.forces} x={60} y={HEAD_Y} onToggle={call(win, 'onToggle')} />
      <DropDown ref={parts.attriBox} name="attribute" x={370} y={HEAD_Y} width={230} />
      <DropDown ref={parts.rareBox} name="rarity" x={622} y={HEAD_Y} width={230} />
      <LandNote ref={parts.bonus} x={-428} height={0}>
        <Widget bottom={-370} />
      </LandNote>
    </FullWindow>
  );
};
