/*
 * Lists the heroes of a ladder season under tabs for the forces. A change of tab, an update of the
 * player's heroes or restored data leads to filterHero, which clears the list and builds it anew
 * from the season's free heroes and its pool. A touch on a row opens the hero's details.
 */
import type { InputEvent } from '#engine';
import { FORCES, isOfForce } from '#src/data/config/forces.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { LadderHeroItemComp2 } from './ladderHeroItemComp2.ts';

/** The heroes that a ladder season allows, owned or not. */
export class LadderHeroWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;

  override isBlur = true;
  override hideBanner = true;

  private ladderType = 0;
  private seasonId = 0;

  override show(ladderType: number, seasonId: number) {
    this.ladderType = ladderType;
    this.seasonId = seasonId;
    // Reads the tab at the time of the event, so that a refill keeps the chosen force.
    const refill = () => this.filterHero(this.tabGroup.selectedValue);
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, refill, this);
    GameCore.onDataRestored(refill, this);
    // Set before init, so that a change raised in there reaches filterHero.
    this.tabGroup.node.on('onTabChanged', this.filterHero, this);
    const forces = FORCES.map((value) => ({ label: words_ch[`forcename_${value}`], value }));
    this.tabGroup.init([{ label: words_ch.all, value: 0 }, ...forces], 0, false);
  }

  private filterHero(force: number) {
    const season = ModeDataMgr.getLadderSeasonById(this.ladderType, this.seasonId);
    // Nothing has been cleared yet, so without a season the rows stay as they are.
    if (!season) return;
    const entries = (ids: readonly number[] | undefined, isFree: boolean) =>
      (ids ?? []).filter((id) => isOfForce(id, force)).map((id) => ({ id, isFree }));
    // Free heroes come first, and both parts keep the table's order: with 8 free and 1, 2, 5 in
    // the pool the rows are 8, 1, 2, 5.
    const heroes = [...entries(season.FreeHero, true), ...entries(season.Hero, false)];
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(heroes, ({ id, isFree }) => this.addEntry(id, isFree));
  }

  private addEntry(heroId: number, isFree: boolean) {
    const entry = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderHeroItem2')?.component(LadderHeroItemComp2);
    if (!entry) return;
    // Comes before isOwn, which reads the hero's id and the free mark.
    entry.setData(heroId, isFree);
    // Free heroes count as owned, or they would turn grey.
    entry.isOwn = isFree || UserDataMgr.heroData.hasHero(heroId);
    const onTouch = (event: InputEvent) => {
      event.stop();
      WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, heroId);
    };
    entry.node.on('touchEnd', onTouch, this);
    this.ctrl.addItem(entry.node);
  }
}
