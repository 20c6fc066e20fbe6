/*
 * Shows one boss at a time: portrait, name, deck and spells. Both sources, the role at the table
 * and the hero tables, are first brought into the same Boss shape, so updateView need not know
 * which one it draws. With a role the window shows that boss alone; without one, the pager holds
 * the boss ids and its pageChanged event leads through showPage to updateView.
 */
import { Label, Node, type RichText } from '#engine';
import { gameconf } from '#proto';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { rowPitch } from '#src/battle/views/cards/rowSlots.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { PageBossComp } from './pageBossComp.ts';

/** Without the row of heads. */
const LOWER = 640;
const BOSS_GROUP = 1;
const ROW_WIDTH = 1120;
const CARD = { width: 154, scale: 0.8 };
const COUNT = { y: -128, size: 32, outline: 1.2 };

type Boss = {
  heroId: number;
  name: string;
  /** How many cards of each template his deck has, in the order of the deck. */
  cards: Map<number, number>;
  spells: { name: string; desc: string }[];
};

/** What the client knows of the boss at the table; nothing before his deck is known. */
function bossAtTable(role: RoleData): Boss | undefined {
  const deck = role.getCardsByZoneType(gameconf.CardZoneType.CZTBuild);
  // An empty deck means that nothing is known yet, and the window then stays blank instead of
  // naming the boss.
  if (!deck.length) return undefined;
  const cards = new Map<number, number>();
  // Templates 7, 8, 7, 7 become 7 with 3 and 8 with 1. A Map keeps the place of the first
  // insertion, so raising a count does not move its kind.
  for (const { tmplId } of deck) cards.set(tmplId, (cards.get(tmplId) ?? 0) + 1);
  const spells = role.spells.map(({ spellName, desc }) => ({ name: spellName, desc: desc ?? '' }));
  return { heroId: role.hero_id, name: role.heroName, cards, spells };
}

/** With his hidden spells. */
function bossInTable(heroId: number): Boss | undefined {
  const hero = HeroDataMgr.getHeroCard(heroId);
  if (!hero) return undefined;
  const counts = (hero.BuildCards ?? []).map(
    ({ CardId, Count }) => [CardDataMgr.getCardTmplIdBy(CardId), Count] as const,
  );
  // A spell without table data still gets an entry, with empty texts.
  const spells = (hero.SpellIds ?? []).map((id) => ({
    name: SpellDataMgr.getSpellData(id)?.Name ?? '',
    desc: SpellDataMgr.getSpellPromptData(id)?.Desc ?? '',
  }));
  return { heroId, name: hero.Name, cards: new Map(counts), spells };
}

/** A boss with his cards and spells: the one at the table, or without a role all of them, page by page. */
export class BossInfoWin extends BaseWindow {
  panel!: Node;
  bossImg!: RuntimeImg;
  nameLabel!: Label;
  cardRow!: Node;
  spellText!: RichText;
  /** Heads and arrows. */
  paging!: Node;
  arrows: Node[] = [];
  pages!: PageBossComp;

  override isBlur = true;

  override show(role?: RoleData) {
    AudioMgr.inst.playUIOpen();
    this.paging.active = !role;
    if (role) {
      this.panel.height = LOWER;
      return this.updateView(bossAtTable(role));
    }
    // An unknown group gives an empty list; the arrows show only from two bosses on.
    const ids = ModeDataMgr.bossIdGroup.get(BOSS_GROUP) ?? [];
    for (const arrow of this.arrows) arrow.active = ids.length > 1;
    // showPage looks the boss up in this list by page index, so the ids must be in place before
    // any page is shown.
    this.pages.mData = ids;
    this.pages.node.on('pageChanged', this.showPage, this);
    this.pages.max = ids.length;
    this.showPage(this.pages.currentIndex);
  }

  onNextClick() {
    this.pages.next();
  }
  onPreClick() {
    this.pages.prev();
  }
  private showPage(index: number) {
    this.updateView(bossInTable(this.pages.mData[index]));
  }

  private updateView(boss: Boss | undefined) {
    // For an unknown boss the views keep what they had.
    if (!boss) return;
    this.bossImg.loadTipsSkinById(boss.heroId, true);
    this.nameLabel.text = boss.name;
    this.layCards(boss.cards);
    const lines = boss.spells.map(({ name, desc }) => StringUtils.Format(words_ch.heroinfo_spell_desc, name, desc));
    this.spellText.text = lines.join('<br/>').trimEnd();
  }

  /** They overlap only where they would leave the row. */
  private layCards(cards: ReadonlyMap<number, number>) {
    // Walks a copy, because destroying a view can change the list of children on the way.
    for (const view of [...this.cardRow.children]) view.destroy();
    const width = CARD.width * CARD.scale;
    // A card is 154 * 0.8 = 123.2 wide. Two kinds lie 123.2 apart, side by side; twelve would need
    // 1478.4, so their pitch shrinks to (1120 - 123.2) / 11, about 90.6.
    const pitch = rowPitch(cards.size, width, ROW_WIDTH);
    for (const [i, [templateId, count]] of [...cards].entries()) {
      const view = ViewUtil.createBuildcard()?.component(BuildCardComp);
      if (!view) continue;
      view.showOwnstatu = false;
      view.templateId = templateId;
      view.setScale(CARD.scale);
      // The position is the middle of the card, so the first one stands half a width in. The shift
      // also drops the fraction: 61, not 61.6.
      view.node.setPosition((width >> 1) + pitch * i, 0);
      if (GameCore.isNative) view.node.on('touchEnd', () => view.showCardInfoWin(), view);
      // A single card carries no number; three of a kind get x3.
      if (count > 1) addCount(view.node, count);
      this.cardRow.addChild(view.node);
    }
  }
}

function addCount(card: Node, count: number) {
  const node = new Node('count');
  const { y, size, outline } = COUNT;
  Object.assign(node.addComponent(Label), { text: `x${count}`, size, outline });
  node.y = y;
  card.addChild(node);
}
