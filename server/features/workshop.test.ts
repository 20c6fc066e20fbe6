/*
 * Plays a hero designer's path against a test server: opening a hero for its price, submitting a
 * design, waiting for the audit, and voting. `designer` signs a player in and returns helpers that
 * read his scores and the published list through requests, as a client would. The clock stands
 * still, so the audit comes only when a test advances it.
 */
import { expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import type { Fields } from '../messages.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { BASE_DATA, HERO_DESIGN, HERO_VOTE } = cmsg.CReqWorkshopUserData_DataType;
const { STATUS_AUDIT_SUCCESS } = gamedef.UserWorkshopHeroDesignInfo_Status;
const HERO = 200005;

async function designer() {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const scores = async () => {
    const { base_info } = await player.ask('CReqWorkshopUserData', { data_type: BASE_DATA });
    return [base_info?.design_score, base_info?.score];
  };
  const open = async (hero_id: number) => (await player.ask('CReqWorkshopDesignHero', { hero_id })).error_code;
  const published = async () => (await player.ask('CReqWorkshopHeroList')).hero_infos;
  return { server, player, scores, open, published };
}

const spell = { name: '守桥', intro: '他不睡觉', client_spell_type: 3, eca_data: Uint8Array.of(255, 0, 7) };
/**
 * Just at the limit: a fourth point of attack is refused below with 70007. So are attributes of 5
 * + 5 + 6, though attack falls to 1 there.
 */
const numbers = { hero_id: HERO, atk: 3, hp: 20, strength: 5, intellect: 5, speed: 5, main_stats: 1 };
const design = { hero_base_data: numbers, spells: [spell, spell] };

test('a hero is opened once, for its price, as long as the score is enough', async () => {
  const { scores, open } = await designer();
  expect(await scores()).toEqual([400, 100]);
  // The elements are awaited from left to right, so the second opening of the hero meets the
  // design that the first one left.
  expect([await open(1), await open(HERO), await open(HERO)]).toEqual([70002, 0, 70004]);
  expect(await scores()).toEqual([300, 100]);
});

test('a submitted design passes the audit after ten seconds, and can be voted on', async () => {
  const { server, player, open, published } = await designer();
  const submit = async () =>
    (await player.ask('CReqWorkshopSaveHeroDesignData', { design_info: design, is_submit: true })).error_code;
  expect(await submit()).toBe(70005);
  await open(HERO);
  // Submitting ends the editing: the second call finds the status changed and is refused before
  // its content is looked at.
  expect([await submit(), await submit()]).toEqual([0, 70006]);
  const others = await published();
  // Eight designs are there from the start, each with a score of its own; the submitted one is not
  // yet among them.
  expect([others.length, new Set(others.map(({ score }) => score)).size]).toEqual([8, 8]);

  server.world.clock.advance(9);
  expect((await published()).length).toBe(8);
  player.send('CReqHeartBeat');
  // Nine seconds were not enough; the tenth fires the timer that publishes the design and changes
  // its status.
  server.world.clock.advance(1);
  expect(await player.hear('CNotifyWorkshopUpdateHeroDesignStatus')).toMatchObject({
    hero_id: HERO,
    status: STATUS_AUDIT_SUCCESS,
  });
  expect((await published()).at(-1)).toMatchObject({ hero_base_data: numbers, score: 0, spell_ids: [240001, 240002] });
  const { hero_design_infos } = await player.ask('CReqWorkshopUserData', { data_type: HERO_DESIGN });
  expect(hero_design_infos).toMatchObject([{ ...design, status: STATUS_AUDIT_SUCCESS }]);
});

test.each<[code: number, what: string, changes: Fields<gamedef.UserWorkshopHeroDesignInfo>]>([
  [70007, 'too many points', { hero_base_data: { ...numbers, atk: 4 } }],
  [70007, 'too many for the attributes', { hero_base_data: { ...numbers, atk: 1, speed: 6 } }],
  [1001, 'no attributes', { hero_base_data: { ...numbers, strength: 0, intellect: 0, speed: 0 } }],
  [70008, 'no attack', { hero_base_data: { ...numbers, atk: 0 } }],
  [70010, 'three spells', { spells: [spell, spell, spell] }],
  [70011, 'a spell without a name', { spells: [spell, { ...spell, name: ' ' }] }],
  [70012, 'a long name', { spells: [{ ...spell, name: '彩虹桥守望' }] }],
  [70014, 'a long introduction', { spells: [{ ...spell, intro: '长'.repeat(101) }] }],
  [70016, 'an unknown type', { spells: [{ ...spell, client_spell_type: 7 }] }],
])('a design is refused with %i for %s', async (code, _, changes) => {
  const { player, open } = await designer();
  await open(HERO);
  const design_info = { ...design, ...changes };
  const { error_code } = await player.ask('CReqWorkshopSaveHeroDesignData', { design_info, is_submit: true });
  const { hero_design_infos } = await player.ask('CReqWorkshopUserData', { data_type: HERO_DESIGN });
  // The refusal comes before the first assignment, so the design keeps what it had when opened: no
  // spells, and status 0.
  expect([error_code, hero_design_infos[0].spells, hero_design_infos[0].status]).toEqual([code, [], 0]);
});

test('votes on one design add up, and nobody gives more than he has', async () => {
  const { player, scores, published } = await designer();
  // Read before the votes, as a design may start with a score above zero; the 100 votes are added
  // to it.
  const [{ design_id, score }] = await published();
  const vote = async (score: number, id = design_id) =>
    (await player.ask('CReqWorkshopHeroVote', { design_id: id, score, activity_id: 1 })).error_code;
  // The player has 100 votes: 0 and 101 fall outside the range, and 99 is no design's id.
  expect([await vote(0), await vote(101), await vote(5, 99)]).toEqual([70028, 70028, 70005]);
  // 30 and 70 use up all 100, so even a single further vote is refused.
  expect([await vote(30), await vote(70), await vote(1)]).toEqual([0, 0, 70028]);
  expect([(await scores())[1], (await published())[0].score]).toEqual([0, score + 100]);
  const { vote_hero_infos } = await player.ask('CReqWorkshopUserData', { data_type: HERO_VOTE });
  expect(vote_hero_infos).toMatchObject([{ design_id, vote_score: 100 }]);
});
