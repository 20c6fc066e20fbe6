/*
 * Runs the talk and the choice at one place of the map. Showing the window, and every update of
 * the stage or its events, rebuilds the options, hides them and types out a text: that of the
 * event finished last, or else the stage's own. The options fade in when the typing has ended. A
 * choice goes on with an event that is already on record or asks the server to start it, and the
 * update that comes of it begins the round again.
 */
import type { Label, Node } from '#engine';
import { type gamedef, ProtoBufId } from '#proto';
import type { OuterGodsExpelEventConf } from '#src/data/config/sheets/wsqz.ts';
import { type Stage, WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Typewriter } from '#src/ui/display/typewriter.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { EventExploerItem } from './eventExploerItem.ts';

/** A place of the map where the player chooses what to do. It tells its tale first, and again after each choice. */
export class EventExploerWin extends BaseWindow {
  titleLabel!: Label;
  dialogImg!: RuntimeImg;
  words!: Typewriter;
  /** Holds the options. */
  eventNode!: Node;

  override isBlur = true;
  override updateCurrency = false;

  private _stageId = 0;
  private _mapId = 0;
  private items: EventExploerItem[] = [];
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSTARTEVENT);

  override show(stageId: number, mapId: number) {
    [this._stageId, this._mapId] = [stageId, mapId];
    this.titleLabel.text = WSQZDataMgr.getStageData(stageId)?.Name;
    // Hooked up before initEvents begins to write, so that the end of the text is not missed.
    this.words.node.on('typed', this.showOptions, this);
    for (const event of [GameCore.NOTIFY_WSQZ_STAGEEVENT, GameCore.NOTIFY_WSQZ_STAGEINFO])
      GameCore.on(event, this.initEvents, this);
    // What has been bought meanwhile may pay for an option.
    GameCore.on(GameCore.UPDATE_ITEM, this.refreshOptions, this);
    this.initEvents();
  }

  private initEvents() {
    const stage = WSQZDataMgr.getStageData(this._stageId);
    const record = UserDataMgr.wsqzData.getMapStage(this._stageId, this._mapId);
    // Without the stage's sheet or the player's record there is nothing to tell or choose, so the
    // window closes.
    if (!stage || !record) return this.onClose();
    this.eventNode.destroyChildren();
    // An id that yields no option becomes an empty list, which flatMap drops, so items holds only
    // real ones.
    this.items = (stage.Events ?? []).flatMap((id) => this.addOption(id) ?? []);
    this.tell(stage, lastOf(record));
  }
  private addOption(eventId: number): EventExploerItem | undefined {
    if (!WSQZDataMgr.getEventData(eventId)) return undefined;
    const item = ViewUtil.addView(this.eventNode, 'adventure/prefabs/eventExploerItem', EventExploerItem);
    item?.setData(eventId, this._stageId, this._mapId);
    item?.node.on('chosen', this.choose, this);
    return item;
  }
  private refreshOptions() {
    // Redraws the options in place; a change of items must not make the tale begin again.
    for (const item of this.items) item.updateView();
  }

  private tell(stage: Stage, last: OuterGodsExpelEventConf | undefined) {
    // Picture and text fall back separately: an event with a text but no picture is told with the
    // picture of the stage.
    const picture = last?.DialogId ?? stage.DialogId;
    if (picture) this.dialogImg.load(`hero_big/${picture}`);
    const text = last?.DialogContent ?? stage.DialogContent ?? '';
    // Hidden before the writing starts. If it came after, it could hide options that the end of
    // the text had already shown.
    this.eventNode.active = false;
    this.words.write(text);
    // With no text to type, the options are shown here without waiting for "typed".
    if (!text) this.showOptions();
  }
  clickQuitStory() {
    // Shows no options itself; they come with "typed".
    this.words.finish();
  }
  private showOptions() {
    this.eventNode.active = true;
    ViewUtil.fadeIn(this.eventNode);
  }

  /** What is open already is gone on with. */
  private choose(eventId: number) {
    const { _mapId: map, _stageId: stage } = this;
    const record = UserDataMgr.wsqzData.getStageEvent(eventId, stage, map);
    // An event with a record needs no request to start; its record is handled as it stands.
    if (record) UserDataMgr.wsqzData.handleEvent(record, map);
    else this.request.send(() => WebSocketMgr.instance.ReqOGExpelStartEvent(map, stage, eventId, eventId));
  }
}

/** What was done there last. */
function lastOf({ events }: gamedef.OGExpelMapStageInfo): OuterGodsExpelEventConf | undefined {
  // A finish time of 0 means that the event is still going on.
  const done = Object.values(events).filter(({ finish_time }) => finish_time);
  // The latest comes first: of 100, 300 and 200 it is 300. The sorting works on a new list and
  // leaves the record as it is.
  const last = done.sort((a, b) => b.finish_time - a.finish_time)[0];
  // Undefined if nothing has been finished, and then the stage's own tale is told.
  return last && WSQZDataMgr.getEventData(last.cur_event_id);
}
