/*
 * Changes marks and settings in a signed-in game, searches the browser's storage for the token,
 * and reloads the page. Settings and token are then compared before the next sign-in, the marks
 * after it.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

/** A hero whom no account starts with. */
const BOSS = 10000;

test('marks, settings and the token outlive the page, and the token is nowhere to be read', async () => {
  const game = await openGame();
  await game.signIn('normal with marks');
  const token = await game.inGame(({ UserDataMgr, secrets }, hero_id) => {
    const hero = UserDataMgr.heroData.getHeroById(UserDataMgr.deckData.getAllDeck()[1].hero_id);
    // An owned hero serves as the pattern: only its `hero_id` is replaced, so the added one has
    // all other fields filled.
    if (hero) UserDataMgr.heroData.addHeros([{ ...hero, hero_id }]);
    Object.assign(UserDataMgr.settingData, { musicVolume: 0.1, dubOn: 0 });
    return secrets.get('GameToken');
  }, BOSS);
  expect(token).not.toBe('');

  const storedTexts = () =>
    game.page.evaluate(async () => {
      const answerOf = <T>(request: IDBRequest<T>) =>
        new Promise<T>((resolve) => request.addEventListener('success', () => resolve(request.result)));
      const database = await answerOf(indexedDB.open('secrets'));
      const sealed = await answerOf(database.transaction('vault').objectStore('vault').get('secrets'));
      // Undefined until something has been sealed, which keeps the poll below going. The decoded
      // bytes are joined to both web storages, so one search covers them all.
      return sealed && [JSON.stringify([localStorage, sessionStorage]), new TextDecoder().decode(sealed.data)].join();
    });
  // Must come before the search for the token, which would also pass on storage that has not been
  // written yet.
  await expect.poll(storedTexts).toContain('NEW_HERO');
  expect(await storedTexts()).not.toContain(token);

  await game.page.reload();
  await game.inScene('loginscene');
  const beforeSignIn = await game.inGame(({ UserDataMgr: { settingData }, secrets }) => [
    secrets.get('GameToken'),
    settingData.musicVolume,
    settingData.dubOn,
  ]);
  expect(beforeSignIn).toEqual([token, 0.1, 0]);
  await game.signIn('normal with marks');
  expect(await game.inGame(({ UserDataMgr }) => UserDataMgr.heroData.newGet)).toEqual([BOSS]);
});
