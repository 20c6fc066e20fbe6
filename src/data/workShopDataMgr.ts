import { client, cmsg, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType, type WorkShopSpellType } from '#src/shell/gameEnum.ts';

type Design = gamedef.UserWorkshopHeroDesignInfo;

export type LocalSpell = {
  name: string;
  intro: string;
  client_spell_type: WorkShopSpellType;
  ecaData: client.WorkShopECAData;
};
/** A design as the editor changes it, its spells decoded. */
export type LocalDesign = { hero_base_data: gamedef.WorkshopHeroBaseData; spells: LocalSpell[] };

/** The player's workshop: scores, designs and votes. */
export class WorkShopDataMgr {
  private static single: WorkShopDataMgr | undefined;
  static get instance(): WorkShopDataMgr {
    WorkShopDataMgr.single ??= new WorkShopDataMgr();
    return WorkShopDataMgr.single;
  }

  /** The last step of the workshop's data that has come; its load goes on from there. */
  lastReqDataType = cmsg.CReqWorkshopUserData_DataType.DATA_TYPE_NONE;

  private base: gamedef.UserWorkshopBaseInfo | undefined;
  private designs: Design[] = [];
  private readonly localDesigns = new Map<number, LocalDesign>();
  private readonly votes = new Map<number, gamedef.UserWorkshopVoteHeroInfo>();

  /** Asks for the scores, which the banner shows before the workshop was ever opened. */
  initData() {
    WebSocketMgr.instance.ReqWorkShopUserData();
  }

  /** Local designs stay: a reconnect must not undo the work in the editor. */
  clear() {
    this.base = undefined;
    this.designs = [];
    this.votes.clear();
    this.lastReqDataType = cmsg.CReqWorkshopUserData_DataType.DATA_TYPE_NONE;
  }

  get baseInfo(): gamedef.UserWorkshopBaseInfo | undefined {
    return this.base;
  }
  set baseInfo(info: gamedef.UserWorkshopBaseInfo | undefined) {
    this.base = structuredClone(info);
    GameCore.emitBannerItem(BannerItemType.workshopScoreDesign);
    GameCore.emitBannerItem(BannerItemType.workshopScoreVip);
  }

  /** Adds votes of the player, or replaces those on the same designs. */
  set voteInfo(votes: readonly gamedef.UserWorkshopVoteHeroInfo[]) {
    for (const vote of votes) this.votes.set(vote.design_id, { ...vote });
  }

  getMyVoteScore(designId: number): number {
    return this.votes.get(designId)?.vote_score ?? 0;
  }

  /** The designs as the server holds them; they overwrite the local ones, hero by hero and spell by spell. */
  set heroDesign(designs: readonly Design[]) {
    this.designs = structuredClone([...designs]);
    for (const { hero_base_data, spells } of designs) {
      if (!hero_base_data) continue;
      const local = this.getDesignHeroData(hero_base_data.hero_id);
      Object.assign(local.hero_base_data, hero_base_data);
      for (const [i, { name, intro, client_spell_type, eca_data }] of spells.entries()) {
        const ecaData = eca_data ? client.WorkShopECAData.decode(eca_data) : local.spells[i]?.ecaData;
        local.spells[i] = { name, intro, client_spell_type, ecaData: ecaData ?? client.WorkShopECAData.create() };
      }
    }
  }

  /** Being designed, too, for a hero without a design. */
  getDesignHeroStatu(heroId: number): gamedef.UserWorkshopHeroDesignInfo_Status {
    return this.designs.find(isOf(heroId))?.status ?? gamedef.UserWorkshopHeroDesignInfo_Status.STATUS_DESIGN;
  }

  /** The hero's design becomes what the local one is now, with that status. */
  updateHeroDesignStatu(heroId: number, status: gamedef.UserWorkshopHeroDesignInfo_Status) {
    const others = this.designs.filter((design) => !isOf(heroId)(design));
    this.designs = [...others, { ...this.getPbDesignData(heroId), status }];
  }

  /** The local design of a hero, made empty on its first use. */
  getDesignHeroData(hero_id: number): LocalDesign {
    const design = this.localDesigns.get(hero_id) ?? {
      hero_base_data: gamedef.WorkshopHeroBaseData.create({ hero_id }),
      spells: [],
    };
    this.localDesigns.set(hero_id, design);
    return design;
  }

  /** The local design of a hero as the server takes it. */
  getPbDesignData(heroId: number): Design {
    const { hero_base_data, spells } = this.getDesignHeroData(heroId);
    return gamedef.UserWorkshopHeroDesignInfo.create({
      hero_base_data,
      spells: spells.map(({ ecaData, ...spell }) => ({
        ...spell,
        eca_data: client.WorkShopECAData.encode(ecaData).finish(),
      })),
    });
  }
}

const isOf = (heroId: number) => (design: Design) => design.hero_base_data?.hero_id === heroId;
