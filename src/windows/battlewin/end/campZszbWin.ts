/*
 * Shows which camp has won and who fought for it. The figure passed in is reduced to its camp's
 * king, which picks the title picture, and each winner gets a node in the row. A winner whose
 * figure is no longer the one he began with gets a further item on that node, filled from the same
 * role.
 */
import type { Node } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { FigureInfoChangItem } from '../pick/figureInfoChangItem.ts';
import { campNodeOf } from './campNode.ts';

const { ShenWang, ShenWei, MoWang, MoWei, Abandon } = FigureZSZB;
const CHANGE_Y = -347;

/** A camp is named after its king. */
function campOf(figure: number): number {
  // MoWei counts as MoWang and ShenWei as ShenWang; a figure outside both pairs falls to Abandon.
  if (figure === MoWang || figure === MoWei) return MoWang;
  return figure === ShenWang || figure === ShenWei ? ShenWang : Abandon;
}

/** The camp that has won a battle of identities, and who of it began as somebody else. */
export class CampZszbWin extends BaseWindow {
  titleIcon!: RuntimeImg;
  userContent!: Node;

  override isBlur = true;
  override hideBanner = true;

  override show(winners: readonly RoleData[], figure: number) {
    AudioMgr.inst.playUIOpen();
    this.titleIcon.load(`zszb/zszb_${campOf(figure)}`);
    for (const role of winners) this.userContent.addChild(this.createCampNode(role));
  }

  private createCampNode(role: RoleData): Node {
    const node = campNodeOf(role);
    if (role.figure === role.originFigure) return node;
    const change = ViewUtil.createPrefabNode('prefabs/win/battle/figureInfoChangeItem')?.component(FigureInfoChangItem);
    // Without the prefab or its component the winner still appears, just without his change.
    if (!change) return node;
    change.node.y = CHANGE_Y;
    node.addChild(change.node);
    change.updateView(role);
    return node;
  }
}
