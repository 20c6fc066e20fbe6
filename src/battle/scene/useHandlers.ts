/*
 * Turns the server's news of a used card, a used spell or a card's effect into lines between
 * heroes, animations, sounds and text. For a card and a spell alike the targets become ids first,
 * then the lines and the animation start, and the text goes last to the action info and the battle
 * log. A card must pass through updateGameCards before anything else reads it. The handlers cope
 * with roles who have no hero card on the table by leaving out what would be drawn there.
 */
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { LINE_SECONDS } from '../effects/projectiles.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import { pauseMessages } from '../model/holdMessages.ts';
import type { RoleData } from '../model/roleData.ts';
import type { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { type BattleStage, listen, nameOf, placeOf, roleOf, spellOf, targetIdsOf } from './battleStage.ts';
import { playSpellAnimate } from './spellAnimate.ts';
import { updateGameCards } from './zones.ts';

const { ClientAnimationType } = gameconf;

/**
 * Stands in for the gender in a dub's name when the hero has no card row.
 */
const FEMALE = 2;

/** A role says what card it plays. */
export function playCardDub({ hero_id }: RoleData, spellId: number) {
  // Spell 12 said by a hero of Gender 1 plays card_12_1; without a row for the hero it plays
  // card_12_2.
  AudioMgr.inst.playDub(`card_${spellId}_${HeroDataMgr.getHeroCard(hero_id)?.Gender ?? FEMALE}`);
}

/** For a card whose spell has no words of its own. */
function plainUseText(source: RoleData, card: Card, [targetId]: readonly number[]): string {
  // Only the first target can be named; further ones are left out of the text.
  const [who, what] = [source.heroNameDesc, CardDataMgr.getCardRichText(card)];
  if (card.isEquip) return StringUtils.Format(words_ch.recordUseEquip, who, what);
  // No target is named when there is none, when the user is the first target, or when the spell
  // strikes an area.
  if (!targetId || targetId === source.id || card.spell?.isAoe)
    return StringUtils.Format(words_ch.recordUseCard, who, what);
  return StringUtils.Format(words_ch.recordUseCardTarget, who, nameOf(targetId), what);
}

/** Shows and tells who uses which card or spell on whom. */
export class UseHandlers {
  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYUSECARD]: this.onNotifyUseCard,
      [ProtoBufId.LOGICMSG_CNOTIFYUSESPELL]: this.onNotifyUseSpell,
      [ProtoBufId.LOGICMSG_CNOTIFYCARDEFFECTRESOLVESTEP]: this.onCardEffectResolve,
    });
  }

  private onNotifyUseCard(use: logicmsg.CNotifyUseCard) {
    const { animateMgr, battleInfo } = this.stage;
    BattleMgr.lastUseCard = use;
    // All cards of the message are brought up to date, but only the first is shown and told. An
    // empty list leaves card undefined and ends the handler below, after lastUseCard has been set.
    const [card] = updateGameCards(use.cards);
    const source = roleOf(use.src_role_id);
    if (!card || !source) return;
    const targetIds = targetIdsOf(use.targets);
    if (card.category === gameconf.CardCategoryType.CCATTBuild && source.heroCardNode)
      animateMgr.playBuildCard(source.heroCardNode, card.type, card.name);
    this.playDirectLine(source, targetIds);
    playSpellAnimate(this.stage, ClientAnimationType.CATUseCard, source.id, targetIds, { cardId: card.id });

    // Equipment counts as having no spell here: it gets the plain text, and no handleUseCard runs
    // for it.
    const spell = card.isEquip ? undefined : card.spell;
    // With || an empty prompt falls back to the plain text too, not just a missing one.
    const text = spell?.getPromptCardUsed(use) || plainUseText(source, card, targetIds);
    spell?.handleUseCard(use);
    if (card.isEquip) AudioMgr.inst.playUIEffect('ui_equip');
    playCardDub(source, card.spellId);
    GameCore.addActionInfo(text);
    battleInfo?.addRecordUseCard(source.id, use.targets, text);
  }

  private onNotifyUseSpell(use: logicmsg.CNotifyUseSpell) {
    const { src_role_id, spell_id } = use;
    const source = roleOf(src_role_id);
    // A spell whose user is not among the roles is created from its id, as the steps below need a
    // spell for the animation and the text.
    const spell = source ? spellOf(source, spell_id) : SpellMaps.createSpell(spell_id, src_role_id);
    const targetIds = targetIdsOf(use.targets);
    source?.playSpell(spell_id);
    this.playDirectLine(source, targetIds);
    // Where the line is all there is to see, it arrives before it hurts.
    const isLineAlone = !spell.getAnimationParam(ClientAnimationType.CATUseSpell);
    // No line is drawn from a hero to himself, so a spell that targets only its user pauses
    // nothing.
    if (isLineAlone && targetIds.some((id) => id !== src_role_id)) pauseMessages(this.stage.scene, LINE_SECONDS);
    playSpellAnimate(this.stage, ClientAnimationType.CATUseSpell, src_role_id, targetIds, { spell });

    if (source && spell.usedDub) AudioMgr.inst.playDub(spell.usedDub);
    // A spell that the hero has himself is shown on his card, even if it also counts as equipment;
    // the slot is tried only after that.
    if (source?.hasHeroSpell(spell_id)) this.showHeroSpell(source, spell);
    else if (source && spell.isEquip) this.showEquipSpell(source, spell);

    const text = spell.getPromptSpellUsed(use);
    // By now sound and animation have started; a spell without a text merely stays out of the
    // action info and the log.
    if (!text) return;
    GameCore.addActionInfo(text);
    this.stage.battleInfo?.addRecordSpell(src_role_id, use.targets, text);
  }

  private showHeroSpell({ heroCardNode }: RoleData, spell: Spell) {
    const { scene, animateMgr } = this.stage;
    if (scene.spiritNode && SpellDataMgr.isSpiritSpell(spell.id)) animateMgr.playSpiritSpell(scene.spiritNode);
    if (heroCardNode) animateMgr.playSpell(heroCardNode, spell);
  }

  private showEquipSpell(source: RoleData, spell: Spell) {
    const slot = source.equipArea?.getEquipNodeBySpellId(spell.id);
    const card = BattleMgr.getGamecardById(spell.cardId);
    // The quality comes from the build card's row, found through the card that gave the spell. If
    // the card, its row or the slot is missing, nothing plays.
    const row = card && CardDataMgr.GetBuildCardByTmplId(card.tmplId);
    if (slot && row) this.stage.animateMgr.playEquipSpell(placeOf(slot), row.Quality, spell.id, source.isSelf);
  }

  private onCardEffectResolve({ step, src_role_id, spell_id, targets, cards }: logicmsg.CNotifyCardEffectResolveStep) {
    const source = roleOf(src_role_id);
    // Other steps of the same card pass without a picture, as does an effect with no known source
    // or no targets.
    if (step !== logicmsg.CNotifyCardEffectResolveStep_Step.EFFECT || !source || !targets.length) return;
    playSpellAnimate(this.stage, ClientAnimationType.CATCardEffect, source.id, targetIdsOf(targets), {
      spell: spellOf(source, spell_id),
      cardId: cards[0]?.id,
    });
  }

  private playDirectLine(source: RoleData | undefined, targetIds: readonly number[]) {
    const from = source?.heroCardNode;
    for (const id of targetIds) {
      const to = roleOf(id)?.heroCardNode;
      // Either hero card may be missing, and a hero who targets himself gets no line.
      if (from && to && to !== from) this.stage.animateMgr.playDirectLine(placeOf(from), placeOf(to));
    }
  }
}
