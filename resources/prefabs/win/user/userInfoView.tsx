/*
 * Builds the view of a player's profile: the hero's scene behind, a column of panels at the left,
 * the deck at the lower right, and a tip for the collections. Small helpers draw the repeated
 * lines of the panels and attach the refs they are given. Those refs are made together in the
 * default export and passed to UserInfoView, which fills in the values. Control comes back the
 * same way, since the clicks call methods of that view by name. The captions are fixed here and
 * the changing texts are not.
 */
import { asset, call, Label, Layout, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import {
  AsideScene,
  AtSide,
  colors,
  FillsParent,
  LoadedPicture,
  LoadedSkeleton,
  PlainButton,
  Press,
  Text,
  TipPanel,
  UserHead,
  WarningDot,
} from '#kit';
import { ANY_VIP_LEVEL } from '#src/data/player/warnings.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { LegibleComponent } from '#src/ui/display/legibleComponent.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import type { Collection } from '#src/windows/profile/info/collectionTips.ts';
import { UserInfoView } from '#src/windows/profile/info/userInfoView.ts';

/**
 * The width of the card and of the panels for ladders and rules; EDGE follows from it, though the
 * places at the left are fixed numbers.
 */
const WIDTH = 470;
/** The light behind the player's card is made for another size. */
const VIP_GROUND = { width: 721, height: 400 };
/**
 * The light is scaled to this size by 470 / 721, about 0.65, across and 200 / 400 = 0.5 down. It
 * is squeezed unevenly so that it fills the card exactly.
 */
const CARD = { width: WIDTH, height: 200 };

/**
 * The inset right end of a line, 470 / 2 - 22 = 213 from the middle. Texts anchored there on their
 * right side grow inwards and stay within the panel.
 */
const EDGE = WIDTH / 2 - 22;

/**
 * What a ladder's line shows. A line passes either a ref, through which the view sets the picture,
 * or a fixed path.
 */
type LadderProps = {
  y: number;
  caption: string;
  icon?: Ref<RuntimeImg>;
  /** Where the picture is always the same. */
  art?: string;
  /**
   * Required, because a line without a score would have nothing to tell; the arena's line shows no
   * other value.
   */
  score: Ref<Label>;
  /**
   * Left out together with the rate for the arena, whose line then has no label at the right.
   */
  count?: Ref<Label>;
  rate?: Ref<Label>;
};
/**
 * The picture's node is 200 wide and scaled by 0.4, so it takes up 80, just the distance between
 * two lines. It reaches from -222 to -142, which leaves 12 before the texts at -130. The tests on
 * count and rate keep a label from being created when no ref was passed for it.
 */
const Ladder = ({ y, caption, icon, art, score, count, rate }: LadderProps) => (
  <node y={y}>
    <node x={-182} width={200} height={200} scaleX={0.4} scaleY={0.4}>
      <Sprite />
      <RuntimeImg ref={icon} preLoadPath={art} />
    </node>
    <Text x={-130} y={17} anchorX={0} text={caption} size={20} color={colors.soft} addFontSize={2} />
    <Text ref={score} x={-130} y={-16} anchorX={0} size={25} color={colors.title} addFontSize={2} />
    {count && <Text ref={count} x={EDGE} y={17} anchorX={1} size={20} color={colors.soft} addFontSize={2} />}
    {rate && <Text ref={rate} x={EDGE} y={-16} anchorX={1} size={20} color={colors.text} addFontSize={2} />}
  </node>
);

/**
 * One rule's line in three columns: the caption starts at the left edge, the count at -86, and the
 * rate ends at the right edge. A caption has 213 - 86 = 127 before it runs into the count, as
 * nothing here limits its width.
 */
const Rule = ({ y, caption, count, rate }: { y: number; caption: string; count: Ref<Label>; rate: Ref<Label> }) => (
  <node y={y}>
    <Text x={-EDGE} anchorX={0} text={caption} size={20} color={colors.title} addFontSize={2} />
    <Text ref={count} x={-86} anchorX={0} size={20} color={colors.soft} addFontSize={2} />
    <Text ref={rate} x={EDGE} anchorX={1} size={20} color={colors.text} addFontSize={2} />
  </node>
);

/**
 * The view's ref is passed in because the helper stands outside the default export and needs it
 * for the click. The collection's type limits which names can be used.
 */
type CounterProps = { x: number; view: Ref<UserInfoView>; of: Collection; caption: string; count: Ref<Label> };
/**
 * A button that shows how many items a collection holds. The collection's key serves both as the
 * node's name and as the argument for showCollection, so one method can answer for the three
 * buttons. At 140 wide and 160 apart they leave gaps of 20 and span 460, within the column's 470.
 */
const Counter = ({ x, view, of, caption, count }: CounterProps) => (
  <Press
    name={of}
    x={x}
    width={140}
    height={92}
    picture="kit/note"
    hover="kit/topTabHover"
    onClick={call(view, 'showCollection', of)}
  >
    <Text ref={count} y={15} size={30} color={colors.value} />
    <Text y={-21} text={caption} size={19} color={colors.soft} addFontSize={2} />
  </Press>
);

export default () => {
  // Made before the elements, since the buttons of the card, the counters and the deck refer to it
  // as well as the view itself.
  const view = ref(UserInfoView);
  // The parts that the view works on, texts as well as whole nodes that it may show, hide or move.
  // The third ladder has a score but no icon, count or rate, as its picture is fixed below. The
  // bar of experience is handed over as a node without a width, so its length is left to the view;
  // being anchored at the left, it grows to the right from the start of the track.
  const parts = {
    skinImg: ref(RuntimeImg),
    skinMask: ref(RuntimeImg),
    column: ref(Node),
    userHead: ref(UserHeadComp),
    newLooks: ref(Node),
    heroCountLabel: ref(Label),
    skinCountLabel: ref(Label),
    buildCardCountLabel: ref(Label),
    uidLabel: ref(Label),
    levelLabel: ref(Label),
    nicknameLabel: ref(Label),
    expLabel: ref(RichText),
    expProgress: ref(Node),
    titleIcon: ref(RuntimeNode),
    vipLv: ref(RuntimeImg),
    vipEffUserBg: ref(RuntimeSpine),
    ladder1ScoreIcon: ref(RuntimeImg),
    ladder1ScoreLabel: ref(Label),
    ladder1CountLabel: ref(Label),
    ladder1WinRateLabel: ref(Label),
    ladder2ScoreIcon: ref(RuntimeImg),
    ladder2ScoreLabel: ref(Label),
    ladder2CountLabel: ref(Label),
    ladder2WinRateLabel: ref(Label),
    ladder3ScoreLabel: ref(Label),
    game1v1CountLabel: ref(Label),
    game1v1RateLabel: ref(Label),
    game2v2CountLabel: ref(Label),
    game2v2WinRateLabel: ref(Label),
    shiliCountLabel: ref(Label),
    shiliWinRateLabel: ref(Label),
    gameShenfenCountLabel: ref(Label),
    gameShenfenWinRateLabel: ref(Label),
    buildCardsNode: ref(Node),
    buildCardbtnIcon: ref(Sprite),
    fanButton: ref(Node),
    setDeckNode: ref(Node),
    countTipsNode: ref(Node),
    tipsTitle: ref(Label),
    tipsContent: ref(RichText),
  };
  // The panels of the column are placed by hand, 12 apart: the card covers 366 to 166, the ladders
  // 154 to -102, the rules -114 to -298 and the counters -310 to -402. A change in one height
  // means moving what lies below. The VIP picture overlaps the card's upper right corner but is
  // not its child, so that its click can lead to showVip instead of showLevelWin. The tip comes
  // last, in front of the rest, and is anchored at its lower edge, so more text makes it grow
  // upwards.
  return (
    <node name="userInfoView">
      <FillsParent />
      <UserInfoView ref={view} {...parts} />
      <AsideScene ref={parts.skinImg} shift={350} />
      <node name="mask">
        {/* It darkens both sides: the right one would lie on the hero. */}
        <Widget left={0} right={-500} top={0} bottom={0} />
        <Sprite />
        <RuntimeImg ref={parts.skinMask} preLoadPath="popup/skin_mask" />
      </node>

      <node ref={parts.column} name="column" x={-345}>
        <Press
          name="card"
          y={266}
          {...CARD}
          picture="kit/note"
          hover="kit/topTabHover"
          onClick={call(view, 'showLevelWin')}
        >
          <LoadedSkeleton
            ref={parts.vipEffUserBg}
            scaleX={CARD.width / VIP_GROUND.width}
            scaleY={CARD.height / VIP_GROUND.height}
          />
          <UserHead ref={parts.userHead} x={-162} y={14} />
          <node ref={parts.newLooks} x={-162} y={14} width={92} height={92}>
            <WarningDot warningType={UserDataWarningType.avatar} />
          </node>
          <Text
            ref={parts.nicknameLabel}
            x={-90}
            y={66}
            anchorX={0}
            widest={244}
            size={28}
            color={colors.title}
            outline={1.5}
            addFontSize={2}
          />
          <Text ref={parts.uidLabel} x={-90} y={34} anchorX={0} size={19} color={colors.soft} addFontSize={2} />
          <node x={-16} y={-8} width={148} height={51}>
            <RuntimeNode ref={parts.titleIcon} />
          </node>
          <node x={-126} y={-26} width={36} height={36}>
            <LegibleComponent size={15} />
            <Sprite picture={asset('picture', 'kit/level')} />
            <Text ref={parts.levelLabel} widest={26} size={15} color={0xffffff} />
          </node>
          <node x={-90} y={-66} anchorX={0} width={268} height={12}>
            <Sprite picture={asset('picture', 'kit/track')} />
            <node ref={parts.expProgress} anchorX={0} height={10}>
              <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.exp} />
            </node>
          </node>
          <node x={178} y={-44} anchorX={1}>
            <RichText ref={parts.expLabel} size={18} color={colors.soft} />
          </node>
        </Press>
        <LoadedPicture ref={parts.vipLv} name="vip" x={196} y={324} width={60} height={60}>
          <Press width={60} height={60} hover="kit/roundHover" onClick={call(view, 'showVip')} />
          <WarningDot warningType={UserDataWarningType.vipReward} param={ANY_VIP_LEVEL} />
        </LoadedPicture>

        <node name="ladders" y={26} width={WIDTH} height={256}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <Ladder
            y={80}
            caption={words_ch.ladderType_1}
            icon={parts.ladder1ScoreIcon}
            score={parts.ladder1ScoreLabel}
            count={parts.ladder1CountLabel}
            rate={parts.ladder1WinRateLabel}
          />
          <Ladder
            y={0}
            caption={words_ch.ladderType_2}
            icon={parts.ladder2ScoreIcon}
            score={parts.ladder2ScoreLabel}
            count={parts.ladder2CountLabel}
            rate={parts.ladder2WinRateLabel}
          />
          <Ladder y={-80} caption={words_ch.userinfo_jjc} art="arena_cup/9" score={parts.ladder3ScoreLabel} />
        </node>

        <node name="rules" y={-206} width={WIDTH} height={184}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <Rule
            y={60}
            caption={words_ch.userinfo_rule_1}
            count={parts.game1v1CountLabel}
            rate={parts.game1v1RateLabel}
          />
          <Rule
            y={20}
            caption={words_ch.userinfo_rule_2}
            count={parts.game2v2CountLabel}
            rate={parts.game2v2WinRateLabel}
          />
          <Rule
            y={-20}
            caption={words_ch.userinfo_rule_3}
            count={parts.shiliCountLabel}
            rate={parts.shiliWinRateLabel}
          />
          <Rule
            y={-60}
            caption={words_ch.userinfo_rule_4}
            count={parts.gameShenfenCountLabel}
            rate={parts.gameShenfenWinRateLabel}
          />
        </node>

        <node name="collections" y={-356}>
          <Counter
            x={-160}
            view={view}
            of="hero_collection"
            caption={words_ch.usercard_heroes}
            count={parts.heroCountLabel}
          />
          <Counter
            x={0}
            view={view}
            of="skin_collection"
            caption={words_ch.usercard_skins}
            count={parts.skinCountLabel}
          />
          <Counter
            x={160}
            view={view}
            of="build_card_collection"
            caption={words_ch.usercard_cards}
            count={parts.buildCardCountLabel}
          />
        </node>
      </node>

      <node name="deck">
        <AtSide right={184} bottom={242} />
        <node ref={parts.buildCardsNode} name="cards" />
        <node name="buttons" y={-182} height={72}>
          <Layout kind="row" spacing={16} align="center" fit="width" />
          {/* The place stays while the button is away. */}
          <node width={72} height={72}>
            <node ref={parts.fanButton} name="fan">
              <Press width={72} height={72} hover="kit/roundHover" silent onClick={call(view, 'buildCardBtnClick')}>
                <node width={72} height={72}>
                  <Sprite ref={parts.buildCardbtnIcon} />
                </node>
              </Press>
            </node>
          </node>
          <node ref={parts.setDeckNode} name="setDeck" width={202} height={66}>
            <PlainButton label={words_ch.userinfo_setdeck} onClick={call(view, 'clickSetDeck')} />
          </node>
        </node>
      </node>

      <TipPanel ref={parts.countTipsNode} name="collectionTip" anchorX={0.5} anchorY={0} y={-279} active={false}>
        <Text ref={parts.tipsTitle} size={22} color={colors.title} addFontSize={2} />
        <node>
          <RichText ref={parts.tipsContent} size={20} lineHeight={32} color={colors.text} />
        </node>
      </TipPanel>
    </node>
  );
};
