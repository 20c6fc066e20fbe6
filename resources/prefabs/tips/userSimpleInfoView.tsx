/*
 * Builds a player's card with art at the back, a block of details over it and a row of buttons
 * near the lower edge. The refs in `parts` let the UserSimpleInfoView component fill the texts and
 * pictures and take some buttons away. Clicks travel the other way, from a button through `call`
 * to a method of the component held in `card`. Art and details hang from one node in the middle of
 * the card, so positions inside count from there.
 */
import { asset, call, InputBlocker, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, LoadedPicture, PlainButton, type PressProps, PrimaryButton, Rule, Text, UserHead } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { UserSimpleInfoView } from '#src/ui/player/userSimpleInfoView.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

/** The size of the card's art, and how much of that it takes on screen. */
const ART = { width: 954, height: 478 };
/**
 * Applied to the node around the background and the vip spine, which therefore keep their own
 * coordinates at full size. The details and buttons lie outside that node and are not reduced, so
 * their positions are screen units of the card.
 */
const SCALE = 0.8;
/**
 * 954 * 0.8 = 763.2 by 478 * 0.8 = 382.4. The root is anchored top left, so the inner node is
 * moved by half of this, to 381.6 and -191.2, to reach the middle.
 */
const CARD = { width: ART.width * SCALE, height: ART.height * SCALE };
/**
 * Four buttons with gaps of 14 take 4 * 160 + 3 * 14 = 682, which fits the card's 763.2; all five
 * together would take 856.
 */
const BUTTON = { width: 160, height: 58 };

/**
 * A fixed caption over a figure. The caller makes the ref and passes it as `count`, so the same
 * ref also reaches the component through `parts`.
 */
const Count = ({ x, caption, count }: { x: number; caption: string; count: Ref<Label> }) => (
  <node x={x}>
    <Text y={34} text={caption} size={19} color={colors.soft} addFontSize={2} />
    <Text ref={count} y={-12} size={34} color={colors.value} outline={1.5} />
  </node>
);

/**
 * Like Count, but with two pictures below the caption. Both take their size from the picture they
 * show, so the emblem is reduced by a scale of 0.85 on the node around it instead of by a width
 * and height.
 */
const Rank = ({ x, caption, emblem, word }: { x: number; caption: string; emblem: Ref<Sprite>; word: Ref<Sprite> }) => (
  <node x={x}>
    <Text y={34} text={caption} size={19} color={colors.soft} addFontSize={2} />
    <node y={-9} scaleX={0.85} scaleY={0.85}>
      <Sprite ref={emblem} sizeMode="own" />
    </node>
    <node y={-50}>
      <Sprite ref={word} sizeMode="own" />
    </node>
  </node>
);

/** A button that the card can take away. */
const Action = ({ ref: node, ...button }: { ref: Ref<Node>; label: string; onClick: PressProps['onClick'] }) => (
  <node ref={node} {...BUTTON}>
    <PlainButton {...BUTTON} {...button} />
  </node>
);

export default () => {
  // Separate from `parts` because it points at the component itself: the buttons need it to find
  // the methods they name, and a renamed method has to be renamed in those `call` strings too.
  const card = ref(UserSimpleInfoView);
  // The keys are the component's property names, since the whole object is spread into it.
  // `btnAdd`, `btnDelete` and `icon_chat` point at the node around each button, so switching one
  // off removes it from the row and the others close up. The two buttons without a ref stay in
  // place.
  const parts = {
    bg: ref(RuntimeImg),
    vipBg: ref(RuntimeSpine),
    details: ref(Node),
    userHead: ref(UserHeadComp),
    userNameLabel: ref(Label),
    levelLabel: ref(Label),
    statuLabel: ref(Label),
    vipLv: ref(RuntimeImg),
    titleSp: ref(Sprite),
    heroCountLabel: ref(Label),
    skinCountLabel: ref(Label),
    cardCountLabel: ref(Label),
    ladder1Sp: ref(Sprite),
    ladder1NameIcon: ref(Sprite),
    ladder2Sp: ref(Sprite),
    ladder2NameIcon: ref(Sprite),
    btnAdd: ref(Node),
    btnDelete: ref(Node),
    icon_chat: ref(Node),
  };
  // `details` and `actions` are siblings: hiding the details leaves the art and the buttons
  // standing.
  return (
    <node name="userSimpleInfoView" anchorX={0} anchorY={1} {...CARD}>
      <InputBlocker />
      <UserSimpleInfoView ref={card} {...parts} />
      <node x={CARD.width / 2} y={-CARD.height / 2}>
        <node scaleX={SCALE} scaleY={SCALE}>
          <node {...ART}>
            <Sprite />
            <RuntimeImg ref={parts.bg} preLoadPath="popup/bg_userinfo_card" />
          </node>
          <node>
            <RuntimeSpine ref={parts.vipBg} />
          </node>
        </node>
        <node ref={parts.details} name="details">
          <node name="who" y={108}>
            <UserHead ref={parts.userHead} x={-282} />
            <node x={-246} y={-36} width={36} height={36}>
              <Sprite picture={asset('picture', 'kit/level')} />
              <Text ref={parts.levelLabel} size={17} color={0xffffff} />
            </node>
            <node x={-206} y={20} anchorX={0} height={52}>
              <Layout kind="row" spacing={10} align="center" fit="width" />
              <Text ref={parts.userNameLabel} widest={300} size={30} outline={1.5} />
              <LoadedPicture ref={parts.vipLv} width={52} height={52} />
            </node>
            <Text ref={parts.statuLabel} x={-206} y={-24} anchorX={0} size={20} addFontSize={2} />
            <node x={248} scaleX={1.2} scaleY={1.2}>
              <Sprite ref={parts.titleSp} sizeMode="own" />
            </node>
          </node>
          <node y={38}>
            <Rule width={680} />
          </node>
          <node name="achieved" y={-24}>
            <Count x={-282} caption={words_ch.usercard_heroes} count={parts.heroCountLabel} />
            <Count x={-168} caption={words_ch.usercard_skins} count={parts.skinCountLabel} />
            <Count x={-54} caption={words_ch.usercard_cards} count={parts.cardCountLabel} />
            <Rank x={98} caption={words_ch.ladderType_1} emblem={parts.ladder1Sp} word={parts.ladder1NameIcon} />
            <Rank x={262} caption={words_ch.ladderType_2} emblem={parts.ladder2Sp} word={parts.ladder2NameIcon} />
          </node>
        </node>
        <node name="actions" y={-134}>
          <Layout kind="row" spacing={14} align="center" fit="both" />
          <Action ref={parts.btnAdd} label={words_ch.MouseViewPC} onClick={call(card, 'onClickAddFriend')} />
          <Action ref={parts.btnDelete} label={words_ch.MouseViewPC1} onClick={call(card, 'onClickDeleteFriend')} />
          <PlainButton {...BUTTON} label={words_ch.FriendWin} onClick={call(card, 'onClickBlackAdd')} />
          <Action ref={parts.icon_chat} label={words_ch.member_chat} onClick={call(card, 'onClickChat')} />
          <PrimaryButton {...BUTTON} label={words_ch.MouseViewPC8} onClick={call(card, 'showUserInfo')} />
        </node>
      </node>
    </node>
  );
};
