/*
 * Fills the panel for one battle event of a map stage and starts it from a button. `setData`
 * stores the three ids from which the record and the stories are later looked up, so it has to run
 * before a click. An event with a record is handed straight to the run's data, while one without
 * is first put to the player and then requested from the server. On both ways a story that is due
 * plays first.
 */
import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import { ProtoBufId } from '#proto';
import type { WSQZ_Story } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { WSQZMonsterType, WSQZStoryTimeType } from '#src/shell/gameEnum.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { findWord } from '#src/shell/words.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { addMonsterHead, addReward } from '../lands/mapEntries.ts';
import { tellNobodyFights } from '../zone/fallenHeroes.ts';
import { askToOpen } from './askToOpen.ts';

/** What waits at a battle of the map: who fights, for what, and what opening it costs. Its button leads there. */
export class MonsterInfoView extends Component {
  ground!: Sprite;
  titleBg!: Sprite;
  rankIcon!: Sprite;
  rankLabel!: Label;
  nameLabel!: Label;
  descLabel!: Label;
  condition!: RichText;
  enemyList!: ListViewCtrl;
  rewardList!: ListViewCtrl;
  priceNode!: Node;
  priceview!: PriceViewComp;

  private _mapId = 0;
  private _stageId = 0;
  private _eventId = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSTARTEVENT);

  /** A stage without a name, and a battle without a condition, leave the words of the one before. */
  setData(mapId: number, stageId: number, eventId: number, fadesIn = true) {
    [this._mapId, this._stageId, this._eventId] = [mapId, stageId, eventId];
    const stage = WSQZDataMgr.getStageData(stageId);
    const event = WSQZDataMgr.getEventData(eventId);
    // Without a row for the stage or the event there is nothing to show, so the panel is put away
    // before its contents are touched.
    if (!stage || !event) return this.hide();
    this.descLabel.text = stage.Desc;
    if (stage.Name) this.nameLabel.text = stage.Name;
    this.showRank(stage.IconType);

    const [cost] = event.ItemReq ?? [];
    // Reads the ids stored above, so those must be set first. Only the first required item is
    // shown as the price, and none once the event has a record.
    this.priceNode.active = !!cost && !this.record;
    if (cost) Object.assign(this.priceview, { itemId: cost.Id, price: cost.Count });

    this.rewardList.removeAllItems();
    // The rewards for finishing come first, then those for the map; the items of `ShowItem` follow
    // with a mark of their own.
    for (const pack of [...(event.FinishReward ?? []), ...(event.FinishRewardForMap ?? [])])
      addReward(this.rewardList, pack);
    for (const pack of event.ShowItem ?? []) addReward(this.rewardList, pack, 'isProbalityReward');
    this.rewardList.resizeContent();
    this.showBattle(event.BattleId);

    this.node.active = true;
    if (fadesIn) ViewUtil.fadeIn(this.node);
  }
  hide() {
    this.node.active = false;
  }

  /**
   * The rank becomes part of two picture paths and a word key, so a new rank needs all three. A
   * stage without one counts as normal, and only a boss has a ground of its own.
   */
  private showRank(rank = WSQZMonsterType.NORMAL) {
    const ground = 'popup/illustratedbook/mainwin/bg_zhezhao_da';
    const isBoss = rank === WSQZMonsterType.BOSS;
    this.ground.picture = assets.get(isBoss ? 'adventure/wsqz/bg_guanka_diban_boss' : ground, 'picture');
    this.titleBg.picture = assets.get(`adventure/wsqz/monster_title_bg_${rank}`, 'picture');
    this.rankIcon.picture = assets.get(`adventure/wsqz/monster_icon_${rank}`, 'picture');
    this.rankLabel.text = findWord(`wsqz_monster_type_${rank}`);
  }
  private showBattle(battleId = 0) {
    this.enemyList.removeAllItems();
    const enemies = WSQZDataMgr.getBattleSeatsEnemy(battleId).flatMap(({ Hero = [] }) => Hero);
    // An enemy on several seats gets one head: ids 7, 7, 9 give two heads, in the order of first
    // appearance.
    for (const id of new Set(enemies)) addMonsterHead(this.enemyList, id);
    this.enemyList.resizeContent();
    const { ConditionDesc } = WSQZDataMgr.getBattleData(battleId) ?? {};
    if (ConditionDesc) this.condition.text = ConditionDesc;
  }

  /** The event's, once it was opened. */
  private get record() {
    return UserDataMgr.wsqzData.getStageEvent(this._eventId, this._stageId, this._mapId);
  }
  get firstBattleStory(): WSQZ_Story | undefined {
    const { wsqzData } = UserDataMgr;
    // Asks for the zone that is active on the map, whereas `battleStory` goes by the zone of the
    // stage.
    return wsqzData.getStory(WSQZStoryTimeType.firstBattle, this._mapId, wsqzData.getActiveMapZoneId(this._mapId));
  }
  get battleStory(): WSQZ_Story | undefined {
    const { ZoneId } = WSQZDataMgr.getStageData(this._stageId) ?? {};
    if (!ZoneId) return undefined;
    return UserDataMgr.wsqzData.getStory(WSQZStoryTimeType.battle, this._mapId, ZoneId, this._stageId);
  }

  clickStart() {
    // The ids are copied, so that the request sent after the question and the story still concerns
    // the battle that was clicked, even if the panel shows another by then.
    const { _mapId: map, _stageId: stage, _eventId: id, record } = this;
    if (this.request.isUnderWay) return;
    // Comes before the question, so that nobody is asked to pay for a battle that no hero can
    // fight.
    if (!UserDataMgr.wsqzData.getMapHeroIsAlive(map)) return tellNobodyFights(map);
    // The map itself begins what is open, also what was opened here: so a battle is asked for once.
    if (record) return this.afterStory(() => UserDataMgr.wsqzData.handleEvent(record, map));
    const event = WSQZDataMgr.getEventData(id);
    const open = () => this.request.send(() => WebSocketMgr.instance.ReqOGExpelStartEvent(map, stage, id, id));
    // The story belongs to what runs on consent: a player who declines does not see it.
    if (event) askToOpen(event, () => this.afterStory(open));
  }

  private afterStory(go: () => void) {
    // The story of the first battle goes before the one of this stage, and only one of them plays.
    // With neither, `go` runs at once, without waiting for a step.
    const story = this.firstBattleStory ?? this.battleStory;
    if (!story) return go();
    // A story also ends when all windows are cleared. By the next step this one has gone with them, and starts nothing.
    const onEnd = new HandlerData(() => this.scheduleOnce(go));
    UserDataMgr.wsqzData.showStory(story, false, onEnd);
  }
}
