import { cmsg, type gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeDataMgr } from '../config/modeDataMgr.ts';

const { ArenaStatus } = gamedef;

/** The player's run in each kind of arena. */
export class UserArenaData {
  data: cmsg.CNotifyUserData_ArenaData[] = [];

  /** The runs outlast a reconnect, whose data replace them. */
  clear() {}
  forgetAccount() {
    this.data = [];
  }

  getArenaDataByType(type: gameconf.GameArenaType | undefined): cmsg.CNotifyUserData_ArenaData | undefined {
    return this.data.find(({ base_data }) => base_data && base_data.arena_type === type);
  }

  updateArenaBasedata(base: gamedef.ArenaBaseData) {
    const held = this.getArenaDataByType(base.arena_type);
    if (held) held.base_data = structuredClone(base);
    else this.data.push(cmsg.CNotifyUserData_ArenaData.create({ base_data: base }));
    GameCore.emit(GameCore.ARENA_DATA);
  }

  /** Each offer is sent once, so it is kept whether a screen shows it or not. */
  updateOffer({ arena_type, select_type, datas }: cmsg.CNotifyArenaSelectData) {
    const run = this.getArenaDataByType(arena_type);
    if (!run) return;
    const isHero = select_type === cmsg.CNotifyArenaSelectData_SelectType.HERO;
    run.wait_select_hero = isHero ? gamedef.ArenaWaitSelHero.create({ hero_ids: datas }) : undefined;
    run.wait_select_build_card = isHero ? undefined : gamedef.ArenaWaitSelBuildCard.create({ card_ids: datas });
  }

  getArenaStatu(modeId: number): gamedef.ArenaStatus {
    const run = this.getArenaDataByType(ModeDataMgr.getModeByid(modeId)?.ArenaType);
    return run?.base_data?.status ?? ArenaStatus.ARENA_STATUS_NONE;
  }
  canReward(type: gameconf.GameArenaType): boolean {
    return this.getArenaDataByType(type)?.base_data?.status === ArenaStatus.ARENA_STATUS_END;
  }
  /** Whether a run is under way, or over but not yet rewarded. */
  isjoin(modeId: number): boolean {
    const status = this.getArenaStatu(modeId);
    return ArenaStatus.ARENA_STATUS_NONE < status && status < ArenaStatus.ARENA_STATUS_REWARD;
  }
}
