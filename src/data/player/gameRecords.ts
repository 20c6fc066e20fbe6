/*
 * Fetches the player's recent games once asked, keeps them as a list and counts the heroes played.
 * The answer fills both list and counts; later games reach them separately, through `append` and
 * `countHero`.
 */
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { countUp, sortDown } from '../config/maps.ts';

/**
 * Only `append` trims to this; the server's first answer is kept at its full length.
 */
const MOST_RECORDS = 100;

export type HeroUse = { heroId: number; useCount: number };

/** The player's recent games, and how often each hero was played in them. */
export class GameRecords {
  /** The oldest first; none until the server has answered. */
  list: gamedef.UserGameRecord[] | undefined;
  readonly request = new OneRequest(ProtoBufId.CMSG_CRESPUSERGAMERECORD);
  /** Games that have left the list still count. */
  private readonly useCounts = new Map<number, number>();

  ask() {
    // Listening starts before sending, and the handler takes itself off at the first answer, even
    // a failed one.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERGAMERECORD, this.onGameRecord, this);
    this.request.send(() => WebSocketMgr.instance.ReqSelfGameRecord());
  }

  private onGameRecord({ error_code, game_records }: cmsg.CRespUserGameRecord) {
    WebSocketMgr.instance.off(ProtoBufId.CMSG_CRESPUSERGAMERECORD, this.onGameRecord, this);
    if (error_code) {
      GameCore.addActionInfo(words_ch.UserDataMgr + error_code);
      return;
    }
    this.list = structuredClone(game_records);
    for (const record of game_records) this.countHero(record);
    GameCore.emit(GameCore.NOTIFY_GAMERECORD);
  }

  append(records: readonly gamedef.UserGameRecord[]) {
    // Before the first answer there is no list, so these records are dropped. With 98 held and 5
    // added, the oldest 3 go.
    this.list &&= [...this.list, ...structuredClone(records)].slice(-MOST_RECORDS);
  }
  countHero(record: gamedef.UserGameRecord | undefined) {
    if (record) countUp(this.useCounts, record.hero_id);
  }
  mostUsed(count: number): HeroUse[] {
    const uses = [...this.useCounts].map(([heroId, useCount]) => ({ heroId, useCount }));
    return sortDown(uses, (use) => use.useCount).slice(0, count);
  }

  clear() {
    this.list = undefined;
    this.useCounts.clear();
  }
}
