/*
 * Shows a tip for three sorts of value: a battle's card, a spell, or a card's row from the config.
 * `contentOf` first brings each into the same `Content`, so that `show` fills the labels and
 * pictures in one way. Only spells can add the two lines about activation and revealing. The
 * layout comes last, when all texts are set.
 */
import { assets, type Label, Layout, type RichText, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { Card } from '#src/battle/model/card.ts';
import { Spell } from '#src/battle/spells/spell.ts';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { CardTemplate } from '#src/data/config/sheets/cards.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipView } from '../window/tipView.ts';
import { captioned, wrapAt, writeLine } from './tipText.ts';

const { CardCategoryType, CardSuitType } = gameconf;

const WIDEST = 380;
/**
 * Decides only between the "b" and "r" pictures of a card's number.
 */
const BLACK_SUITS = [CardSuitType.CSTSpade, CardSuitType.CSTClub];
const PRE_FACE_UP_COLORS = { offer: 0x43fe9b, cancel: 0xfe4350 };

/** The pictures are named below "tips/cardtips/". */
type Content = { name: string; desc?: string; type?: string; typeIcon?: string; suit?: string; num?: string };

/**
 * A public card is told by suit and number, any other by its type's picture and what it requires.
 */
function contentOfCard(card: Card): Content {
  const { name, suit, descTmpl = '' } = card;
  const type = findWord(`cardtypeName_${card.type}`);
  if (card.category === CardCategoryType.CCATTPublic) {
    // A spade with number 7 gives `b7`, a heart `r7`. With suit 0 the spread below adds nothing,
    // so neither suit nor number is shown.
    const num = (BLACK_SUITS.includes(suit) ? 'b' : 'r') + card.num;
    return { name, type, desc: descTmpl, ...(suit && { suit: `suit_${suit}`, num }) };
  }
  // Each part ends with a space, so they are joined without a separator. A card that requires
  // nothing gets no such line, not even an empty one.
  const needs = card.requirements.map(({ StatType, Value }) => `${findWord(`attribute_${StatType}`)}${Value} `);
  const condition = needs.length ? `${captioned(words_ch.CardTips, needs.join(''))}\n` : '';
  return { name, type, desc: condition + captioned(words_ch.CardTips2, descTmpl), typeIcon: `cardtype_${card.type}` };
}

function contentOf(value: Card | Spell | CardTemplate): Content {
  if (value instanceof Card) return contentOfCard(value);
  if (value instanceof Spell) {
    const { spellName, desc, confData } = value;
    return { name: spellName, desc, type: confData && ViewUtil.getSpellTypeName(confData) };
  }
  // A config row is what remains after both class checks; its description is that of its spell.
  const desc = SpellDataMgr.getSpellPromptData(value.SpellId)?.Desc;
  return { name: value.Name, desc, type: findWord(`pub_card_type_${value.ClientFilterType}`) };
}

function paint(sprite: Sprite, name: string | undefined) {
  sprite.picture = name ? assets.get(`tips/cardtips/${name}`, 'picture') : undefined;
  // Goes by the picture rather than the name, so a name that yields no picture hides the node too.
  sprite.node.active = !!sprite.picture;
}

/** What a card or a spell does. */
export class CardTips extends TipView<Card | Spell | CardTemplate> {
  typeicon!: Sprite;
  suit!: Sprite;
  num!: Sprite;
  cardname!: Label;
  spellStatuLabel!: Label;
  preFaceUpLabel!: Label;
  desc!: RichText;
  cardType!: Label;

  /** Counts in place of the battle's round, unless it is 0. */
  specifyGameRound = 0;

  show(value: Card | Spell | CardTemplate) {
    const { name, desc, type, typeIcon, suit, num } = contentOf(value);
    paint(this.typeicon, typeIcon);
    paint(this.suit, suit);
    paint(this.num, num);
    this.cardname.text = name;
    writeLine(this.desc, desc);
    writeLine(this.cardType, type);

    // Both start hidden, because the steps below may not apply or may return early, and a line
    // from an earlier value would stay.
    this.spellStatuLabel.node.active = this.preFaceUpLabel.node.active = false;
    if (value instanceof Spell && value.isAttri) this.showActivation();
    if (value instanceof Spell && value.canPreFaceUp) this.showPreFaceUp(value);
    this.resizeContent();
  }

  resizeContent() {
    // Wrapping can change the text's height, so it comes before the layout that places the parts.
    wrapAt(this.desc, WIDEST);
    this.node.component(Layout)?.layoutNow();
  }

  private showActivation() {
    // With `specifyGameRound` 3 the round counts as 3, whatever the battle's is. The spell is
    // active from `ATTRI_SPELL_ROUND` itself on.
    const isActive = (this.specifyGameRound || BattleMgr.gameRound) >= BattleMgr.ATTRI_SPELL_ROUND;
    writeLine(this.spellStatuLabel, isActive ? words_ch.attri_spell_active : words_ch.attri_spell_notactive);
    this.spellStatuLabel.color = isActive ? GameStyles.text_green : GameStyles.text_red;
  }

  private showPreFaceUp(spell: Spell) {
    const isRevealed = BattleMgr.selfRole?.isPreFaceUp(spell.id);
    // Undefined means that there is no own role to ask; false is an answer and goes on to offer
    // revealing.
    if (isRevealed === undefined) return;
    writeLine(this.preFaceUpLabel, isRevealed ? words_ch.cancel_prefaceUp_desc : words_ch.prefaceUp_desc);
    this.preFaceUpLabel.color = isRevealed ? PRE_FACE_UP_COLORS.cancel : PRE_FACE_UP_COLORS.offer;
  }
}
