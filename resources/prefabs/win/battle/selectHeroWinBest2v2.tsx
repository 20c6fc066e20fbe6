/*
 * Lays out the 2v2 hero pick window: four role cards in a row at the top, two hero areas below
 * them, a strip of deck cards under each area, and the buttons at the foot. The spells panel, the
 * deck strips, the notice, both buttons and the prompt start hidden, and their refs or components
 * are handed to the window controller, which can show them as the pick goes on. Role cards, areas
 * and the prompt each carry a component with its own refs, so the controller deals with those
 * components and not with their labels and pictures.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import {
  AttributePlate,
  BanButton,
  colors,
  HERO_HEAD_SIZE,
  LoadedPicture,
  PickWindow,
  PrimaryButton,
  ScrollArea,
  ScrollList,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { PickArea } from '#src/windows/battlewin/pick/pickArea.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import { SelectHeroWinBest2v2 } from '#src/windows/battlewin/pick/selectHeroWinBest2v2.ts';
import { SelectRoleItem } from '#src/windows/battlewin/pick/selectRoleItem.ts';
import { TurnPrompt } from '#src/windows/battlewin/pick/turnPrompt.ts';

/**
 * At 378 wide, two cards of one side stand 388 apart and leave a gap of 10, while the middle gap
 * between the sides is 412 - 378 = 34.
 */
const CARD = { width: 378, height: 196 };
/**
 * The cards reach down to 272 - 98 = 174, just above the upper edge of the areas at -30 + 196 =
 * 166. A taller card needs a new place for one or the other.
 */
const CARD_Y = 272;
/** The two sides stand a little apart. */
const CARD_PLACES = [-594, -206, 206, 594];
/**
 * Also sets the width of the deck strips, so a strip stays as wide as an area.
 */
const AREA = { width: 566, height: 392 };
/**
 * Four heads with three gaps of 6 must fit the list, which is 24 narrower than the area: 566 - 24
 * = 542.
 */
const GRID = {
  itemWidth: HERO_HEAD_SIZE.width,
  itemHeight: HERO_HEAD_SIZE.height,
  spacingx: 6,
  spacingy: 12,
  column: 4,
};
/**
 * Used for the prompt node and for the picture in it, so that both stay the same size.
 */
const PROMPT = { width: 560, height: 120 };
/**
 * Centres of the three lower rows. The deck strips, 116 high, lie between -349 and -233, below the
 * areas, which end at -226. The prompt shares the row of the strips and would cover part of them
 * if shown together with them.
 */
const [AREA_Y, DECK_Y, FOOT_Y] = [-30, -291, -400];

/**
 * Builds one card around a SelectRoleItem, to which the caller's ref points. Seat, figure and role
 * name lie outside the parts that start hidden, so they can be seen before a hero is picked. The
 * candidate, the ban and the turn frame are separate nodes that can be switched independently. The
 * common_hero picture stands where the head image will be and fills that slot while the candidate
 * is hidden.
 */
function RoleCard({ ref: card, name, x }: { ref: Ref<SelectRoleItem>; name: string; x: number }) {
  // The frame node is 20 larger than the card and so sticks out 10 on each side, which is just the
  // gap to the neighbour card.
  const parts = {
    ground: ref(Sprite),
    frameNode: ref(Node),
    seatLabel: ref(Label),
    figure: ref(Label),
    roleName: ref(Label),
    headImg: ref(RuntimeImg),
    rareSp: ref(Sprite),
    heroName: ref(Label),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    strengthBg: ref(Sprite),
    speedBg: ref(Sprite),
    intellectBg: ref(Sprite),
    strengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    selectRoleAttr: ref(Node),
    banNode: ref(Node),
    banHero: ref(RuntimeImg),
  };
  return (
    <node name={name} x={x} y={CARD_Y} {...CARD}>
      <Sprite ref={parts.ground} />
      <SelectRoleItem ref={card} {...parts} />
      <Text ref={parts.figure} x={-172} y={72} anchorX={0} size={26} outline={1.5} />
      <Text ref={parts.seatLabel} x={-106} y={71} anchorX={0} size={22} />
      <Text ref={parts.roleName} x={-172} y={38} anchorX={0} widest={344} size={24} outline={1.5} />
      <node x={-128} y={-39} width={88} height={88} opacity={90}>
        <Sprite picture={asset('picture', 'popup/buildwin/common_hero')} />
      </node>
      <node ref={parts.selectRoleAttr} name="candidate" active={false}>
        <LoadedPicture ref={parts.headImg} x={-128} y={-39} width={88} height={88} />
        <node x={-128} y={-39} width={96} height={96}>
          <Sprite ref={parts.rareSp} />
        </node>
        <Text ref={parts.heroName} x={-68} y={-8} anchorX={0} size={24} color={colors.title} outline={1.5} />
        <Text ref={parts.atkLabel} x={-68} y={-38} anchorX={0} size={20} />
        <Text ref={parts.hpLabel} x={14} y={-38} anchorX={0} size={20} />
        <AttributePlate icon={parts.strengthBg} digits={parts.strengthLabel} x={-40} y={-70} />
        <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} x={20} y={-70} />
        <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} x={80} y={-70} />
      </node>
      <node ref={parts.banNode} name="ban" active={false} x={148} y={-36}>
        <LoadedPicture ref={parts.banHero} width={66} height={66} />
        <node y={-26} scaleX={0.62} scaleY={0.62}>
          <Sprite picture={asset('picture', 'battle/selectbest2v2/bg_ts_jy')} sizeMode="own" />
        </node>
      </node>
      <node ref={parts.frameNode} name="turn" active={false} width={CARD.width + 20} height={CARD.height + 20}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
    </node>
  );
}

/**
 * One titled hero list. The caption sits at 168 and the list covers -186 to 150, so a higher list
 * would run into the caption.
 */
function Area({ ref: area, name, x }: { ref: Ref<PickArea>; name: string; x: number }) {
  const parts = { captionLabel: ref(Label), ctrl: ref(ListViewCtrl) };
  return (
    <node name={name} x={x} y={AREA_Y} {...AREA}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <PickArea ref={area} {...parts} />
      <Text ref={parts.captionLabel} y={168} size={24} color={colors.title} outline={1.5} />
      <ScrollList ref={parts.ctrl} y={-18} width={AREA.width - 24} height={336} list={GRID} />
    </node>
  );
}

/**
 * Takes two refs: one for the whole strip, to show or hide it, and one for the inner node that
 * receives the cards. That node lies at -270, 13 inside the left edge of the strip at -283, so
 * cards are to be placed from there to the right.
 */
const DeckStrip = ({ ref: strip, cards, x }: { ref: Ref<Node>; cards: Ref<Node>; x: number }) => (
  <node ref={strip} name="deckCards" active={false} x={x} y={DECK_Y} width={AREA.width} height={116}>
    <Sprite picture={asset('picture', 'kit/note')} />
    <node ref={cards} x={-270} />
  </node>
);

export default () => {
  const win = ref(SelectHeroWinBest2v2);
  // The order of the keys matters: the cards are laid out by walking these entries, and the first
  // one takes the first of CARD_PLACES. A fifth key would get no x. The key also becomes the node
  // name.
  const cards = {
    ownCard: ref(SelectRoleItem),
    friendCard: ref(SelectRoleItem),
    enemyCard: ref(SelectRoleItem),
    enemyCard2: ref(SelectRoleItem),
  };
  // The node areaLayout starts at x -205, which puts the areas at -285 and 295, close to the
  // centre. At x 0 they would stand at -80 and 500, right above the deck strips, and clear the
  // spells panel, which ends at -584 + 204 = -380.
  const parts = {
    frame: ref(PickFrame),
    prompt: ref(TurnPrompt),
    firstArea: ref(PickArea),
    secondArea: ref(PickArea),
    areaLayout: ref(Node),
    heroInfo: ref(Node),
    spellList: ref(Node),
    notice: ref(Node),
    myBuildCardItem: ref(Node),
    friendBuildCardItem: ref(Node),
    myCards: ref(Node),
    friendCards: ref(Node),
    banBtn: ref(CommonBtn),
    confirmBtn: ref(CommonBtn),
  };
  // Shared by TurnPrompt and the picture beside it. The prompt node has no ref of its own, so the
  // controller gets at it through the TurnPrompt component.
  const image = ref(RuntimeImg);
  return (
    <PickWindow name="selectHeroWinBest2v2" frame={parts.frame}>
      <SelectHeroWinBest2v2 ref={win} {...cards} {...parts} />
      {Object.entries(cards).map(([name, card], i) => (
        <RoleCard ref={card} name={name} x={CARD_PLACES[i]} />
      ))}
      <node ref={parts.areaLayout} name="areas" x={-205}>
        <Area ref={parts.firstArea} name="firstArea" x={-80} />
        <Area ref={parts.secondArea} name="secondArea" x={500} />
      </node>
      <node ref={parts.heroInfo} name="spells" active={false} x={-584} y={-92} width={408} height={516}>
        <Sprite picture={asset('picture', 'kit/note')} />
        <ScrollArea width={396} height={492}>
          <node ref={parts.spellList} width={365}>
            <Layout kind="column" spacing={12} padding={{ top: 4 }} align="start" fit="height" />
          </node>
        </ScrollArea>
      </node>
      <DeckStrip ref={parts.myBuildCardItem} cards={parts.myCards} x={-80} />
      <DeckStrip ref={parts.friendBuildCardItem} cards={parts.friendCards} x={500} />
      <node ref={parts.notice} active={false} x={-584} y={FOOT_Y}>
        <Text text={words_ch.selectHero_notSame} size={24} color={colors.soft} outline={1.5} />
      </node>
      <PrimaryButton
        ref={parts.confirmBtn}
        name="confirmHero"
        active={false}
        label={words_ch.edithero_confirm2}
        x={210}
        y={FOOT_Y}
        width={260}
        height={76}
        onClick={call(win, 'selectClick')}
      />
      <BanButton ref={parts.banBtn} name="banHero" active={false} y={FOOT_Y} onClick={call(win, 'onClickBanConfirm')} />
      <node name="prompt" active={false} y={DECK_Y} {...PROMPT}>
        <TurnPrompt ref={parts.prompt} image={image} />
        <LoadedPicture ref={image} {...PROMPT} />
      </node>
    </PickWindow>
  );
};
