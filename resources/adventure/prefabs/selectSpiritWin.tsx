/*
 * Lays out a full window in two halves: the chosen spirit with its skills on the left, a list to
 * choose from on the right, with a drop-down above it and a confirm button below. SelectSpiritWin
 * gets refs to all that changes; the back and confirm buttons call its methods. The widgets pin
 * each piece to the edges by numbers that depend on one another.
 */
import { asset, call, Label, Layout, ref, Sprite, Widget } from '#engine';
import {
  colors,
  DropDown,
  FixedPicture,
  FullWindow,
  LoadedPicture,
  PrimaryButton,
  Rule,
  ScrollList,
  SKILL_WIDTH,
  SPIRIT_SIZE,
  SpiritHead,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { SelectSpiritWin } from '#src/windows/adventure/party/selectSpiritWin.ts';

/**
 * The left half starts at 24 and so ends at 564. The list on the right starts at 540 + 36 = 576,
 * which leaves a gap of 12 and moves along when this width changes.
 */
const WIDTH = 540;

export default () => {
  const win = ref(SelectSpiritWin);
  // Each ref goes to the component and also onto exactly one element below. A new entry needs
  // both, or the component holds a ref that no element fills.
  const parts = {
    rareBox: ref(ComboBox),
    listCtrl: ref(ListViewCtrl),
    head: ref(HeroSpiritHeadItem),
    levelLabel: ref(Label),
    nameLabel: ref(Label),
    rareSp: ref(Sprite),
    spiritImg: ref(RuntimeImg),
    skillCtrl: ref(ListViewCtrl),
    confirmBtn: ref(CommonBtn),
  };
  // The cells take their size from the spirit head, so they follow when that changes.
  const cells = { itemWidth: SPIRIT_SIZE.width, itemHeight: SPIRIT_SIZE.height, spacingx: 10, spacingy: 18 };
  // The left half is stacked by hand: the picture runs from 10 to 340, the name row from 344 to
  // 384, the rule sits at 398 and the skills start at 412. Whoever makes one taller has to move
  // those below it. On the right the drop-down ends at 24 + 44 = 68 and the list starts at 84; the
  // button reaches up to 22 + 72 = 94 and the list stops at 110, so both gaps are 16.
  return (
    <FullWindow name="selectSpiritWin" title={words_ch.spirit_choose} onBack={call(win, 'onClose')}>
      <SelectSpiritWin ref={win} {...parts} />
      <node name="chosen" width={WIDTH} height={736}>
        <Widget left={24} top={24} bottom={24} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <node width={WIDTH} height={330}>
          <Widget top={10} />
          <FixedPicture path="kit/halo" width={420} height={420} />
          <LoadedPicture ref={parts.spiritImg} width={250} height={330} />
          <SpiritHead ref={parts.head} x={-194} y={96} />
        </node>
        <node height={40}>
          <Widget top={344} />
          <Layout kind="row" spacing={14} align="center" fit="width" />
          <node width={76} height={32}>
            <Sprite ref={parts.rareSp} />
          </node>
          <Text ref={parts.nameLabel} size={30} color={colors.title} outline={1.5} />
          <Text ref={parts.levelLabel} size={24} color={colors.value} />
        </node>
        <node>
          <Widget top={398} />
          <Rule width={SKILL_WIDTH} />
        </node>
        <ScrollList ref={parts.skillCtrl} list={{ column: 1, spacingy: 18 }} width={SKILL_WIDTH + 24}>
          <Widget left={30} top={412} bottom={18} />
        </ScrollList>
      </node>
      <ScrollList ref={parts.listCtrl} list={cells}>
        <Widget left={WIDTH + 36} right={14} top={84} bottom={110} />
      </ScrollList>
      <node width={240} height={44}>
        <Widget right={44} top={24} />
        <DropDown ref={parts.rareBox} />
      </node>
      <node width={260} height={72}>
        <Widget right={44} bottom={22} />
        <PrimaryButton
          ref={parts.confirmBtn}
          name="confirm"
          label={words_ch.confirm}
          width={260}
          height={72}
          onClick={call(win, 'clickConfirm')}
        />
      </node>
    </FullWindow>
  );
};
