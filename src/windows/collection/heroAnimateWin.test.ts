/*
 * Opens the animation window for one hero in several skins and checks the tabs it offers and the
 * file it plays.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { pass, tap } from '#src/testing.ts';
import { textsOf, useBareScene } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useBareScene();

const WUKONG = 14;
const played = () => WinMgr.getWin(WinMgr.HeroAnimateWin)?.spineComp.resName;

// Skin 0 is the hero's own look, whose files lie under his id 14. The last row has no animations
// and so no tabs.
test.each([
  [0, ['登场', '攻击'], '攻击', 'battle/hero/14/attack'],
  [1404, ['登场', '攻击', '受伤', '七十二变', '火眼金睛'], '七十二变', 'battle/hero/1404/spell_200098'],
  [1401, [], undefined, undefined],
])('in skin %i a hero shows %j', (skin_id, tabs, chosen, path) => {
  UserDataMgr.heroData.addHeros([gamedef.HeroCard.create({ hero_id: WUKONG, skin_id })], true);
  WinMgr.showWin(WinMgr.HeroAnimateWin, WinMgr.None, WUKONG);
  pass(0.5);
  expect(textsOf(WinMgr.lastPopup)).toEqual(['孙悟空动画展示', ...tabs]);
  // The first tab plays without a tap; with no tabs the name stays empty.
  expect(played()).toBe(tabs.length ? `battle/hero/${skin_id || WUKONG}/start` : '');
  if (chosen) tap(chosen);
  if (path) expect(played()).toBe(path);
});
