/*
 * Measures three chat views one after the other, each with a full list: the median frame in which
 * a line arrives, and whether nodes pile up after many more. All lines go through `SocialDataMgr`,
 * as the views are not told of them directly. `count` runs on from view to view, and each view is
 * destroyed before the next is opened, so that only one has to follow the chat.
 */
import { type Node, stage } from '#engine';
import { cmsg, gameconf } from '#proto';
import { MAX_CHAT_COUNT, SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

const { ChatChannelWorld } = gameconf.ChatChannelType;
const FRAMES = 60;

/**
 * Numbers the messages, so that no two have the same text.
 */
let count = 0;
function say() {
  const msg = `有人一起打天梯吗？第${++count}次问`;
  const sender = { user_id: 100_007, nickname: '云游四海' };
  const chat_message = { channel: ChatChannelWorld, msg_type: gameconf.ChatMsgType.ChatMsgChat, msg, sender };
  SocialDataMgr.instance.addChatMsg(cmsg.CNotifyChatMessage.create({ chat_message }));
}

/**
 * Counts the node itself as well: a leaf gives 1, a parent with two leaves 3.
 */
const nodesBelow = (node: Node): number => node.children.reduce((sum, child) => sum + nodesBelow(child), 1);

function place(prefab: string): Node | undefined {
  const view = ViewUtil.createPrefabNode(prefab);
  if (view) stage.scene?.root.addChild(view);
  return view;
}

async function measure(view: Node | undefined): Promise<string> {
  if (!view) throw new Error('the view is missing');
  // Goes on to a full multiple of the limit. With a limit of 100, a view that left `count` at 1060
  // is followed by 40 more lines.
  while (count % MAX_CHAT_COUNT) say();
  // The lines that were there before it come in slices.
  await timesOfFrames(FRAMES, () => {});
  const times = await timesOfFrames(FRAMES, say);
  const before = nodesBelow(view);
  if (before < MAX_CHAT_COUNT) throw new Error('the lines are not there');
  // All 800 come between two frames; the frames after them let the view catch up before its nodes
  // are counted again.
  for (let i = 0; i < 800; i++) say();
  await timesOfFrames(2, () => {});
  const more = nodesBelow(view) - before;
  view.destroy();
  // The sort is numeric, and entry 30 of 60 is the upper of the two middle ones, so a single slow
  // frame does not decide the figure.
  return `${times.sort((a, b) => a - b)[FRAMES / 2].toFixed(1)} (${more})`;
}

export const bench: Bench = {
  name: 'Milliseconds of a frame that brings a line to a hundred others, and the nodes that 800 more lines add: strip, panel, window',
  aim: 'under 16, and 0 nodes',
  async run() {
    await openPlainScene();
    // Twice the limit, so the store has already had to deal with an overflow before the first view
    // opens.
    for (let i = 0; i < 2 * MAX_CHAT_COUNT; i++) say();
    const strip = await measure(place('prefabs/win/social/mobie/chatView'));
    const panel = await measure(place('prefabs/win/social/pc/chatviewPC'));
    WinMgr.showWin(WinMgr.CHAT, WinMgr.None);
    return [strip, panel, await measure(WinMgr.lastPopup)].join(', ');
  },
};
