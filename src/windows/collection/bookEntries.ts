/*
 * Arranges the collection's entries for heroes, cards and skins, and fills in their progress.
 * `enter` slides each entry to the x it already has, so `place` has to come first. `updateView`
 * refreshes the counts and then the marks, which `updateWarnings` can also refresh alone.
 */
import { Component, type Node } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { slideIn } from '#src/ui/lists/entrance.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { BookEntry } from './bookEntry.ts';

/** Seconds between the entries. */
const PAUSE = 0.04;

/**
 * Counts the rows that the book shows; hidden ones would make a total that the player cannot see.
 */
const inBooks = (rows: readonly { HideInBook?: unknown }[]) => rows.filter((row) => !row.HideInBook).length;

/** The collection's first view: how far each category has come. */
export class BookEntries extends Component {
  heroes!: BookEntry;
  cards!: BookEntry;
  skins!: BookEntry;
  /** Behind them. */
  light!: Node;

  /** Only developers see the skins. */
  place() {
    const { isDebug } = GameCore;
    this.skins.node.active = isDebug;
    // Two entries stand evenly about the centre, at -350 and 350. With the skins shown, these two
    // move to -480 and 0 to make room on the right.
    this.heroes.node.x = isDebug ? -480 : -350;
    this.cards.node.x = isDebug ? 0 : 350;
  }
  /** A few frames apart, as each picture is painted when it is first seen. */
  enter() {
    ViewUtil.fadeIn(this.light, 4 * PAUSE);
    for (const [index, entry] of [this.heroes, this.cards, this.skins].entries()) {
      entry.node.opacity = 0;
      const slide = () => slideIn(entry.node, index + 1, entry.node.x, () => entry.answerMouse());
      // The slides begin after 0.04, 0.08 and 0.12 seconds, and until then an opacity of 0 keeps
      // the entries unseen.
      this.scheduleOnce(slide, (index + 1) * PAUSE);
    }
  }

  updateView() {
    const { heroData, buildCardData, skinData } = UserDataMgr;
    this.heroes.showProgress(heroData.heroCount, inBooks(HeroDataMgr.heroCards));
    this.cards.showProgress(buildCardData.buildCardCount, inBooks(CardDataMgr.BuildCards));
    this.skins.showProgress(skinData.skinCount, HeroDataMgr.skinCount);
    this.updateWarnings();
  }
  updateWarnings() {
    const { heroData, buildCardData } = UserDataMgr;
    this.heroes.showWarning(ViewUtil.getWarningType(heroData.hasHeroQuest, heroData.hasNewget));
    this.cards.showWarning(ViewUtil.getWarningType(false, buildCardData.hasNewget));
    this.skins.showWarning(WarningIconType.None);
  }
}
