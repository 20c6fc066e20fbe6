import { expect, onTestFinished, test } from 'vitest';
import { startServer } from '../server/index.ts';
import { type Inside, openGame } from './page.ts';

/** At which steps a picture is taken: of each guide, and of what there is to see in the first two. */
const PICTURES: Partial<Record<number, string>> = {
  1003: 'first battle',
  1006: 'attack',
  2006: 'second battle',
  2012: 'card choice',
  2014: 'combo',
  3003: 'deck',
  4002: 'match',
  5002: 'ten cards',
  6004: 'fuller deck',
  7003: 'second match',
  8002: 'new hero',
  9001: 'handbook',
};

/** What a new player touches next, once it has come to rest: what the tutorial points at, or a window's way on. */
function nextTouch({ Animation, CommonBtn, GameCore, GuideConf, Label, UserDataMgr, WinMgr, stage }: Inside) {
  const { currentIndexedId: step, isFinishAll } = UserDataMgr.instance.guideData;
  const middle = { x: 0, y: 0 };
  if (isFinishAll) return { step, place: middle, where: 'end' };
  const top = WinMgr.lastPopup;
  if (GameCore.isInGame && ![WinMgr.GAME_RESULT, WinMgr.NEWGET].some(WinMgr.isPopWin))
    return { step, place: middle, where: 'match' };
  if ([stage.scene?.root, top].some((node) => node?.component(Animation)?.playing)) return undefined;
  const guide = stage.scene?.root.child('guide');
  const pointer = guide?.child('pointer');
  if (guide?.active && pointer) {
    const row = GuideConf.getGuideDataByIndexedId(step);
    const words = guide.find('guideDialogView/words');
    const hasSpoken =
      !row?.dialogType || (words?.activeInTree && words.component(Label)?.visible === row.dialog?.length);
    const isShown = hasSpoken && (row?.guideType || pointer.child('guideArrow')?.active);
    return isShown ? { step, place: pointer.toWorld(middle), where: 'guide' } : undefined;
  }
  if (!top) return undefined;
  const buttons = top.componentsBelow(CommonBtn).filter(({ node }) => node.activeInTree);
  const button = buttons.find(({ node }) => node.name === 'create') ?? buttons[0];
  const { x, y, width, height } = (button?.node ?? top).worldBox();
  return { step, place: { x: x + width / 2, y: y + height / 2 }, where: top.name };
}

test.each([
  ['desktop', 1600],
  ['phone', 2000],
] as const)('on a %s a new player is led from his role through all nine guides', async (host, width) => {
  const server = await startServer({ seed: 1 });
  onTestFinished(() => server.stop());
  server.setMatching('atOnce');
  const account = `guide:0 ${host}`;
  const game = await openGame({ host, size: { width, height: 900 } });
  let pictures = 0;
  const seen = new Set<string>();
  async function picture(name: string | undefined) {
    if (!name || seen.has(name)) return;
    seen.add(name);
    await game.screenshot(`guide ${host} ${String(++pictures).padStart(2, '0')} ${name}`);
  }
  async function signIn() {
    await game.inScene('loginscene');
    await game.inGame(({ WebSocketMgr }, Port) => void Object.assign(WebSocketMgr.instance, { Port }), server.port);
    await game.signIn(account);
  }

  await signIn();
  for (let where = ''; where !== 'end'; ) {
    const next = await game.until(nextTouch);
    where = next.where;
    if (where === 'match') {
      // Between its result and the lobby there is none to end, nor a result to wait for.
      if (!server.world.account(account).room?.battle) continue;
      server.endBattle(account);
      await game.inWindow('gameResult');
    } else if (where !== 'end') {
      await picture(where === 'guide' ? PICTURES[next.step] : where);
      await game.tap(next.place);
    }
    // Some steps end before the next one begins.
    const isOver = ({ UserDataMgr, stage }: Inside, step: number) =>
      UserDataMgr.instance.guideData.currentIndexedId !== step || !stage.scene?.root.child('guide')?.active;
    if (where === 'guide') await game.until(isOver, next.step);
  }
  await game.inWindow('guideBookWin');
  await picture('handbook open');
  expect([...seen]).toEqual(expect.arrayContaining(Object.values(PICTURES)));

  // A new page would take as long as half of the road.
  await game.inGame(({ GameCore }) => GameCore.onLogout());
  await signIn();
  await game.inScene('lobbyscene');
  await game.tapOn('背包');
  await game.inWindow('bagWin');
  await picture('free lobby');
});
