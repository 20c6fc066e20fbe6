/*
 * Tests the rows of a hero's voice lines in a bare scene: their texts and heights, when the button
 * of a row is grey, and that a row falls silent when it is destroyed. The rows are built by
 * showVoiceLines, and time is moved on by hand with pass, so that sounds can load, begin and end
 * between the checks.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { Node, type SoundAsset } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { setSoundOutput } from '#src/engine/media/sound.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { pass, tap } from '#src/testing.ts';
import { layer, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { DubItemView } from './dubItemView.ts';
import { showVoiceLines } from './voiceLines.ts';

useBareScene();

/**
 * The second skin has no voice of its own, and its rows must read the same as those of the first.
 */
const [WUKONG, WITHOUT_VOICE] = [14, 1401];
const LINE_SECONDS = 4;

beforeEach(() => void Object.assign(UserDataMgr.settingData, { dubOn: 1, dubVolume: 0.5 }));

function list(skinId: number) {
  const node = new Node();
  layer('content').addChild(node);
  showVoiceLines(node, skinId, 460);
  return { node, rows: node.componentsBelow(DubItemView) };
}
const usable = (rows: readonly DubItemView[]) => rows.map(({ btnDub }) => btnDub.interactable);

test("a skin's lines, each as high as its text; one without a voice speaks those of the origin skin", () => {
  const { node, rows } = list(WUKONG);
  expect(textsOf(node)).toEqual(
    ['出场', '俺老孙到此一游！', '攻击', '吃俺一棒！', '阵亡', '呔！……俺还会从石头里蹦出来的！'].concat([
      '技能  七十二变',
      '变！你手里的，是俺的了。',
      '技能  火眼金睛',
      '妖怪，哪里逃！',
    ]),
  );
  // The label's y is negative below the row's top, so subtracting it adds the room above the text:
  // a label 30 high at -40 makes a row of 80.
  for (const { lineLabel, node } of rows) expect(node.height).toBe(10 + lineLabel.node.height - lineLabel.node.y);
  expect(textsOf(list(WITHOUT_VOICE).node)).toEqual(textsOf(node));
});

test('a row is grey while its own line is heard', () => {
  const { rows } = list(WUKONG);
  const [first, second] = rows;
  first.startDub();
  pass(0.2);
  expect(usable(rows)).toEqual([false, true, true, true, true]);
  second.startDub();
  pass(0.2);
  // The start of another line frees the first button, without waiting for an end of its own line.
  expect(usable(rows)).toEqual([true, false, true, true, true]);
  pass(LINE_SECONDS);
  expect(usable(rows)).toEqual([true, true, true, true, true]);
});

test('with voices switched off it stays usable', () => {
  // No line starts with voices off, so the tap must not leave a button waiting for an end.
  UserDataMgr.settingData.dubOn = 0;
  const { rows } = list(WUKONG);
  tap('play');
  expect(usable(rows)).toEqual([true, true, true, true, true]);
});

// The seconds are how long the line has run when the row goes; with 0 it is still loading. In the
// last case another line was asked for since, and the row may only stop its own.
test.each([
  ['the line of a row that goes is heard no longer', 0.3, undefined, []],
  ['nor is one that still loads', 0, undefined, []],
  ['what was asked for meanwhile is heard', 0.3, '6_start', ['6_start']],
])('%s', (_, seconds, next, expected) => {
  const heard = new Set<string>();
  const play = ({ name }: SoundAsset) => {
    heard.add(name);
    // This sound never ends by itself, so a name leaves the set only when it is stopped.
    return { volume: 1, begun: true, over: false, stop: () => heard.delete(name) };
  };
  setSoundOutput({ play, playNow: play });
  onTestFinished(() => setSoundOutput(undefined));
  const { node, rows } = list(WUKONG);
  rows[0].startDub();
  pass(seconds);
  if (next) AudioMgr.inst.playDub(next);
  node.destroy();
  pass(0.2);
  expect([...heard]).toEqual(expected);
});
