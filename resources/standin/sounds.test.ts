import { afterEach, expect, test } from 'vitest';
import { standIn } from './index.ts';
import { tellFacts } from './names.ts';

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

afterEach(() => tellFacts({}));

test('effects and music have their lengths', () => {
  for (const [name, seconds] of Object.entries(EFFECTS)) expect(secondsOf(`base/sound/${name}`), name).toBe(seconds);
  for (const name of ['login', 'lobby', 'battle', '1v1fight', 'fight_force']) {
    expect(secondsOf(`resruntime/music/${name}`), name).toBe(96);
  }
  expect(secondsOf('base/sound/ui_nothing')).toBeUndefined();
  expect(secondsOf('resruntime/music/nothing')).toBeUndefined();
});

test.each([
  ['102_start', '以雷霆之名，审判降临！', 11 * 0.12],
  ['7_spell_200024', '哈', 0.6],
  ['card_100037_2', '长'.repeat(80), 4],
  ['guide_3', undefined, 1.2],
  ['guide_3_2', undefined, 1.2],
  ['mvp_title_4', undefined, 1.2],
  ['please_select', undefined, 1.2],
  ['wait_ban_friendly', undefined, 1.2],
  ['wait_select_8', undefined, 1.2],
  ['wait_select_9', undefined, undefined],
  ['102_laugh', undefined, undefined],
])('the voice %s saying "%s" takes %s s', (key, line, seconds) => {
  tellFacts({ line: (asked) => (asked === key ? line : undefined) });
  const length = secondsOf(`resruntime/dub/${key}`);
  if (seconds === undefined) expect(length).toBeUndefined();
  else expect(length).toBeCloseTo(seconds);
});

test('films take 8 seconds, and the game font has its place', () => {
  expect(standIn('video', 'guideVideo/guide8')?.duration).toBe(8);
  expect(standIn('video', 'guideVideo/guide9')).toBeUndefined();
  expect(standIn('font', 'base/SourceHanSerifCN-Heavy')?.family).toBe('gameSerif');
  expect(standIn('picture', 'base/SourceHanSerifCN-Heavy')).toBeUndefined();
});
