/*
 * Adds the parts of the hero window that depend on the table's mode. One call to updateViewByMode
 * decides everything: a boss battle brings the bosses and a passing prompt about the faction,
 * another mode opens the figure area, and the tutorial may add a hint at the list. The tutorial is
 * checked separately, so its hint can join either of the others.
 */
import { Component, type Node, type RichText, tween } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { LocalDataMgr } from '#src/data/localDataMgr.ts';
import { GuidePromptKind } from '#src/data/player/guidePromptKind.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { words_ch } from '#src/shell/words.ts';
import { FocusType, GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { BossItemComp } from '#src/ui/heroes/bossItemComp.ts';
import { FORCES } from '#src/ui/heroes/forceFilter.ts';
import type { SelectHeroInfo } from './selectHeroInfo.ts';

/**
 * The prompt is on screen for 1.8 seconds in all: 0.5 fading in, 1 standing and 0.3 fading out.
 */
const PROMPT_SECONDS = { coming: 0.5, staying: 1, going: 0.3 };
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
  /** For the kings' figures. */
  figureArea!: Node;
  badge!: SelectHeroInfo;
  promptNode!: Node;
  prompt!: RichText;
  factionHint!: GuidePromptComp;
  /** What the tutorial's hint frames. */
  listNode!: Node;

  /**
   * The first hero offered stands for the faction: his Force sets the badge's hint and the name in
   * the prompt. Without him the force is looked up for hero id 0.
   */
  updateViewByMode(firstHeroId: number | undefined) {
    if (TableDataMgr.isBattleBoss) {
      this.showBosses(TableDataMgr.instance.tableInfo?.boss_list ?? []);
      this.showFaction(HeroDataMgr.getHeroCard(firstHeroId ?? 0)?.Force);
    } else if (TableDataMgr.isZSZB) {
      this.figureArea.active = true;
      notBuilt('pickFigures');
    }
    if (TableDataMgr.isGuideMode) this.hintAtList();
  }

  private showBosses(bossIds: readonly number[]) {
    // With no bosses to show, the force toggles stay visible; otherwise the boss row replaces
    // them.
    if (!bossIds.length) return;
    this.forceNode.active = false;
    this.bossArea.active = true;
    for (const id of bossIds) {
      const boss = ViewUtil.createPrefabNode('prefabs/game/bossItem')?.component(BossItemComp);
      // A boss whose node can't be made is left out, and the rest are still shown.
      if (!boss) continue;
      this.bossRow.addChild(boss.node);
      boss.bossId = id;
    }
  }

  private showFaction(force: number | undefined) {
    this.badge.node.active = true;
    this.factionHint.force = force;
    // Finds the force among the known ones, so that only a listed force builds a key into the
    // words: force 2, if listed, reads forcename_2. For an unknown force the name stays empty and
    // the prompt still appears.
    const known = FORCES.find((one) => one === force);
    const name = known ? words_ch[`forcename_${known}`] : '';
    this.prompt.text = StringUtils.Format(words_ch.battleboss_selecthero_prompt, name, BattleMgr.selfRole?.seat ?? '');
    // The node must be active and fully transparent before the tween starts, or the prompt would
    // not fade in from nothing. It ends transparent but still active.
    Object.assign(this.promptNode, { active: true, opacity: 0 });
    tween(this.promptNode)
      .to(PROMPT_SECONDS.coming, { opacity: 255 })
      .delay(PROMPT_SECONDS.staying)
      .to(PROMPT_SECONDS.going, { opacity: 0 })
      .start();
  }

  private hintAtList() {
    // A stored value means there is no hint, and the prompt id isn't touched either.
    if (LocalDataMgr.getStorageValue(LocalDataMgr.GuidePrompt_SelectHero_1v1)) return;
    const { guideData } = UserDataMgr.instance;
    // Must come before guidePromptId is read below, as the hint takes its pid from there.
    guideData.updatePromptId(GuidePromptKind.GP_SELECTHERO_1V1);
    Object.assign(this.listNode.addComponent(GuidePromptComp), LIST_HINT, { pid: guideData.guidePromptId });
  }
}
