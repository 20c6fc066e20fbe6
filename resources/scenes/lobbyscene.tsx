/*
 * Builds the lobby from five sections (hero, modes, left, right and footer) plus the shared
 * header, inside the common scene shell. One set of refs, made once per scene, is handed to each
 * section, which attaches its share to nodes; the same refs go to the components that control
 * those nodes. Clicks go the other way, as calls to named methods of LobbyScene. No button id is
 * used twice across the sections.
 */
import { Animation, asset, type Clip, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  FunctionButton,
  HERO_SIZE,
  HeroView,
  ModeButton,
  Press,
  PrimaryButton,
  Ribbon,
  SignButton,
  SmallButton,
  WarningDot,
} from '#kit';
import { gameconf } from '#proto';
import { UserDataWarningType as Warning } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { ActIconItem } from '#src/windows/lobby/actIconItem.ts';
import { EntryQueue } from '#src/windows/lobby/entryQueue.ts';
import { FunctionButtons } from '#src/windows/lobby/functionButtons.ts';
import { HallHero } from '#src/windows/lobby/hallHero.ts';
import { LobbyHeader } from '#src/windows/lobby/lobbyHeader.ts';
import { LobbyOffers } from '#src/windows/lobby/lobbyOffers.ts';
import { LobbyScene } from '#src/windows/lobby/lobbyScene.ts';
import { ModeSpine } from '#src/windows/lobby/modeSpine.ts';
import Scene from '../prefabs/common/scene.tsx';
import Banners from '../prefabs/lobby/banners.tsx';
import Header from '../prefabs/lobby/header.tsx';

/**
 * The ladder button carries one warning dot for each of these three types; the dots share the
 * ladderTotal warning and differ only in their param.
 */
const { LT1V1, LT2V2, TTRTFactionBattle } = gameconf.LadderType;

/** Between header and footer, a little higher than half way: a desktop's chat rises above the footer. */
const MIDDLE = { y: 35, height: 550 };

/**
 * Tracks find their nodes by name, so renaming "hero", "left", "modes" or "right" below would drop
 * that section from the entrance. Header and footer have no track and are there from the start.
 * The modes stay at opacity 0 until the key at 0.12 and are full at 0.35. The animation is mounted
 * without playOnLoad, unlike the tutorial's pointer.
 */
const entrance: Clip = {
  name: 'enter',
  seconds: 0.4,
  easing: 'sineOut',
  moves: {
    hero: { opacity: [0, 255], scale: [0.92, 1] },
    left: { opacity: [0, 255] },
    // Red dots would stand there before their pictures, which come a little later.
    modes: { opacity: [0, [0.12, 0], [0.35, 255]] },
    right: { opacity: [0, 255] },
  },
};

/** The scene's components, and the nodes that they look after. */
const lobbyRefs = () => ({
  lobby: ref(LobbyScene),
  bottomBar: ref(Layout),
  offers: { actFirstRecharge: ref(Node), actTirgger: ref(ActIconItem), countdown: ref(Node), zslLabelNode: ref(Node) },
  parts: {
    header: ref(LobbyHeader),
    functions: ref(FunctionButtons),
    entry: ref(EntryQueue),
    matchLadderNode: ref(ModeSpine),
    matchNode: ref(ModeSpine),
    jjcNode: ref(ModeSpine),
    bookMenu: ref(Node),
    friendNode: ref(Node),
    matchBtnNode: ref(Node),
    editBtnNode: ref(Node),
    recruitNode: ref(Node),
    guideBook: ref(Node),
  },
});
/**
 * Derived from the function, so a ref added there is at once known to each section without a
 * second declaration.
 */
type Refs = ReturnType<typeof lobbyRefs>;

/**
 * The enlargement of 2.07 sits on the inner Press and not on the outer node, because the entrance
 * animates the outer node's scale from 0.92 to 1 and would overwrite it. HallHero gets the ref of
 * the hero component that HeroView attaches, so the one decides what the other shows.
 */
function Hero({ lobby }: Refs) {
  const hero = ref(HeroItemComp);
  return (
    <node name="hero" x={-124} y={MIDDLE.y}>
      <HallHero hero={hero} />
      <Press name="heroCard" {...HERO_SIZE} scaleX={2.07} scaleY={2.07} onClick={call(lobby, 'showIllustratedBook')}>
        <HeroView ref={hero} />
      </Press>
    </node>
  );
}

/**
 * The two rows fill the column exactly: 330 + 20 + 200 = 550, which is MIDDLE.height, so a change
 * to one number needs another to follow. The lower buttons pass their height of 200 themselves to
 * match their row. Ladder, casual and arena hand their spine to LobbyScene; adventure has no ref,
 * so the scene has no direct hold on it.
 */
const Modes = ({ lobby, parts }: Refs) => (
  <node name="modes" x={382} y={MIDDLE.y} width={560} height={MIDDLE.height}>
    <Layout kind="column" spacing={20} />
    <node width={560} height={330}>
      <Layout kind="row" spacing={20} />
      <ModeButton
        id={16}
        label={words_ch.lobby_ladder}
        skeleton="ladder_duels"
        spine={parts.matchLadderNode}
        onClick={call(lobby, 'showLadder')}
      >
        {[LT1V1, LT2V2, TTRTFactionBattle].map((ladder) => (
          <WarningDot warningType={Warning.ladderTotal} param={ladder} />
        ))}
      </ModeButton>
      <ModeButton
        id={13}
        label={words_ch.lobby_casual}
        skeleton="main_matchup"
        spine={parts.matchNode}
        button={parts.matchBtnNode}
        onClick={call(lobby, 'showNormal')}
      />
    </node>
    <node width={560} height={200}>
      <Layout kind="row" spacing={20} />
      <ModeButton
        id={15}
        label={words_ch.scene_adventure}
        skeleton="main_adventure"
        height={200}
        onClick={call(lobby, 'showPve')}
      />
      <ModeButton
        id={14}
        label={words_ch.lobby_arena}
        skeleton="main_arena"
        height={200}
        spine={parts.jjcNode}
        onClick={call(lobby, 'showJJC')}
      />
    </node>
  </node>
);

/** What comes back every day, above the news. */
function Left({ lobby, offers }: Refs) {
  // One label with two users: the ribbon draws it and ActIconItem gets it to write the remaining
  // time. The ribbon's own node goes to LobbyOffers as a separate ref. With all eight buttons
  // present the grid of three columns has rows of 3, 3 and 2, and it grows downwards from the top,
  // towards the banners.
  const countdown = ref(Label);
  return (
    <node name="left" y={MIDDLE.y} width={420} height={MIDDLE.height}>
      <AtSide left={26} />
      <node name="activities" width={420}>
        <Widget top={0} />
        <Layout kind="grid" columns={3} spacing={40} rowSpacing={16} padding={{ left: 14 }} fit="height" />
        <FunctionButton id={1} label={words_ch.lobby_signin} onClick={call(lobby, 'showSignin')}>
          <WarningDot warningType={Warning.signin} />
        </FunctionButton>
        <FunctionButton id={2} label={words_ch.lobby_quest} onClick={call(lobby, 'showDailyQuest')}>
          <WarningDot warningType={Warning.quest_win_lobby} />
        </FunctionButton>
        <FunctionButton id={3} label={words_ch.lobby_announce} onClick={call(lobby, 'onClickAnnounce')}>
          <WarningDot warningType={Warning.announce} />
        </FunctionButton>
        <FunctionButton id={4} label={words_ch.lobby_battlePass} onClick={call(lobby, 'showBattlePass')}>
          <WarningDot warningType={Warning.pbpass} />
        </FunctionButton>
        <FunctionButton id={5} label={words_ch.lobby_activity} onClick={call(lobby, 'showActivity')}>
          <WarningDot warningType={Warning.actWeekCard} />
          <WarningDot warningType={Warning.actMonthCard} />
        </FunctionButton>
        <FunctionButton id={20} label={words_ch.lobby_sevenDays} onClick={call(lobby, 'showSevenActivity')}>
          <WarningDot warningType={Warning.sevenDay} />
        </FunctionButton>
        <FunctionButton
          id={18}
          label={words_ch.lobby_firstRecharge}
          place={offers.actFirstRecharge}
          onClick={call(lobby, 'showFirstActivity')}
        />
        <FunctionButton id={24} label={words_ch.lobby_gift} onClick={call(lobby, 'showTiggerActivity')}>
          <ActIconItem ref={offers.actTirgger} label={countdown} />
          <Ribbon ref={offers.countdown} label={countdown} />
        </FunctionButton>
      </node>
      <Banners y={-200} onClick={call(lobby, 'onClickAnnounce')} />
    </node>
  );
}

/**
 * The refs here have two owners: the token's ribbon belongs to offers and so to LobbyOffers, while
 * the guide book button belongs to parts and so to LobbyScene.
 */
function Right({ lobby, parts, offers }: Refs) {
  return (
    <node name="right" y={MIDDLE.y} width={104} height={MIDDLE.height}>
      <AtSide right={18} />
      <Layout kind="column" spacing={14} />
      <FunctionButton id={17} label={words_ch.lobby_shop} onClick={call(lobby, 'showShop')}>
        <WarningDot warningType={Warning.shopDailySign} />
      </FunctionButton>
      <FunctionButton id={19} label={words_ch.lobby_workshop} onClick={call(lobby, 'clickWorkShop')} />
      <FunctionButton id={25} label={words_ch.lobby_godsToken} onClick={call(lobby, 'clickZSL')}>
        <Ribbon ref={offers.zslLabelNode} text={words_ch.zsl_active_label} />
      </FunctionButton>
      {/* On the left the tutorial's dialog would cover it. */}
      <FunctionButton
        id={23}
        label={words_ch.lobby_guideBook}
        button={parts.guideBook}
        onClick={call(lobby, 'showBaoDian')}
      />
    </node>
  );
}

/** Its left end is kept free for the chat. */
function Footer({ lobby, parts, bottomBar }: Refs) {
  // Shared by all six footer buttons. With a spacing of -10 the cells overlap a little and take 6
  // * 160 - 5 * 10 = 910, or 1050 with the padding of 70 at both ends.
  const cell = { width: 160, height: 140, size: 76 };
  // Passed to the book button as its neighbour, so its y of 96 is measured near that button and
  // the menu rises above the footer. The button itself opens no window but calls onClickMenu, and
  // LobbyScene holds the menu's node to show or hide it. The illustrated book is also reached by
  // pressing the hero.
  const bookMenu = (
    <node ref={parts.bookMenu} name="bookMenu" y={96} height={68}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <Layout kind="row" spacing={8} padding={12} fit="width" />
      <SmallButton name="illustratedBook" label={words_ch.lobby_book} onClick={call(lobby, 'showIllustratedBook')} />
      <SmallButton name="collectionBook" label={words_ch.derodetail_tab_3} onClick={call(lobby, 'showBook')} />
    </node>
  );
  // The bar's layout starts disabled, and its ref goes to FunctionButtons, which thus controls
  // when the buttons are lined up. The start button is a second way into showNormal, the same call
  // as the casual mode button.
  return (
    <node name="footer" width={1600} height={120}>
      <Widget left={0} right={0} bottom={0} />
      <Sprite picture={asset('picture', 'kit/footer')} />
      <node name="bottomBar" x={40}>
        <Layout ref={bottomBar} enabled={false} kind="row" spacing={-10} padding={{ left: 70, right: 70 }} />
        <FunctionButton
          id={7}
          label={words_ch.recuit_title}
          {...cell}
          button={parts.recruitNode}
          onClick={call(lobby, 'showRecruit')}
        >
          <WarningDot warningType={Warning.recruit} />
        </FunctionButton>
        <FunctionButton
          id={8}
          label={words_ch.lobby_deck}
          {...cell}
          button={parts.editBtnNode}
          onClick={call(lobby, 'showBuild')}
        />
        <FunctionButton
          id={9}
          label={words_ch.lobby_book}
          {...cell}
          silent
          beside={bookMenu}
          onClick={call(lobby, 'onClickMenu')}
        >
          <WarningDot warningType={Warning.illustrated} />
        </FunctionButton>
        <FunctionButton id={10} label={words_ch.lobby_guild} {...cell} onClick={call(lobby, 'showGuild')} />
        <FunctionButton id={11} label={words_ch.lobby_rank} {...cell} onClick={call(lobby, 'showRank')} />
        <FunctionButton id={12} label={words_ch.lobby_bag} {...cell} onClick={call(lobby, 'showBag')}>
          <WarningDot warningType={Warning.item} />
        </FunctionButton>
      </node>
      <node name="start" width={202} height={66}>
        <AtSide right={24} />
        <PrimaryButton label={words_ch.lobby_start} onClick={call(lobby, 'showNormal')} />
      </node>
    </node>
  );
}

/** Beside the currencies. */
const systemButtons = ({ lobby, parts }: Refs) => [
  <node ref={parts.friendNode} width={48} height={48}>
    <SignButton name="friends" picture="kit/friends" onClick={call(lobby, 'showSocial')}>
      <WarningDot warningType={Warning.friend} />
      <WarningDot warningType={Warning.privatemessage} />
    </SignButton>
  </node>,
  <SignButton name="mail" picture="kit/mail" onClick={call(lobby, 'showMail')}>
    <WarningDot warningType={Warning.mail} />
  </SignButton>,
  <SignButton name="settings" picture="kit/settings" onClick={call(lobby, 'showSetting')} />,
];

/** Who the player is, and the ways to play. */
export default () => {
  // Called once for each scene built, and everything below must share this result; a second call
  // would give refs that no node is attached to.
  const refs = lobbyRefs();
  const { lobby, parts } = refs;
  // Whatever is in parts is spread into LobbyScene, so a ref added there becomes one of its
  // properties; bottomBar and offers stay outside because other components own them. EntryQueue
  // also gets the function buttons. The footer comes last, so its raised book menu is drawn over
  // the sections before it. The system buttons are built by a plain call, since the shell takes
  // them as a list.
  return (
    <Scene hasBanner hasGuide hasSocial hasMarquee systemButtons={systemButtons(refs)}>
      <LobbyScene ref={lobby} {...parts} />
      <FunctionButtons ref={parts.functions} bottomBar={refs.bottomBar} />
      <EntryQueue ref={parts.entry} functions={parts.functions} />
      <LobbyOffers {...refs.offers} />
      <Animation clips={[entrance]} />

      <Hero {...refs} />
      <Modes {...refs} />
      <Left {...refs} />
      <Right {...refs} />
      <Header ref={parts.header} onHead={call(lobby, 'showUser')} onVip={call(lobby, 'showVipCtrl')} />
      <Footer {...refs} />
    </Scene>
  );
};
