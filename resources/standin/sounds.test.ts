/*
 * Checks through `standIn` which sounds, films and fonts get a substitute and how long each lasts.
 * Paths outside the known sets must give undefined, so the tests cover the refusals as well as the
 * lengths.
 */
import { expect, test } from 'vitest';
import { useTables } from '#src/data/config/testing.ts';
import { standIn } from './index.ts';

/**
 * Has to agree with the first number of each recipe in `sounds/effects.ts`.
 */
const EFFECTS = {
  ui_click: 0.06,
  ui_open: 0.25,
  ui_close: 0.25,
  ui_pick: 0.15,
  ui_cancel: 0.2,
  ui_task: 0.4,
  ui_mail: 0.5,
  ui_collect: 0.5,
  ui_shop: 0.5,
  ui_sendcard: 0.2,
  ui_equip: 0.4,
  ui_match: 1,
  ui_find: 0.6,
  ui_matchwait: 15,
  ui_reward: 1,
  ui_win: 2.5,
  ui_lose: 2.5,
  ui_MVP: 3,
  ui_attack: 0.35,
  ui_attack_big: 0.6,
  ui_magicATK: 0.4,
  ui_magicATK_big: 0.9,
};
const secondsOf = (path: string) => standIn('sound', path)?.duration;

// The name passed to `expect` tells which entry of the loop failed.
test('effects and music have their lengths', () => {
  for (const [name, seconds] of Object.entries(EFFECTS)) expect(secondsOf(`base/sound/${name}`), name).toBe(seconds);
  for (const name of ['login', 'lobby', 'battle', '1v1fight', 'fight_force']) {
    expect(secondsOf(`resruntime/music/${name}`), name).toBe(96);
  }
  expect(secondsOf('base/sound/ui_nothing')).toBeUndefined();
  expect(secondsOf('resruntime/music/nothing')).toBeUndefined();
});

test('a voice lasts as long as its line, and heroes have those that were recorded', async () => {
  // Only the number of characters counts for the length, so one repeated character will do.
  const spoken = (Name: string, length: number, isExist?: 1) => ({ Name, line: '长'.repeat(length), isExist });
  await useTables({
    heroes: { HeroCardConf: [{ Id: 1, Gender: 1 }] },
    hero_skin: {
      HeroSkinConf: [{ Id: 102, HeroId: 1 }],
      Dubbing: [
        spoken('102_start', 11, 1),
        spoken('102_spell_200024', 1, 1),
        spoken('102_atk', 11),
        spoken('card_100037_2', 80, 1),
      ],
    },
    guide: { GuideConf: [{ guideId: 1, stepId: 3, dialog: '长'.repeat(20) }] },
  });
  // A line takes 0.12 seconds per character, held between 0.6 and 4: one character would give 0.12
  // and becomes 0.6, eighty would give 9.6 and become 4. Known voices without a line take 1.2.
  // `102_atk` has a line but no `isExist`, so it stays undefined. Products are left unrounded
  // because `toBe` allows no tolerance.
  const seconds = {
    '102_start': 11 * 0.12,
    '102_spell_200024': 0.6,
    '102_atk': undefined,
    '102_dead': undefined,
    card_100037_2: 4,
    card_100037_1: 1.2,
    guide_1003_2: 20 * 0.12,
    guide_1004: 1.2,
    mvp_title_4: 1.2,
    please_select: 1.2,
    wait_ban_friendly: 1.2,
    wait_select_8: 1.2,
    wait_select_9: undefined,
  };
  for (const [key, length] of Object.entries(seconds)) expect(secondsOf(`resruntime/dub/${key}`), key).toBe(length);
});

test('films take 8 seconds, and the game font has its place', () => {
  expect(standIn('video', 'guideVideo/guide8')?.duration).toBe(8);
  expect(standIn('video', 'guideVideo/guide9')).toBeUndefined();
  expect(standIn('font', 'base/SourceHanSerifCN-Heavy')?.family).toBe('gameSerif');
  // The same path under another kind must find nothing.
  expect(standIn('picture', 'base/SourceHanSerifCN-Heavy')).toBeUndefined();
});
