/*
 * Draws one option from the event's sheet and the player's record of the stage, and emits its id
 * when it is chosen. setData stores the three ids that find the record; updateView reads
 * everything anew, so it can be called again whenever items or the stage change. The mask over the
 * option is also its lock.
 */
import { Component, type Label, type Node } from '#engine';
import { gamedef } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

const { OPENED, FINISHED } = gamedef.OGExpelMapEventInfo_Status;

/** One of the things that can be done at a place of the map. Its node emits "chosen". */
export class EventExploerItem extends Component {
  rewardImg!: RuntimeImg;
  countLabel!: Label;
  titleLabel!: Label;
  descLabel!: Label;
  finishedNode!: Node;
  openedLabel!: Node;
  maskNode!: Node;

  private _eventId = 0;
  private _stageId = 0;
  private _mapId = 0;

  get eventId(): number {
    return this._eventId;
  }
  get itemReqIsSatify(): boolean {
    const price = WSQZDataMgr.getEventData(this._eventId)?.ItemReq ?? [];
    // Each item of the price must be there in full: for 2 of one and 1 of another, owning 2 and 0
    // is not enough. An empty price is met.
    return price.every(({ Id, Count }) => UserDataMgr.getItemCount(Id) >= Count);
  }
  get canTouch(): boolean {
    // There is no flag besides the mask, so what is seen and what can be touched can't differ.
    return !this.maskNode.active;
  }
  set canTouch(isOpen: boolean) {
    this.maskNode.active = !isOpen;
  }

  setData(eventId: number, stageId: number, mapId: number) {
    [this._eventId, this._stageId, this._mapId] = [eventId, stageId, mapId];
    this.updateView();
  }

  updateView() {
    const event = WSQZDataMgr.getEventData(this._eventId);
    // An event that is not in the sheet leaves the view as it was.
    if (!event) return;
    const { wsqzData } = UserDataMgr;
    const status = wsqzData.getStageEvent(this._eventId, this._stageId, this._mapId)?.status;
    const isDone = !!wsqzData.getMapStage(this._stageId, this._mapId)?.finish_time;
    this.finishedNode.active = status === FINISHED;
    // Another thing that was done here may have ended the stage meanwhile.
    this.openedLabel.active = status === OPENED && !isDone;
    this.titleLabel.text = event.Title;
    this.descLabel.text = event.Desc;

    // Only the first item is shown. Without one the event's own icon takes its place, and without
    // that the picture is unloaded, so that none is left from before.
    const [reward] = event.ShowItem ?? [];
    if (reward) this.rewardImg.load(ItemDataMgr.getItemIconRes(reward.Id));
    else if (event.ShowIconId) this.rewardImg.load(`wsqz/eventReward/${event.ShowIconId}`);
    else this.rewardImg.unLoad();
    this.countLabel.text = reward ? String(reward.Count) : '';
    this.canTouch = !isDone && this.itemReqIsSatify;
  }

  choose() {
    if (!this.canTouch) return;
    AudioMgr.inst.playClick();
    this.node.emit('chosen', this._eventId);
  }
}
