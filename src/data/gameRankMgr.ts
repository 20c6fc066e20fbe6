import type { cmsg, gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';

/** A whole list, as far as it is asked for by its type, its ladder and its land or map. */
type RankList = cmsg.CRespRankList;

/** Keeps the rankings for as long as the server says, whoever is signed in, and the best finishes of ranked players. */
export class GameRankMgr {
  private static store: GameRankMgr | undefined;
  static get instance(): GameRankMgr {
    GameRankMgr.store ??= new GameRankMgr();
    return GameRankMgr.store;
  }

  private readonly lists = new Map<number, RankList>();
  /** Of these the last page is still to come. */
  private readonly begun = new Map<number, RankList>();
  private readonly finishes = new Map<number, cmsg.CRespUserOGExpelMapBestFinishInfo>();

  getKey(type: gameconf.RankingListType, ladderType: gameconf.LadderType | undefined, param1: number): number {
    return 1000 * type + 100 * (ladderType ?? 0) + param1;
  }

  /** Files a page of an answer. They come in order, and the first after a last one begins the list anew. */
  updateRankData(page: RankList) {
    const key = this.getKey(page.ranking_list_type, page.ladder_type, page.param1);
    const begun = this.begun.get(key);
    const list = { ...(begun ?? page), rank_datas: [...(begun?.rank_datas ?? []), ...page.rank_datas] };
    this.begun.delete(key);
    (page.is_finish ? this.lists : this.begun).set(key, list);
  }
  getRankData(type: gameconf.RankingListType, ladderType: gameconf.LadderType | undefined, param1 = 0) {
    return this.lists.get(this.getKey(type, ladderType, param1));
  }
  /** Whether the list must be asked for; one that is no longer fresh is forgotten. */
  rankDataIsDirty(
    type: gameconf.RankingListType,
    ladderType: gameconf.LadderType | undefined,
    param1: number,
  ): boolean {
    const { next_update_time = 0 } = this.getRankData(type, ladderType, param1) ?? {};
    const isDirty = !next_update_time || GameCore.serverTimeStamp > next_update_time;
    if (isDirty) this.lists.delete(this.getKey(type, ladderType, param1));
    return isDirty;
  }

  updateOGExpelMapBestFinishInfo(mapId: number, answer: cmsg.CRespUserOGExpelMapBestFinishInfo) {
    this.finishes.set(mapId, answer);
  }
  getRespUserOGExpelMapBestFinishInfo(mapId: number): cmsg.CRespUserOGExpelMapBestFinishInfo | undefined {
    return this.finishes.get(mapId);
  }

  /** The rankings are the same for every account, and stay, but for what a lost line has cut short. */
  clear() {
    this.begun.clear();
    this.finishes.clear();
  }
}
