/*
 * Gives screens one class to call for motion, screen geometry, shortcuts to other windows, marks
 * on nodes and short texts. The static fields only pass on functions of other modules, while the
 * methods below them do their work here. No state is kept between calls: what a method needs comes
 * in as arguments, from the node tree or from the configuration tables. Static members that aren't
 * declared here, such as `createPrefabNode`, are inherited from `SpareViewUtil`, and one declared
 * here under the same name hides the inherited one.
 */
import { Label, type Node, type Sprite } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import type { SpellData } from '#src/data/config/spellDataMgr.ts';
import type { OneRequest } from '#src/net/oneRequest.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { SpareViewUtil } from '#src/shell/spare/viewUtil.ts';
import * as geometry from '#src/shell/view/geometry.ts';
import * as motion from '#src/shell/view/motion.ts';
import * as notch from '#src/shell/view/notch.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';
import { NumLabel } from '../display/numLabel.ts';
import { statIconOf } from '../heroes/heroMarks.ts';
import { EmptyMark } from '../lists/emptyMark.ts';
import * as shortcuts from './shortcuts.ts';

const { HeroStatType, SpellTagType } = gameconf;

/** The small operations that screens of all kinds share. */
export class ViewUtil extends SpareViewUtil {
  /**
   * These fields are filled once, when the class is evaluated, so the modules behind them have to
   * be ready by then; a cycle of imports could break that.
   */
  static readonly fadeIn = motion.fadeIn;
  static readonly fadeOut = motion.fadeOut;
  static readonly tweenFadeInOut = motion.tweenFadeInOut;
  static readonly tweenScale = motion.tweenScale;
  static readonly tweenShake = motion.tweenShake;
  static readonly flyInBow = motion.flyInBow;
  static readonly flyFunction = motion.flyFunction;

  static readonly calculateASpaceToBSpacePos = geometry.calculateASpaceToBSpacePos;

  static readonly isNotchScreen = notch.isNotchScreen;
  static readonly convertionNotchScreen = notch.convertionNotchScreen;

  /**
   * The shortcuts call each other inside their own module, not through this class. `questLinkto`
   * thus uses the module's `makeWay` even if a subclass declares another, and calls it only after
   * the unlock check, so a locked link leaves the open windows alone.
   */
  static readonly makeWay = shortcuts.makeWay;
  static readonly questLinkto = shortcuts.questLinkto;
  static readonly showPrivateChatWin = shortcuts.showPrivateChatWin;
  static readonly showPreventAddiction = shortcuts.showPreventAddiction;
  static readonly showBlockRemoveConfirm = shortcuts.showBlockRemoveConfirm;
  static readonly showAddBlackConfirm = shortcuts.showAddBlackConfirm;
  static readonly showRemoveFriendConfirm = shortcuts.showRemoveFriendConfirm;
  static readonly showGlobInviateConfirm = shortcuts.showGlobInviateConfirm;
  static readonly showLeaveTeam = shortcuts.showLeaveTeam;
  static readonly composeHero = shortcuts.composeHero;

  // ---- nodes ----

  static addLabelOutLine(node: Node) {
    // A node without a label of its own is left as it is; labels further down aren't searched for.
    const label = node.component(Label);
    if (!label) return;
    label.outlineColor = 0x1e1e1e;
    label.outline = 1.3;
  }

  /** Puts the mark of an empty list below a node. */
  static addNoFlag(text: string, parent: Node): Node | undefined {
    // Without the prefab, or without a label in it, nothing is attached and the caller gets
    // undefined. Otherwise the mark is filled in before it joins the parent.
    const flag = ViewUtil.createPrefabNode('prefabs/common/noFlag');
    const label = flag?.componentBelow(Label);
    if (!flag || !label) return undefined;
    label.text = text;
    flag.componentBelow(LabelSizeChangeComponent)?.setFont();
    parent.addChild(flag);
    return flag;
  }

  /** The same for a list that may fill: the mark is there while it is empty, and not still asked for by `request`. */
  static markEmpty(parent: Node, isEmpty: boolean, text: string, request?: OneRequest) {
    // The mark is found again by its node name, so the root of the prefab has to be called
    // "noFlag"; under another name each call for an empty list would add one more. A list that was
    // never empty gets no mark at all.
    const flag = parent.child('noFlag') ?? (isEmpty ? ViewUtil.addNoFlag(text, parent) : undefined);
    const label = flag?.componentBelow(Label);
    if (!flag || !label) return;
    // A mark found again may still carry an earlier text. It is hidden, not removed, when the list
    // fills, so that the next empty state can reuse it.
    label.text = text;
    flag.active = isEmpty;
    flag.component(EmptyMark)?.waitFor(request);
  }

  /** Paints a hero's three attributes and marks the main one: that which is named, or else the hero's own. */
  static updateAttriView(
    hero: HeroCardConf | undefined,
    strengthIcon: Sprite,
    strength: NumLabel | undefined,
    speedIcon: Sprite,
    speed: NumLabel | undefined,
    intellectIcon: Sprite,
    intellect: NumLabel | undefined,
    mainStat = -1,
  ) {
    // The test is `>= 0` because 0 is a valid attribute. A named one settles the matter without
    // the hero: 2 marks only attribute 2, even for a hero whose own is 0. With -1 and no hero,
    // none is marked.
    const paint = (stat: number, icon: Sprite, number: NumLabel | undefined) => {
      const isMain = mainStat >= 0 ? mainStat === stat : !!hero && HeroDataMgr.isMainAttri(stat, hero);
      icon.picture = statIconOf(stat, isMain);
      if (number) number.numColor = isMain ? NumLabel.GREEN : NumLabel.WHITE;
    };
    // The order is that of the parameters, not of the enum's numbers, which run strength 0,
    // intellect 1, speed 2.
    paint(HeroStatType.HSTStrength, strengthIcon, strength);
    paint(HeroStatType.HSTSpeed, speedIcon, speed);
    paint(HeroStatType.HSTIntellect, intellectIcon, intellect);
  }

  // ---- texts ----

  /** The length of a name: what is not ASCII counts 2. */
  static countStringByte(text: string): number {
    // `length` and the pattern both work on UTF-16 units, so "a神" gives 2 + 1 = 3, and an emoji
    // made of two units counts 4. This isn't the size in UTF-8.
    return text.length + (text.match(/[\u0080-\uffff]/g)?.length ?? 0);
  }
  static getRateStr(wins: number, games: number): string {
    // Without games the division would give NaN. Otherwise one decimal is kept: 2 of 3 is "66.7%",
    // and 3 of 3 is "100.0%".
    return games > 0 ? `${((wins / games) * 100).toFixed(1)}%` : '0';
  }
  static getWarningType(needsAttention: boolean, isNew: boolean): WarningIconType {
    // Attention outranks novelty, so something that is both shows the warning.
    if (needsAttention) return WarningIconType.Warning;
    return isNew ? WarningIconType.New : WarningIconType.None;
  }
  static getDeckName(deck: Pick<gamedef.Deck, 'id' | 'name' | 'is_common'> | undefined): string {
    if (!deck) return '';
    // A common deck never shows its own name. `||` rather than `??` lets an empty name fall back
    // too: deck 3 without a name becomes the word followed by 3.
    return deck.is_common ? words_ch.common_build_name : deck.name || `${words_ch.buildcard_name}${deck.id}`;
  }
  static getSpellTypeName({ TagData }: SpellData): string {
    // The first match decides: a spell with both tags is active, one with neither is passive.
    if (TagData.has(SpellTagType.SpellTagActive)) return words_ch.spellType_active;
    return TagData.has(SpellTagType.SpellTagLimit) ? words_ch.spellType_limit : words_ch.spellType_passive;
  }
  static getCurrencyName(id: number): string | undefined {
    // The key is put together at run time, so a search for a full key won't lead here. Callers
    // have to expect undefined.
    return findWord(`currencyname_${id}`);
  }
}
