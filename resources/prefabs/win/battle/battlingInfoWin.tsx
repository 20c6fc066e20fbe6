/*
 * Lays out the battle info panel: a head with the player and the actions on them, and below it
 * three columns for the hero, the spells and buffs, and the equipment. Player and Equip each make
 * their own refs for their own component, while the refs of Hero go straight to BattlingInfoWin.
 * Several places hold two versions, one with the details and one for what is hidden or missing,
 * and the components get refs to both. Panel, equipment column and buff list are handed over as
 * well, so that height and rows can be set after building.
 */
import {
  asset,
  call,
  InputBlocker,
  Label,
  Layout,
  Node,
  type Ref,
  RichText,
  ref,
  ScrollView,
  Sprite,
  Widget,
} from '#engine';
import {
  AttributePlate,
  CloseButton,
  colors,
  HERO_SIZE,
  Heading,
  LoadedPicture,
  PlainButton,
  RareGlow,
  Rule,
  ScrollArea,
  Text,
  UserHead,
  WindowFrame,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleEquipInfoComp } from '#src/windows/battlewin/battleEquipInfoComp.ts';
import { BattlingInfoWin } from '#src/windows/battlewin/battlingInfoWin.ts';
import { BattlingPlayer } from '#src/windows/battlewin/battlingPlayer.ts';

/** With three pieces of equipment; with less it is lower. */
const PANEL = { width: 1540, height: 860 };
/**
 * Height of the head; the rule at -HEAD / 2 therefore lies on its lower edge.
 */
const HEAD = 160;
/**
 * Shared by the three columns, and equal to the width of battlingInfoBuffItem, so the two must
 * change together. The columns are centred at x = -494, 8 and 490.
 */
const COLUMN = 454;
/**
 * Distances from the edges of the panel, not coordinates, so the columns follow when its height
 * changes. At the full 860 they leave 860 - 174 - 34 = 652.
 */
const COLUMN_PLACE = { top: HEAD + 14, bottom: 34 };
const TEXT = { size: 22, lineHeight: 28 };
/**
 * Three of these with spacing 10 take 3 * 170 + 2 * 10 = 530. They end at x = 664, short of the
 * close button, which begins at 686.
 */
const BUTTON = { width: 170, height: 62 };

/**
 * A line shown in place of missing content. It starts inactive, so its owner has to switch it on
 * through the ref.
 */
const Notice = ({ ref: node, text }: { ref: Ref<Node>; text: string }) => (
  <node ref={node} name="notice" active={false} height={40}>
    <Text text={text} size={26} color={colors.quiet} />
  </node>
);

/**
 * The head part for one player. Everything personal lies under details, with the notice beside it
 * rather than inside, so that details can be hidden while the notice is shown.
 */
function Player({ ref: player }: { ref: Ref<BattlingPlayer> }) {
  const parts = {
    details: ref(Node),
    hideUserInfo: ref(Node),
    userHeadComp: ref(UserHeadComp),
    nickName: ref(Label),
    rankImg: ref(Sprite),
    titleIcon: ref(Sprite),
    vip: ref(RuntimeImg),
    btnArea: ref(Node),
    addFriend: ref(CommonBtn),
    shildNode: ref(CommonBtn),
  };
  // Joins the common size with a click on the player's component. The union of names lets the
  // compiler catch a method that is not one of the three.
  const button = (method: 'onClickAddFriend' | 'onClickShield' | 'onClickBlackAddlist') => ({
    ...BUTTON,
    onClick: call(player, method),
  });
  // The name row is anchored at its left end and the buttons at their right end, so each grows
  // towards the middle when its Layout fits the width. The blacklist button has no ref of its own,
  // unlike the other two.
  return (
    <node name="player" y={-8}>
      <BattlingPlayer ref={player} {...parts} />
      <Notice ref={parts.hideUserInfo} text={words_ch.BlockWin} />
      <node ref={parts.details}>
        <UserHead ref={parts.userHeadComp} x={-664} />
        <node x={-590} anchorX={0} height={70}>
          <Layout kind="row" spacing={12} align="center" fit="width" />
          <Text ref={parts.nickName} widest={340} size={32} outline={1.5} />
          <node width={64} height={64}>
            <Sprite ref={parts.rankImg} />
          </node>
          <LoadedPicture ref={parts.vip} name="vip" width={168} height={49} />
          <node width={148} height={51}>
            <Sprite ref={parts.titleIcon} />
          </node>
        </node>
        <node ref={parts.btnArea} name="actions" x={664} anchorX={1} height={62}>
          <Layout kind="row" spacing={10} align="center" fit="width" />
          <PlainButton
            ref={parts.addFriend}
            name="addFriend"
            label={words_ch.MouseViewPC}
            {...button('onClickAddFriend')}
          />
          <PlainButton
            ref={parts.shildNode}
            name="mute"
            label={words_ch.battleinfo_mute}
            {...button('onClickShield')}
          />
          <PlainButton name="blacklist" label={words_ch.FriendWin} {...button('onClickBlackAddlist')} />
        </node>
      </node>
    </node>
  );
}

/**
 * Makes new refs for each window. Their keys become properties of BattlingInfoWin, so they have to
 * match the names it declares.
 */
const heroRefs = () => ({
  openHeroNode: ref(Node),
  hideHeroNode: ref(Node),
  hero: ref(RuntimeImg),
  quality: ref(Node),
  heroName: ref(Label),
  heroForce: ref(RuntimeImg),
  hp: ref(Label),
  atk: ref(Label),
  stengthBg: ref(Sprite),
  stengthLabel: ref(NumLabel),
  speedBg: ref(Sprite),
  speedLabel: ref(NumLabel),
  intellectBg: ref(Sprite),
  intellectLabel: ref(NumLabel),
});

/**
 * The face-up and the face-down card share one place, with the face-down one inactive at first.
 * The hp label stands outside both and so stays visible whichever is shown, while atk goes away
 * with the face-up card.
 */
const Hero = ({ parts }: { parts: ReturnType<typeof heroRefs> }) => (
  <node name="hero" x={-130} y={32}>
    <node ref={parts.hideHeroNode} name="faceDown" active={false} {...HERO_SIZE}>
      <Sprite picture={asset('picture', 'battle/hero/back')} />
      <Text y={-96} text={words_ch.battleinfo_faceDown} size={26} color={colors.title} outline={2} />
    </node>
    <Text ref={parts.hp} x={116} y={24} anchorX={0} size={28} />
    <node ref={parts.openHeroNode} name="faceUp">
      <LoadedPicture ref={parts.hero} {...HERO_SIZE} />
      <RareGlow ref={parts.quality} {...HERO_SIZE} />
      <Text ref={parts.heroName} y={-96} size={26} color={colors.title} outline={1.5} />
      <LoadedPicture ref={parts.heroForce} x={150} y={94} width={70} height={70} />
      <Text ref={parts.atk} x={116} y={-24} anchorX={0} size={28} />
      <node x={236} y={-96} scaleX={1.42} scaleY={1.42}>
        <AttributePlate icon={parts.stengthBg} digits={parts.stengthLabel} x={-58} />
        <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} />
        <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} x={58} />
      </node>
    </node>
  </node>
);

/**
 * One equipment slot, anchored at its top, so the y values inside count down from the upper edge.
 * The text area runs from -56 to -188 and leaves 8 of the 196 below it; longer texts scroll.
 */
function Equip({ ref: slot }: { ref: Ref<BattleEquipInfoComp> }) {
  const parts = {
    equipIcon: ref(Sprite),
    label: ref(Label),
    desc: ref(RichText),
    qualityIcon: ref(Sprite),
    noFlag: ref(Node),
  };
  // The tinted quality sprite comes first so that it lies behind the icon and the texts. noFlag is
  // active from the start, so BattleEquipInfoComp has to hide it where it does not apply.
  return (
    <node name="equip" anchorY={1} width={COLUMN} height={196}>
      <Sprite ref={parts.qualityIcon} tint={0x9098a8} />
      <BattleEquipInfoComp ref={slot} {...parts} />
      <node x={-188} y={-31} width={40} height={40}>
        <Sprite ref={parts.equipIcon} />
      </node>
      <Text ref={parts.label} x={-160} y={-31} anchorX={0} size={25} color={0xffffff} outline={1.3} />
      <ScrollArea x={6} y={-122} width={COLUMN - 24} height={132}>
        <node>
          <RichText ref={parts.desc} {...TEXT} maxWidth={COLUMN - 48} outline={1.2} />
        </node>
      </ScrollArea>
      <node ref={parts.noFlag} name="noFlag" x={192} y={-31} width={40} height={40} opacity={110}>
        <Sprite picture={asset('picture', 'kit/empty')} />
      </node>
    </node>
  );
}

export default () => {
  const win = ref(BattlingInfoWin);
  const hero = heroRefs();
  // One ref for each slot, drawn from top to bottom in the same order, so equips[0] is the
  // uppermost. The slots with a gap of 8 each take 3 * (196 + 8) = 612, which leaves 40 of the 652
  // for the heading.
  const equips = [ref(BattleEquipInfoComp), ref(BattleEquipInfoComp), ref(BattleEquipInfoComp)];
  const parts = {
    panel: ref(Node),
    player: ref(BattlingPlayer),
    spellDesc: ref(RichText),
    hideSkillNode: ref(Node),
    equipColumn: ref(Layout),
    bufferList: ref(ScrollView),
    noBuffs: ref(Node),
    cardNum: ref(RichText),
  };
  // parts and hero are spread into the same properties and have no key in common; if one were
  // added to both, the value from hero would win.
  const behaviour = <BattlingInfoWin ref={win} {...parts} {...hero} equips={equips} />;
  // The hero column is centred at (34 - 174) / 2 = -70, the middle of the space under the head at
  // any panel height. The middle column is stretched between both edges, and the equipment hangs
  // from the top and grows down. In the spell text lineHeight comes after the spread of TEXT, so
  // 30 replaces 28.
  return (
    <WindowFrame name="battlingInfoWin" growth={0.06} content={behaviour}>
      <node ref={parts.panel} name="panel" {...PANEL}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <InputBlocker />
        <node name="head" width={PANEL.width} height={HEAD}>
          <Widget top={0} />
          <Player ref={parts.player} />
          <node y={-HEAD / 2}>
            <Rule width={1440} />
          </node>
          <CloseButton name="close" x={718} y={30} width={64} height={64} onClick={call(win, 'onClose')} />
        </node>
        <node name="role" x={-494} width={COLUMN} height={330}>
          <Widget centerY={(COLUMN_PLACE.bottom - COLUMN_PLACE.top) / 2} />
          <Hero parts={hero} />
          {/* Below the reach of the star that runs round a rare hero. */}
          <node name="cardNum" y={-152}>
            <RichText ref={parts.cardNum} size={24} />
          </node>
        </node>
        <ScrollArea ref={parts.bufferList} x={8} width={COLUMN + 24}>
          <Widget {...COLUMN_PLACE} />
          <Heading text={words_ch.spell} size={26} />
          <node name="spells">
            <RichText ref={parts.spellDesc} {...TEXT} lineHeight={30} maxWidth={COLUMN - 12} />
          </node>
          <Notice ref={parts.hideSkillNode} text={words_ch.battleinfo_faceDown} />
          <Heading text={words_ch.battleinfo_buffs} size={26} />
          <Notice ref={parts.noBuffs} text={words_ch.battleinfo_noBuffs} />
        </ScrollArea>
        <node name="equips" x={490} width={COLUMN}>
          <Widget top={COLUMN_PLACE.top} />
          <Layout ref={parts.equipColumn} kind="column" spacing={8} align="center" fit="height" />
          <Heading text={words_ch.battleinfo_equips} size={26} />
          {equips.map((slot) => (
            <Equip ref={slot} />
          ))}
        </node>
      </node>
    </WindowFrame>
  );
};
