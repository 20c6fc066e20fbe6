// Leads a page from the lobby through every window that a desktop's player can open.
import type { Page } from 'playwright-core';
import * as adventure from '../dev/tour/adventure.ts';
import * as battle from '../dev/tour/battle.ts';
import * as lobby from '../dev/tour/lobby.ts';
import * as workshop from '../dev/tour/workshop.ts';
import { ACCOUNT, mark, type Server, until } from './battlePage.ts';

const PAIRS = 7;

/** The lists of the tests' tour, and the files that hold them. */
const LISTS = {
  lobby: [lobby.lobby, lobby.onDesktops, lobby.inGuild],
  workshop: [workshop.workshop],
  adventure: [adventure.adventure],
  battle: [battle.battle],
};
/** Each is also the mark that is set as the window opens. */
export const PATHS = Object.values(LISTS).flatMap((lists) => lists.flatMap((list) => Object.keys(list)));

const visit = (page: Page, file: keyof typeof LISTS, list: string, isFirst: boolean) =>
  page.evaluate(`Promise.all([import('/bench/visits.ts'), import('/dev/tour/${file}.ts')])
    .then(([{ visitAll }, { ${list} }]) => visitAll(${list}, ${isFirst}))`);

async function enter(page: Page, scene: string) {
  await mark(page, 'between');
  await page.evaluate((scene) => window.game.GameCore.loadScene(scene), scene);
  await until(page, () => window.game.WinMgr.hasPopup && !window.game.GameCore.isLoadingScene);
}

export async function visitEveryWindow(page: Page, server: Server, isFirst = true) {
  await page.evaluate(() => window.game.WinMgr.clear());
  for (const list of ['lobby', 'onDesktops', 'inGuild']) await visit(page, 'lobby', list, isFirst);
  await enter(page, 'workshopscene');
  await visit(page, 'workshop', 'workshop', isFirst);
  await enter(page, 'adventurescene');
  if (isFirst) await page.evaluate(`import('/bench/visits.ts').then(({ startRun }) => startRun())`);
  await visit(page, 'adventure', 'adventure', isFirst);
  await mark(page, 'between');
  server.startBattle(ACCOUNT, PAIRS, { heroes: [2, 5, 8, 12], firstSeat: 1, noSwap: true });
  await until(page, () => window.game.BattleMgr.isActive);
  await page.waitForTimeout(2000);
  await visit(page, 'battle', 'battle', isFirst);
}
