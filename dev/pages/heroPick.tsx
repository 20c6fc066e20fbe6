/*
 * Offers a button for each form of the hero pick, the deck choice and the season's pool, and shows
 * hero heads and deck rows directly on the page. A pick trial first calls `pretendPick` to set up
 * a battle with a mode and a number of seats, then opens the window with a sample question, and
 * last adds a button to leave. Some trials go on to change the open window or send the events that
 * a server would cause. The decks and heroes are given to the player before the rows and heads are
 * built.
 */
import { instantiate, type Node } from '#engine';
import { Backdrop, DeckRow, PlainButton } from '#kit';
import { gameconf, gamedef, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { LocalDataMgr } from '#src/data/localDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SelectBuildItemComp } from '#src/windows/deck/selectBuildItemComp.ts';
import { LadderHeroItemComp } from '#src/windows/ladder/ladderHeroItemComp.ts';
import { pretendPick, sampleDecks, sampleQuestion, USER } from '../samplePick.ts';

const { GRTFactionBattle, GRTZhuShenZhengBa, GRTOGExpel } = gameconf.GameRuleType;

/** A pick window has no way back, so the gallery lends it one. */
function addWayBack() {
  const back = instantiate(<PlainButton label="leave" x={-680} y={413} height={52} />);
  // Clears the windows altogether, which takes this button away as well.
  back.on('click', () => WinMgr.clear());
  // Hangs on the popup opened last, so this must be called after the window is shown. Without a
  // popup nothing is added.
  WinMgr.lastPopup?.addChild(back);
}

/**
 * Returns the open window, so a trial can go on with it, as the waiting ones do with
 * `gotoWaiting`.
 */
function pick(mode: Parameters<typeof pretendPick>[0], seats = 2, question = sampleQuestion()) {
  pretendPick(mode, seats);
  WinMgr.openSelectHero(question);
  addWayBack();
  return WinMgr.getWin(WinMgr.SELECTHEROWIN);
}

/** With each mark that partners can see. */
function pickInPairs(friendIsDone: boolean) {
  pretendPick({ ModeId: 7 }, 4);
  const question = sampleQuestion();
  // Puts the same question to role 2 as well, so that the partner is choosing at the same time.
  if (BattleMgr.instance) BattleMgr.instance.askSelectHero = { ...question, role_id: 2 };
  WinMgr.openSelectHero2V2(question);
  const win = WinMgr.getWin(WinMgr.SELECTHEROWIN2V2);
  if (!win) return;
  Object.assign(win.own, { recommendedId: 3, takenId: friendIsDone ? 2 : 0 });
  // The friend has hero 2 in both cases. While he isn't done it is unconfirmed, and the deck shown
  // is that of hero 4, which he recommends; once he is done it is the deck of hero 2.
  Object.assign(win.friend, { recommendedId: 4, heroId: 2, isConfirmed: friendIsDone });
  // The fields were set from outside in one go, so the view is told to draw them.
  win.friend.refresh();
  win.friend.showDeckOf(friendIsDone ? 2 : 4);
  addWayBack();
}

/** Each has banned a hero of the other side, and the player is asked for his. */
function pickInTurn(isChoosing: boolean) {
  pretendPick({ ModeId: 6 }, 4);
  const { heroes, decks } = sampleQuestion();
  const hero_id = heroes.map(({ id }) => id);
  // Sides are two seats apart: seats 0, 1, 2 and 3 face 2, 3, 0 and 1.
  const foeOf = (i: number) => USER + ((i + 2) % 4);
  // Each of the four seats gets the same heroes to ban from, and this is stored before the window
  // opens.
  for (let i = 0; i < 4; i++)
    BattleMgr.banHeroMap.set(USER + i, logicmsg.CNotifyBanHeroList_Data.create({ user_id: USER + i, hero_id }));
  const wait_time = { wait_time: 15 };
  WinMgr.openSelectHeroBest2V2(undefined, logicmsg.CAskBanHero.create({ role_id: 1, wait_time }));
  for (let i = 0; i < 4; i++) {
    // Seat i bans hero i + 2 of its foe: seat 0 takes hero 2 from the user in seat 2, and seat 3
    // takes hero 5 from the one in seat 1.
    const ban = { user_id: foeOf(i), hero_id: i + 2, op_user_id: USER + i };
    // Sent after the window is open, as an event reaches only those who already listen.
    GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO, logicmsg.CNotifyBanHeroResult_Data.create(ban));
  }
  for (const role_id of [1, 2]) BattleMgr.instance?.updateRoleHeroList(role_id, heroes, decks);
  // The question moves the window on from banning to picking; without it the window stays at the
  // ban.
  if (isChoosing) GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE_ASK_INFO, sampleQuestion());
  addWayBack();
}

function showSeason(hasToken = false) {
  // The expiry is the largest signed 32-bit number, so the token doesn't run out while the page is
  // in use.
  const token = { item_id: ItemDataMgr.GODSTOKENFREE, count: 1, expire_time: 2 ** 31 - 1 };
  // The list is set in both cases, so the trial without a token doesn't depend on which one ran
  // before.
  UserDataMgr.itemData.setItems(hasToken ? [gamedef.Item.create(token)] : []);
  const { LadderType, SeasonId } = ModeDataMgr.LadderSeasons[0];
  WinMgr.showWin(WinMgr.LadderHeroWin, WinMgr.None, LadderType, SeasonId);
}

const trials: Record<string, () => unknown> = {
  'one on one': () => pick({ ModeId: 3 }),
  factions: () => pick({ RuleType: GRTFactionBattle }, 6),
  identities: () => pick({ RuleType: GRTZhuShenZhengBa }, 5),
  adventure: () => pick({ RuleType: GRTOGExpel }),
  tutorial: () => {
    // Drops the stored entry of the tutorial's prompt, so that each press starts as if it had not
    // been shown.
    LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.GuidePrompt_SelectHero_1v1);
    pick({ ModeId: 14 });
  },
  'empty offer': () => pick({ ModeId: 3 }, 2, { ...sampleQuestion(), decks: [] }),
  'two wait': () => pick({ ModeId: 3 })?.gotoWaiting(),
  'six wait': () => pick({ RuleType: GRTFactionBattle }, 6)?.gotoWaiting(),
  'in pairs': () => pickInPairs(false),
  'friend is done': () => pickInPairs(true),
  'ban in turn': () => pickInTurn(false),
  'pick in turn': () => pickInTurn(true),
  'change deck': () => WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, sampleDecks()),
  'show deck': () => WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, undefined, true),
  'season pool': () => showSeason(),
  'with token': () => showSeason(true),
};

/**
 * One head for each entry, in this order from left to right. The first has no marks, for
 * comparison.
 */
const HEADS: Partial<LadderHeroItemComp>[] = [
  {},
  { isSelft: true, selected: true },
  { hasChoosed: true },
  { isOwn: false },
  { isBan: true },
  { isPreselect: true },
  { userId: USER, isRecommend: true },
  { isRecommend: true },
  { isSelectConfirm: true },
];

function addHeads(parent: Node) {
  for (const [i, marks] of HEADS.entries()) {
    const head = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderHeroItem')?.component(LadderHeroItemComp);
    // The place in the list gives the hero: entry 0 shows hero 1. The marks are assigned further
    // down, after `setData`, so that it can't undo them.
    head?.setData(i + 1, i === 0);
    // Nine heads in steps of 140 run from x -560 to 560, with the fifth in the middle.
    head?.node.setPosition(140 * (i - 4), 40);
    if (head) parent.addChild(Object.assign(head, marks).node);
  }
}

function addRow(parent: Node, y: number, data: Partial<SelectBuildItemComp>) {
  const row = instantiate(<DeckRow y={y} />);
  parent.addChild(row);
  // The empty object takes the data when the row has no such component, so the page still opens.
  Object.assign(row.component(SelectBuildItemComp) ?? {}, data);
}

/** Each branch of the hero window, the deck choice and its row, the season's pool, and a head with each mark. */
export function open(parent: Node) {
  // A battle is set up here already, so the heads and rows have one before any trial is pressed.
  pretendPick({ ModeId: 3 }, 2);
  const decks = sampleDecks();
  UserDataMgr.deckData.addDecks(decks);
  UserDataMgr.heroData.addHeros(
    sampleQuestion().heroes.map(({ id }) => gamedef.HeroCard.create({ hero_id: id })),
    true,
  );
  const page = instantiate(
    <node width={1600} height={900}>
      <Backdrop picture="popup/bg/bg" dim={0.3} />
    </node>,
  );
  parent.addChild(page);
  // Six to a row: the eighth trial has i = 7, so it goes to column 1 of row 1, at x -345 and y
  // 240.
  for (const [i, [name, run]] of Object.entries(trials).entries()) {
    const button = instantiate(<PlainButton label={name} x={230 * (i % 6) - 575} y={340 - 100 * Math.floor(i / 6)} />);
    button.on('click', run);
    page.addChild(button);
  }
  addHeads(page);
  // The two rows show the two sources of a row: a deck of the player, here selected, and the
  // record of a hero with the cards he was played with. They need at least three sample decks.
  addRow(page, -150, { deck: decks[1], selected: true });
  addRow(page, -320, { heroRecord: { hero_id: 5, build_cards: decks[2].cards, total_count: 3, win_count: 2 } });
}
