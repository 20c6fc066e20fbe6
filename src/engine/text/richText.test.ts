/*
 * Checks marked-up text from outside: the node's size, the numbers of lines and pictures, and
 * which handlers a tap reaches. Sizes are read right after a setter, which lays out inside its
 * call; only pictures, which load later, are waited for. At size 20 each Chinese sign counts 20
 * wide.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Picture } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import type { InputEvent } from '../input/event.ts';
import { finger } from '../input/testing.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { RichText } from './richText.ts';

beforeEach(() => stage.reset());

const richText = (text: string, node = new Node()): RichText =>
  Object.assign(node.addComponent(RichText), { size: 20, lineHeight: 30, text });
const measures = ({ node, textWidth, lineCount }: RichText) => [node.width, node.height, textWidth, lineCount];

test('measures are right detached and inactive, unwrapped and then wrapped, and stay on the stage', () => {
  const view = richText('<color=#ff0000>天地玄黄</color>宇宙洪荒<br/>日月');
  expect(measures(view)).toEqual([160, 60, 160, 2]);
  view.node.active = false;
  stage.world.addChild(view.node);
  // Five signs of 20 fit into 110, so the eight break into 5 and 3, and the last two keep their
  // own line: 3 times 30 is 90. The node takes the whole 110, the widest line only 100.
  view.maxWidth = 110;
  expect(measures(view)).toEqual([110, 90, 100, 3]);
  view.node.active = true;
  expect(measures(view)).toEqual([110, 90, 100, 3]);
});

test('a picture that comes later widens the line, also after it was released', async () => {
  assets.addSource({
    has: (_, path) => path === 'inText/lock',
    list: () => [],
    read: (_, path) => new Picture(path, { url: '' }, 24, 24),
  });
  const view = richText('天');
  view.pictures = 'inText';
  view.text = "天<img src='lock'/>";
  expect(view.node.width).toBe(20);
  await vi.waitFor(() => expect(view.node.width).toBe(44));

  assets.release('inText/lock');
  // A new colour reads the text again; the picture is missing now, so the width falls back to 20
  // and loading starts once more.
  view.color = 0xff0000;
  expect([view.node.width, view.block.images.length]).toEqual([20, 0]);
  await vi.waitFor(() => expect(view.node.width).toBe(44));
});

const calls: unknown[] = [];
class Links extends Component {
  static override linkTargets = ['open'];
  open(event: InputEvent, text?: string) {
    calls.push(event.type, text);
  }
  secret() {
    calls.push('secret');
  }
}

test('a link calls a method that its node offers and keeps the touch; other text is no link', () => {
  const row = Object.assign(new Node('row'), { width: 800, height: 100 });
  row.on('touchEnd', () => calls.push('row'));
  stage.world.addChild(row);
  const markup = '天地<u click="open" param="7">玄<b>黄</b></u><u click="secret">宇宙</u>';
  const { node } = richText(markup);
  // Joins after the text was set, so the link finds its target only when `start` places it.
  node.addComponent(Links);
  row.addChild(node);
  const tapAt = (x: number) => {
    calls.length = 0;
    finger.tap({ x, y: 0 });
    return [...calls];
  };
  // 120 wide, around the middle.
  expect([-50, 10, 50].map(tapAt)).toEqual([['row'], ['touchEnd', '7'], ['row']]);
  // The link now covers 40 to 80, so 70 hits it and 10 lies before it.
  node.anchorX = 0;
  expect([10, 70].map(tapAt)).toEqual([['row'], ['touchEnd', '7']]);
  (node.component(RichText) as RichText).text = '天地玄黄';
  expect(tapAt(70)).toEqual(['row']);
});
