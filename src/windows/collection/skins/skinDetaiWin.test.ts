/*
 * Opens the skin detail window in a test lobby, works it by touch, and checks what it shows, what
 * it sends and what the player data hold afterwards. The helpers look nodes up in the live window,
 * so open must run first. Both open and choose let a second pass, which outlasts the carousel's
 * glide.
 */
import { beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterLobby, finger, nodeNamed, pass, sent, server, shownBelow, tap, toasts, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroSkinInfoItem } from './heroSkinInfoItem.ts';

useGame();
beforeEach(() => {
  enterLobby();
});

/**
 * Also the id of his origin skin, which is how choose takes it below.
 */
const MONKEY = 14;
/** `normal` has the first of these skins of the monkey, can make the second, and can't make the third. */
const [OWN, TO_MAKE, OUT_OF_PRINT] = [1402, 1403, 1405];

function open(skinId: number) {
  WinMgr.showWin(WinMgr.SkinDetail, WinMgr.None, skinId);
  pass(1);
}
const window = () => nodeNamed('skinDetailWin');
const isShown = (name: string) => shownBelow(window()).some((node) => node.name === name);
const state = () => ['use', 'compose', 'notOwn', 'countdown'].filter(isShown).join(' ');
const picture = () => Number(artOf(nodeNamed('scene'))[0].split('/').at(-1));

function choose(skinId: number) {
  // Icons that the carousel has hidden may still carry an old picture, hence the test for
  // activeInTree.
  const icons = window().componentsBelow(HeroSkinInfoItem);
  finger.tap(
    icons.findLast(({ headImg, node }) => node.activeInTree && headImg.resName === `hero_skin/${skinId}`)!.node,
  );
  pass(1);
}

test('the carousel decides what is shown, told and offered', () => {
  open(OWN);
  expect([picture(), state(), textsOf(nodeNamed('tabs'))]).toEqual([OWN, 'use', ['信息', '收藏册']]);
  choose(TO_MAKE);
  expect([picture(), state()]).toEqual([TO_MAKE, 'compose notOwn']);
  expect(textsOf(nodeNamed('tales'))).toContain(HeroDataMgr.getHeroSkinData(TO_MAKE)?.Story);
  choose(OUT_OF_PRINT);
  expect(state()).toBe('notOwn');
  // Half a day more than the 3 days expected, so the seconds that pass before the check can't turn
  // them into 2.
  const expire_time = server.world.clock.now + 3.5 * 86_400;
  UserDataMgr.skinData.addSkins([gamedef.Skin.create({ skin_id: OUT_OF_PRINT, expire_time })], true);
  // A touch on the icon in the middle is ignored, so the skin has to be left before it can be
  // chosen again.
  choose(OWN);
  choose(OUT_OF_PRINT);
  expect([state(), textsOf(nodeNamed('countdown'))]).toEqual(['use countdown', ['剩余时间：3天']]);
});

test('a skin is worn by a single request, and the origin skin by 0; a refusal changes nothing', () => {
  open(OWN);
  // No time is let pass between the two taps, yet the list of requests below has a single one for
  // this skin.
  for (const _ of [1, 2]) finger.tap(nodeNamed('使用'));
  pass(0.5);
  expect([UserDataMgr.heroData.getHeroSkinId(MONKEY), state()]).toEqual([OWN, '']);
  choose(MONKEY);
  tap('使用');
  expect(sent('CReqSetHeroSkin')).toMatchObject([
    { hero_id: MONKEY, skin_id: OWN },
    { hero_id: MONKEY, skin_id: 0 },
  ]);
  choose(OWN);
  // Only the server's account loses the skins. The client still offers to wear one, and the
  // request is refused.
  server.world.account('normal').data.skins = [];
  tap('使用');
  expect([toasts().length, UserDataMgr.heroData.getHeroSkinId(MONKEY), state()]).toEqual([1, MONKEY, 'use']);
});

test('a composed skin can be worn at once', () => {
  open(TO_MAKE);
  tap('合成');
  tap('confirm', 1);
  WinMgr.closeAllToTarget(WinMgr.SkinDetail, false);
  pass(1);
  expect(state()).toBe('use');
});
