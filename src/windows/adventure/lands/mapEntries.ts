// Entries of the small lists that tell what waits on a map: its monsters and its rewards.

import type { Node } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Of both; a list's cells are 84 wide and high. */
const SCALE = 0.7;

/** A head that tells about its hero when it is touched. */
export function createMonsterHead(heroId: number): Node | undefined {
  const head = ViewUtil.createPrefabNode('adventure/prefabs/monsterHead');
  if (!head) return undefined;
  head.componentBelow(RuntimeImg)?.loadHeroHead(heroId);
  head.setScale(SCALE);
  const open = () => {
    AudioMgr.inst.playClick();
    WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, heroId);
  };
  head.on('touchEnd', open, head);
  return head;
}
export function addMonsterHead(list: ListViewCtrl, heroId: number) {
  const head = createMonsterHead(heroId);
  if (head) list.addItem(head);
}

/** An item with its tooltip; `mark` says why it isn't sure. */
export function addReward(list: ListViewCtrl, pack: ItemPack, mark?: 'isFirstPass' | 'isProbalityReward') {
  const view = createPackItem(pack);
  if (!view) return;
  if (mark) view[mark] = true;
  view.node.setScale(SCALE);
  list.addItem(view.node);
}
