/*
 * Checks the store of hero designs: when a design is complete, how it is sent and read back, whose
 * unsent work is kept, and how published designs are ranked. The tests work on one store instance,
 * whose getters hand out live objects, so a change to a design or a spell is at once seen by the
 * store. The workshop's sheet is loaded and set up once, before the first test.
 */
import { beforeAll, expect, test } from 'vitest';
import { client, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WorkShopECAType, WorkShopSpellType } from '#src/shell/gameEnum.ts';
import { enter, pass, receive, sent, signIn, useGame } from '#src/testing.ts';
import { JsonUtil } from './config/jsonUtil.ts';
import { WorkShopConfMgr } from './config/workShopConfMgr.ts';
import { WorkShopDataMgr } from './workShopDataMgr.ts';

const { Event, Condition, Action } = WorkShopECAType;
const HERO = 200001;
const store = WorkShopDataMgr.instance;

useGame();
beforeAll(async () => {
  await JsonUtil.loadAsync('workshop');
  WorkShopConfMgr.init();
});

const part = (ecaType: WorkShopECAType, optionId: number, params: { id: number; value: number }[] = []) =>
  client.WorkShopECAItemData.create({ ecaType, optionId, params });

/** A whole design of a spell that waits for an event and judges. */
function designHero() {
  // Emptying the list first makes the spell at index 0 a new one, with nothing left over from an
  // earlier design.
  const design = Object.assign(store.getDesignHeroData(HERO), { spells: [] });
  // Strength and intellect may stay 0 in a complete design; attack and speed may not, as the next
  // test shows.
  Object.assign(design.hero_base_data, { atk: 2, hp: 10, strength: 0, intellect: 0, speed: 3 });
  const spell = store.getDesignHeroSpell(HERO, 0);
  Object.assign(spell, { name: '飞靴', client_spell_type: WorkShopSpellType.Trigger });
  // Parameter 23 of the action holds 3010102, the option of the child action. The child's value 4
  // comes back as the damage in the spell's text.
  Object.assign(spell.ecaData, {
    event: part(Event, 10102),
    condition: part(Condition, 20501),
    action: part(Action, 3060219, [
      { id: 18, value: 1 },
      { id: 23, value: 3010102 },
    ]),
    child_action: part(Action, 3010102, [{ id: 6, value: 4 }]),
  });
  return { design, numbers: design.hero_base_data, spell, parts: spell.ecaData };
}

test('a design can be submitted once nothing is missing', () => {
  signIn();
  expect(store.getHeroDesignCanSubmit(HERO)).toBe(false);
  const { numbers, spell, parts } = designHero();
  const isComplete = () => store.getHeroDesignCanSubmit(HERO);
  // Changes a live part of the design, asks the store, and puts the old values back, so the checks
  // don't add up. The copy is shallow and `Object.assign` removes no keys, so `changes` should
  // name fields that the holder already has.
  const without = <Holder extends object>(holder: Holder, changes: Partial<Holder>) => {
    const before = { ...holder };
    Object.assign(holder, changes);
    const is = isComplete();
    Object.assign(holder, before);
    return is;
  };
  expect(isComplete()).toBe(true);
  expect(without(numbers, { atk: 0 })).toBe(false);
  expect(without(numbers, { speed: 0 })).toBe(false);
  expect(without(spell, { name: '' })).toBe(false);
  expect(without(parts, { condition: undefined })).toBe(false);
  expect(without(parts, { event: undefined })).toBe(false);
  // A parameter at 0 counts as not chosen, even in the child action.
  expect(without(parts.child_action!.params[0], { value: 0 })).toBe(false);
  // This one isn't put back: a spell of the type below is complete without an event, unlike the
  // one that waits for it.
  parts.event = undefined;
  expect(without(spell, { client_spell_type: WorkShopSpellType.ActiveLimit })).toBe(true);
  // Asking for a spell at a free index adds an empty one, and this alone makes the design
  // incomplete.
  store.getDesignHeroSpell(HERO, 1);
  expect(isComplete()).toBe(false);
});

test('a design is sent with its spells as text, and comes back as it was', () => {
  signIn();
  const { design } = designHero();
  // Copied because the store keeps changing the same object.
  const copy = structuredClone(design);
  store.saveDesignHeroData(HERO, true);
  const [{ design_info, spell_desc, is_submit }] = sent('CReqWorkshopSaveHeroDesignData');
  expect([spell_desc, is_submit]).toEqual([
    ['飞靴|3：回合开始时,进行1次判定，若为红桃，你可执行以下动作：对全部目标，造成4点物理伤害'],
    true,
  ]);
  // With the local spells gone, those compared below can come only from the design that was sent.
  design.spells = [];
  const { STATUS_SUBMITTED } = gamedef.UserWorkshopHeroDesignInfo_Status;
  store.heroDesign = [{ ...design_info!, status: STATUS_SUBMITTED }];
  expect(store.getDesignHeroData(HERO)).toEqual(copy);
});

test('unsent work outlives a lost line and a log-out, though the server has an older state; the next player finds none', () => {
  const account = signIn();
  enter('workshopscene');
  WebSocketMgr.instance.ReqWorkShopDesignHero(HERO);
  pass(0.5);
  const { design } = designHero();
  const copy = structuredClone(design);
  // As after an audit that it has failed.
  Object.assign(account.workshop.designs[0].hero_base_data ?? {}, { atk: 9 });
  account.session?.drop();
  pass(6);
  enter('workshopscene');
  // The copy has attack 2: the unsent work wins over the server's 9 after the line is back.
  expect([store.heroIsDesigning(HERO), store.getDesignHeroData(HERO)]).toEqual([true, copy]);

  // The first player finds his 2 again after logging out; the second starts at 0, so kept work
  // belongs to one account.
  for (const [player, atk] of [
    ['normal', 2],
    ['normal 2', 0],
  ] as const) {
    GameCore.onLogout();
    pass(0.5);
    signIn(player);
    enter('workshopscene');
    expect(store.getDesignHeroData(HERO).hero_base_data.atk).toBe(atk);
  }
});

test("a main attribute that was chosen first stays, though the server's design is empty", () => {
  signIn();
  const design = store.getDesignHeroData(HERO).hero_base_data;
  design.main_stats = 2;
  // `create` leaves the main attribute at its default, which must not replace the 2 chosen before
  // the server's answer.
  store.heroDesign = [gamedef.UserWorkshopHeroDesignInfo.create({ hero_base_data: { hero_id: HERO } })];
  expect(design.main_stats).toBe(2);
});

test("a spell that can't be read has no parts, and all others are there", () => {
  signIn();
  const { parts } = designHero();
  const good = client.WorkShopECAData.encode(parts).finish();
  // Each spell is named after its index, so a test can tell which one it got back.
  const design = (hero_id: number, ...data: Uint8Array[]) =>
    gamedef.UserWorkshopHeroDesignInfo.create({
      hero_base_data: { hero_id, atk: 1 },
      spells: data.map((eca_data, i) => ({ name: `${i}`, client_spell_type: 1, eca_data })),
    });
  // The unreadable bytes come first in the first design, so a failure that spread would also take
  // the spell after it and the second design.
  store.heroDesign = [design(1, Uint8Array.of(10, 99, 1), good), design(2, good)];
  const [broken, next] = store.getDesignHeroData(1).spells;
  // The spell keeps its place and name and gets empty parts, so the indices of the others don't
  // shift.
  expect([broken.name, broken.ecaData]).toEqual(['0', client.WorkShopECAData.create()]);
  expect([next.ecaData, store.getDesignHeroSpell(2, 0).ecaData]).toEqual([parts, parts]);
});

test('the published designs are ranked and summed up by hero; the list is asked for when it is old', () => {
  signIn();
  const user_id = GameCore.myUserData!.userId;
  // Design 3 belongs to the player, the others to user 7.
  const hero = (design_id: number, hero_id: number, score: number) =>
    gamedef.WorkshopHeroInfo.create({
      design_id,
      user_id: design_id === 3 ? user_id : 7,
      score,
      hero_base_data: { hero_id },
    });
  store.heroVoteList = [hero(1, HERO, 5), hero(2, HERO, 9), hero(3, 4, 5)];
  store.voteInfo = [gamedef.UserWorkshopVoteHeroInfo.create({ design_id: 1, vote_score: 5 })];
  const ids = (designs: readonly gamedef.WorkshopHeroInfo[]) => designs.map(({ design_id }) => design_id);
  // The highest score comes first: 9, then the two with 5 in the order given. The votes name
  // designs by id, and the player's own are found by user.
  expect([store.heroVoteList, store.myVoteHeroes, store.mydesignHeroes].map(ids)).toEqual([[2, 1, 3], [1], [3]]);
  // The first hero has two designs, 5 + 9 = 14. A hero without any gives undefined, not 0.
  expect([HERO, 4, 5].map((id) => store.getVoteHeroTotalScore(id))).toEqual([14, 5, undefined]);

  // The seconds add up to 0, 2, 3 and 4. Nothing but the reading lies between the first true and
  // the next false, so the reading itself starts the wait anew. The order of the steps therefore
  // matters.
  const isDirtyAfter = (seconds: number) => {
    GameCore.serverTimeStamp += seconds;
    return store.voteListIsDirty;
  };
  expect([0, 2, 1, 1].map(isDirtyAfter)).toEqual([true, false, false, true]);
});

test('who may design whom is known with the scores', () => {
  // Before the sign-in no scores are known, and the answers are false and an empty list, not an
  // error.
  expect([store.isDesigner, store.activityHeroIds]).toEqual([false, []]);
  signIn();
  expect([store.isDesigner, store.activityHeroIds]).toEqual([true, [200001, 200005, 200006, 200007]]);
  // No heroes are found for activity 99, and the right to design goes with them.
  receive('CNotifyWorkshopUpdateBaseInfo', { workshop_info: { activity_id: 99 } });
  expect([store.isDesigner, store.activityHeroIds]).toEqual([false, []]);
});
