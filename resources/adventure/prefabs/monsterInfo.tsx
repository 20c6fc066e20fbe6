/*
 * Builds a panel from fixed offsets and hands refs to its changeable pieces to one MonsterInfoView
 * on the root node. Each of those refs is used twice: as a prop of the view and on the element it
 * stands for. The panel starts inactive, so it shows only once something turns it on. The start
 * button calls back into the view, while the close button calls what the caller passed in.
 */
import {
  type Attributes,
  type Button,
  type Children,
  call,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  RichText,
  ref,
  Sprite,
} from '#engine';
import { CloseButton, colors, Price, PrimaryButton, Rule, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { MonsterInfoView } from '#src/windows/adventure/stages/monsterInfoView.ts';

const SIZE = { width: 660, height: 676 };
/**
 * Leaves (660 - 592) / 2 = 34 free on either side. Titles start at -592 / 2 = -296; the start
 * button has its middle at 296 - 130 = 166 and, being 260 wide, ends at 296, level with the
 * content.
 */
const INNER = 592;
/**
 * One step is 84 + 12 = 96, so six cells take 6 * 84 + 5 * 12 = 564 of the 592 and further ones
 * have to be scrolled to. Both lists are moved left by `spacingx`, which puts the first cell at
 * -296, right under the titles.
 */
const CELL = { itemWidth: 84, itemHeight: 84, spacingx: 12 };

/** A title with its line, above what it is about. */
const Part = ({ title, y }: { title: string; y: number }) => (
  <node y={y}>
    <Text text={title} size={22} color={colors.title} x={-INNER / 2} anchorX={0} />
    <node x={50}>
      <Rule width={INNER - 110} />
    </node>
  </node>
);

/** What keeps it in its place is among the children. */
type Props = NodeAttributes & {
  children?: Children;
  /**
   * A caller that wants to reach the view passes its own ref. Without one, each call makes a new
   * ref, because the start button needs it in any case.
   */
  ref?: Ref<MonsterInfoView>;
  onClose?: Attributes<Button>['clicks'];
};

/** The panel beside the map that tells about a battle. */
export default ({ ref: view = ref(MonsterInfoView), onClose, children, ...place }: Props = {}) => {
  const parts = {
    ground: ref(Sprite),
    titleBg: ref(Sprite),
    rankIcon: ref(Sprite),
    rankLabel: ref(Label),
    nameLabel: ref(Label),
    descLabel: ref(Label),
    condition: ref(RichText),
    enemyList: ref(ListViewCtrl),
    rewardList: ref(ListViewCtrl),
    priceNode: ref(Node),
    priceview: ref(PriceViewComp),
  };
  // A list keeps its spacing also before its first cell.
  const row = { horizontal: true, x: -CELL.spacingx, width: INNER, height: 88, list: CELL };
  // `place` is spread last, so a name, size or `active` from the caller wins over the values set
  // here.
  return (
    <node name="monsterView" active={false} {...SIZE} {...place}>
      <MonsterInfoView ref={view} {...parts} />
      <Sprite ref={parts.ground} />
      {children}
      <node name="title" y={292} width={INNER} height={60}>
        <Sprite ref={parts.titleBg} />
        <node x={-258} width={48} height={48}>
          <Sprite ref={parts.rankIcon} />
        </node>
        <Text ref={parts.nameLabel} x={-218} anchorX={0} size={30} color={colors.title} outline={1.5} />
        <Text ref={parts.rankLabel} x={220} anchorX={1} size={24} color={colors.soft} outline={1.5} />
        <CloseButton name="close" x={262} onClick={onClose} />
      </node>
      <Text
        ref={parts.descLabel}
        y={250}
        anchorY={1}
        width={INNER}
        box="grow"
        align="left"
        size={22}
        lineHeight={32}
        color={colors.soft}
      />
      <Part y={160} title={words_ch.stage_task} />
      <node y={138} x={-INNER / 2} anchorX={0} anchorY={1}>
        <RichText ref={parts.condition} maxWidth={INNER} size={22} lineHeight={32} color={colors.text} />
      </node>
      <Part y={44} title={words_ch.map_monsters} />
      <ScrollList ref={parts.enemyList} y={-20} {...row} />
      <Part y={-88} title={words_ch.map_rewards} />
      <ScrollList ref={parts.rewardList} y={-152} {...row} />
      <node ref={parts.priceNode} name="price" x={-180} y={-272} height={40}>
        <Layout kind="row" spacing={6} align="center" fit="width" />
        <Text text={words_ch.wsqz_event_consume} size={22} />
        <Price ref={parts.priceview} />
      </node>
      <PrimaryButton
        name="start"
        x={INNER / 2 - 130}
        y={-272}
        width={260}
        height={76}
        label={words_ch.stage_start}
        onClick={call(view, 'clickStart')}
      />
    </node>
  );
};
