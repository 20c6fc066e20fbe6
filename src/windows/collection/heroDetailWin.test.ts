/*
 * Drives the detail window of a hero against a simulated server and checks its tabs, composing,
 * skins, animations, voice, refining and the hero's own build card. Most checks read the pictures,
 * texts and visible nodes of the window, and some the requests that left. The account named normal
 * lives on the server's side, so a test that changes it there also has to have the news sent
 * before the window can show it.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { setSoundOutput } from '#src/engine/media/sound.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  shownBelow,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { artOf, plainTextsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CollectionHeroComp } from './collectionHeroComp.ts';

useGame();
beforeEach(() => {
  enterLobby();
});
afterEach(() => {
  // The flag and the sound output outlive a window, so what one test sets is undone for the next.
  GameCore.isDebug = false;
  setSoundOutput(undefined);
});

const [THOR, FREYA, MONKEY] = [7, 9, 14];
/** `normal` has the second of these skins of the monkey. */
const [MISSING_SKIN, OWN_SKIN] = [1403, 1402];
const PIECES = 4_444_449;

function open(heroId: number) {
  // The second that passes lets the window finish opening before it is looked at.
  WinMgr.showWin(WinMgr.HeroDetail, WinMgr.Hide, heroId);
  pass(1);
}
const isShown = (name: string) => shownBelow(nodeNamed('heroDetailWin')).some((node) => node.name === name);
const picture = () => artOf(nodeNamed('art'))[0];
const artOfSkin = (id: number) => `resruntime/hero_fullscreen/${id}`;
const texts = (name: string) => plainTextsOf(nodeNamed(name));
/**
 * Gives the server's own record, not a copy: writing to it changes the account, and the client
 * doesn't know until it is told.
 */
const heldHero = (id: number) => server.world.account('normal').data.heros.find(({ hero_id }) => hero_id === id)!;

test('a hero has the tabs that there is something for, and books are for developers', () => {
  open(FREYA);
  expect(texts('tabs')).toEqual(['信息', '皮肤']);
  // Takes the first window away, so that the tabs read next can only be those of the monkey.
  WinMgr.clear();
  // Raised before opening, as the window decides on its tabs then.
  GameCore.isDebug = true;
  open(MONKEY);
  expect(texts('tabs')).toEqual(['信息', '皮肤', '专属构筑', '收藏册']);
});

test('a missing hero is composed before his picture, and can be refined from then on', () => {
  open(THOR);
  tap('冒险模式');
  expect([picture(), isShown('compose'), isShown('refine')]).toEqual([artOfSkin(THOR), true, false]);
  tap('合成');
  tap('confirm', 1);
  // The price has been paid from the pieces, of which 800 are left.
  expect([UserDataMgr.heroData.hasHero(THOR), UserDataMgr.getItemCount(PIECES)]).toEqual([true, 800]);
  WinMgr.closeAllToTarget(WinMgr.HeroDetail, false);
  pass(1);
  // The window beneath was open all the while and has to change its buttons by itself.
  expect([isShown('compose'), isShown('refine')]).toEqual([false, true]);
});

test('the chosen skin decides what is seen, played and offered', () => {
  open(MONKEY);
  tap('皮肤');
  const seen = [MISSING_SKIN, OWN_SKIN].map((skinId) => {
    // Sends the event that a touched skin sends, which spares the test a search through the list.
    GameCore.emit(GameCore.SELECT_SKIN_CHANGED, skinId);
    pass(0.5);
    return [picture() === artOfSkin(skinId), isShown('compose'), isShown('动画')];
  });
  // Each row tells whether the picture is that of the skin, whether it can be composed, and
  // whether it has animations. Only the missing one is offered.
  expect(seen).toEqual([
    [true, true, false],
    [true, false, false],
  ]);
  tap('立绘', 1);
  expect(picture()).toBe(artOfSkin(OWN_SKIN));
  expect(WinMgr.lastPopup?.name).toBe('heroFullSkinWin');
  tap('back', 1);
  tap('信息');
  // Back on the first tab the hero's own look returns, and with it his animations.
  expect([picture() === artOfSkin(MONKEY), isShown('动画')]).toEqual([true, true]);
});

test('the animations are those of the skin that is looked at, not of the one worn', () => {
  const animated = 1404;
  // The server's record changes first and is then received, so the hero wears one skin while
  // another is looked at. Were both the same, the test couldn't tell which of them the window
  // used.
  heldHero(MONKEY).skin_id = OWN_SKIN;
  receive('CNotifyUpdateHeroCard', { hero: [heldHero(MONKEY)] });
  open(MONKEY);
  tap('皮肤');
  GameCore.emit(GameCore.SELECT_SKIN_CHANGED, animated);
  pass(0.5);
  tap('动画');
  expect(WinMgr.getWin(WinMgr.HeroAnimateWin)?.spineComp.resName).toBe(`battle/hero/${animated}/start`);
});

test('who is opened from the book of another is heard until his window closes', () => {
  // Holds the names that sound at the moment: playing adds one and stopping takes it out.
  const heard = new Set<string>();
  const play = ({ name }: { name: string }, volume: number) => {
    heard.add(name);
    return { volume, begun: true, over: false, stop: () => heard.delete(name) };
  };
  setSoundOutput({ play, playNow: play });
  // Other sounds may be going on, so only the names with this ending count.
  const lines = () => [...heard].filter((name) => name.endsWith('_start'));
  GameCore.isDebug = true;
  open(MONKEY);
  expect(lines()).toEqual([`${MONKEY}_start`]);
  tap('收藏册', 1);
  const other = nodeNamed('collectionView')
    .componentsBelow(CollectionHeroComp)
    .find(({ heroId }) => heroId !== MONKEY)!;
  finger.tap(other.card);
  pass(1);
  // The first hero's line must have been stopped, not just drowned by the second.
  expect(lines()).toEqual([`${other.heroId}_start`]);
  tap('back', 1);
  expect(lines()).toEqual([]);
});

describe('refining', () => {
  // The latest request to refine, or undefined if none has left.
  const roll = () => sent('CReqRefineHeroCard').at(-1);
  beforeEach(() => {
    open(MONKEY);
    tap('冒险模式');
  });

  test('two attributes can be locked, each for a price, and the locks stay', () => {
    // Unlocked, a roll has two prices, 1 and 200.
    expect([texts('prices'), isShown('notEnough')]).toEqual([['1', '200'], false]);
    tap('lock_0');
    tap('lock_2');
    // The two locks add a price of 400 in front of the others.
    expect(texts('prices')).toEqual(['400', '1', '200']);
    // A third lock is refused with a message, and the request below still names just 0 and 2.
    tap('lock_1');
    expect(toasts()).toEqual(['最多可以锁定2个属性']);
    const button = nodeNamed('refineBtn');
    // Two quick taps may send one request only.
    tapTwice(button, 1);
    expect(sent('CReqRefineHeroCard')).toHaveLength(1);
    expect(roll()).toMatchObject({ hero_id: MONKEY, lock_stats: [0, 2], save: false });
    expect([texts('lock_0'), texts('lock_1')]).toEqual([['已锁'], ['锁定']]);
  });

  test('a result shows its marks until the player has kept it or thrown it away', () => {
    // Counts the pictures whose path has mainwin/ followed by a number, which may be negative.
    const marks = () => artOf(nodeNamed('refine')).filter((path) => /mainwin\/-?\d/.test(path)).length;
    // The text of each attribute that has a slash, its value before and its limit after it.
    const values = () => [0, 1, 2].map((stat) => texts(`refine_${stat}`).find((text) => text.includes('/')));
    const before = values();
    // After 0.3 seconds the result is known to the server but no mark is seen; the marks are there
    // once a full second has passed.
    tap('refineBtn', 0.3);
    const { stats } = heldHero(MONKEY).refine!;
    // An attribute that the roll left as it was has a change of 0 and gets no mark, so it isn't
    // counted.
    const changed = Object.values(stats).filter(Boolean).length;
    expect([changed > 0, marks()]).toEqual([true, 0]);
    pass(0.7);
    expect([marks(), isShown('refineBtn'), texts('options')[0]]).toEqual([changed, false, '洗炼9次后必有属性值提升']);

    // Refused, the result still waits.
    server.answerNext('CReqRefineHeroSave', 10715);
    tap('keep');
    expect([marks(), values()]).toEqual([changed, before]);
    // Throwing the result away clears the marks, leaves the values as they were and brings the
    // button back.
    tap('discard');
    expect([marks(), values(), isShown('refineBtn')]).toEqual([0, before, true]);

    tap('自动保存');
    tap('refineBtn', 1);
    // With saving switched on the request says so and no choice is left open, so the button is
    // there at once.
    expect([roll()?.save, isShown('refineBtn')]).toEqual([true, true]);
    const { strength, intellect, speed } = heldHero(MONKEY);
    expect(values().map((text) => Number(text?.split('/')[0]))).toEqual([strength, intellect, speed]);
  });

  test('what is full has no lock, and a hero who is full in all can rest', () => {
    const hero = heldHero(MONKEY);
    // Writes the new values into the server's record and sends it, so both sides agree afterwards.
    const grow = (stats: object) => {
      server.world.account('normal').session?.send('CNotifyUpdateHeroCard', { hero: [Object.assign(hero, stats)] });
      pass(0.2);
    };
    tap('lock_0');
    grow({ strength: 7 });
    // Strength was locked when it became full: its lock goes, and the price of the lock with it.
    expect([isShown('lock_0'), texts('prices')]).toEqual([false, ['1', '200']]);
    grow({ intellect: 6, speed: 8 });
    expect([isShown('finished'), isShown('refineBtn')]).toEqual([true, false]);
    // Fullness isn't final: a lower value brings back both lock and button.
    grow({ strength: 3 });
    expect([isShown('lock_0'), isShown('refineBtn')]).toEqual([true, true]);
  });
});

test('wins with a hero earn his own card, which is claimed once', () => {
  const claim = () => nodeNamed('claim');
  // One win short of 20, so the tap on claim below must send nothing.
  server.setHeroWins('normal', 19);
  open(MONKEY);
  tap('专属构筑');
  expect([isShown('立绘'), texts('progress'), isShown('prev')]).toEqual([false, ['19/20'], false]);
  tap('claim');
  expect(sent('CReqQuestReward')).toEqual([]);

  server.setHeroWins('normal', 20);
  pass(0.5);
  expect([texts('progress'), nodeNamed('专属构筑').child('warning')?.active]).toEqual([['20/20'], true]);
  // Tapped twice, the reward is asked for once.
  tapTwice(claim(), 1);
  expect(sent('CReqQuestReward')).toHaveLength(1);
  WinMgr.closeAllToTarget(WinMgr.HeroDetail, false);
  pass(1);
  expect([isShown('claim'), isShown('rewarded'), isShown('notOwn')]).toEqual([false, true, false]);
  // The mark on the tab goes together with the claim it stood for.
  expect(nodeNamed('专属构筑').child('warning')?.active).toBe(false);
});
