/*
 * Adds to the hero window what the current mode calls for: bosses and an announcement in a battle
 * of factions, figures and kings under isZSZB, and a hint on the list in guide mode. The window
 * calls updateViewByMode once its offer is known, and that picks the branches. Afterwards update
 * watches whether the scene is explaining something, and hides or restarts the announcement
 * accordingly. The two flags carry this: isAnnouncing lasts until one showing has run to its end,
 * isCovered remembers the state of the last frame.
 */
import { Component, type Node, type RichText, stopTweensOf, tween } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { FORCES } from '#src/data/config/forces.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { GuidePromptKind } from '#src/data/player/guidePromptKind.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType, FigureZSZB } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { FocusType, GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { BossItemComp } from '#src/ui/heroes/bossItemComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { FigureInfoItem } from './figureInfoItem.ts';
import type { HeroPanel } from './heroPanel.ts';
import { MyFigureComp } from './myFigureComp.ts';
import type { SelectHeroInfo } from './selectHeroInfo.ts';

const PROMPT_SECONDS = { coming: 0.5, staying: 1, going: 0.3 };
/** Hangs over the chosen hero. */
const OWN_FIGURE = { x: -450, y: 370 };
const HERO_BELOW_IT = { y: 45, scaleX: 0.6, scaleY: 0.6 };
const LIST_HINT = {
  isFinished: true,
  arrowDirection: DirectorType.right,
  offsetx: 200,
  focusType: FocusType.rect,
  activeByLogic: true,
};

/** What the hero window shows in some modes only. All of it but the force toggles is hidden at first. */
export class PickModeView extends Component {
  forceNode!: Node;
  bossArea!: Node;
  bossRow!: Node;
  /** Holds the player's own figure, and the row of kings. */
  figureArea!: Node;
  kingRow!: Node;
  heroPanel!: HeroPanel;
  badge!: SelectHeroInfo;
  promptNode!: Node;
  prompt!: RichText;
  factionHint!: GuidePromptComp;
  /** What the tutorial's hint frames. */
  listNode!: Node;

  /** The faction's announcement has yet to be seen. */
  private isAnnouncing = false;
  /** Under a hint nobody could read it. */
  private isCovered = false;

  override update() {
    const isCovered = !!GameCore.currentScene?.isExplaining;
    // Only a change matters. Without this return the announcement would be restarted in each frame
    // and never get beyond its first moments.
    if (isCovered === this.isCovered) return;
    this.isCovered = isCovered;
    if (this.isAnnouncing) this.announce();
  }

  updateViewByMode(firstHeroId: number | undefined) {
    if (TableDataMgr.isBattleBoss) {
      this.showBosses(TableDataMgr.instance.tableInfo?.boss_list ?? []);
      // The faction is read from the first hero on offer, whose force stands for that of the
      // player.
      this.showFaction(HeroDataMgr.getHeroCard(firstHeroId ?? 0)?.Force);
    } else if (TableDataMgr.isZSZB) this.showFigures();
    // Not part of the chain above: a guide mode may also have bosses or figures.
    if (TableDataMgr.isGuideMode) this.hintAtList();
  }

  private showBosses(bossIds: readonly number[]) {
    // Without bosses the force toggles stay as they are and the boss area stays hidden.
    if (!bossIds.length) return;
    this.forceNode.active = false;
    this.bossArea.active = true;
    for (const id of bossIds) {
      const boss = ViewUtil.createPrefabNode('prefabs/game/bossItem')?.component(BossItemComp);
      if (!boss) continue;
      this.bossRow.addChild(boss.node);
      boss.bossId = id;
    }
  }

  private showFigures() {
    this.figureArea.active = true;
    Object.assign(this.heroPanel.heroImg.node, HERO_BELOW_IT);
    const own = ViewUtil.createPrefabNode('prefabs/win/battle/myFigureView')?.component(MyFigureComp);
    if (own) {
      own.node.setPosition(OWN_FIGURE.x, OWN_FIGURE.y);
      this.figureArea.addChild(own.node);
      own.scheduleOnce(() => own.updateView());
    }
    for (const figure of [FigureZSZB.ShenWang, FigureZSZB.MoWang]) {
      // The player's own figure already hangs over the hero. One who is ShenWang sees just MoWang
      // in the row, and one who is neither sees both.
      if (figure === BattleMgr.selfRole?.figure) continue;
      const king = ViewUtil.createPrefabNode('prefabs/win/battle/figureInfoItem')?.component(FigureInfoItem);
      if (!king) continue;
      this.kingRow.addChild(king.node);
      king.figure = figure;
    }
  }

  private showFaction(force: number | undefined) {
    this.badge.node.active = true;
    this.factionHint.force = force;
    // The key in words_ch is built from a force found in FORCES. Any other value, undefined
    // included, gives an empty name instead of a missing text.
    const known = FORCES.find((one) => one === force);
    const name = known ? words_ch[`forcename_${known}`] : '';
    this.prompt.text = StringUtils.Format(words_ch.battleboss_selecthero_prompt, name, BattleMgr.selfRole?.seat ?? '');
    this.isAnnouncing = true;
    this.announce();
  }
  private announce() {
    const { promptNode } = this;
    // An earlier run has to stop first, or it would go on changing the opacity beside the new one
    // and could clear isAnnouncing too soon.
    stopTweensOf(promptNode);
    Object.assign(promptNode, { active: !this.isCovered, opacity: 0 });
    // While covered the prompt stays inactive and isAnnouncing stays true, so that update starts
    // it from the beginning once the cover is gone.
    if (this.isCovered) return;
    tween(promptNode)
      .to(PROMPT_SECONDS.coming, { opacity: 255 })
      .delay(PROMPT_SECONDS.staying)
      .to(PROMPT_SECONDS.going, { opacity: 0 })
      .call(() => {
        // Reached after 0.5 + 1 + 0.3 = 1.8 seconds without interruption. A run that is covered
        // after one second never gets here, and is shown again in full.
        this.isAnnouncing = false;
      })
      .start();
  }

  private hintAtList() {
    // Once a value is stored under this key, the hint isn't added again.
    if (LocalDataMgr.getStorageValue(LocalDataMgr.GuidePrompt_SelectHero_1v1)) return;
    const { guideData } = UserDataMgr.instance;
    guideData.updatePromptId(GuidePromptKind.GP_SELECTHERO_1V1);
    // The pid is read after updatePromptId has run on the same guideData, so the two steps must
    // keep their order.
    Object.assign(this.listNode.addComponent(GuidePromptComp), LIST_HINT, { pid: guideData.guidePromptId });
  }
}
