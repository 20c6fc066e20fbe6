// Chooses the effect of a card or spell, and lets the messages wait as long as it takes.
import type { Point } from '#engine';
import type { gameconf } from '#proto';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import { holdMessages } from '../model/holdMessages.ts';
import type { Spell } from '../spells/spell.ts';
import { type BattleStage, placeOf, roleOf } from './battleStage.ts';

type Cause = { spell?: Spell; cardId?: number; done?: () => void };
type Play = { stage: BattleStage; sourceId: number; targetIds: number[]; done: () => void };

const heroOf = (roleId: number) => roleOf(roleId)?.heroCardNode;

/** A known card has the say, else the spell. `done` comes at once where the tables list no effect of that type. */
export function playSpellAnimate(
  stage: BattleStage,
  type: gameconf.ClientAnimationType,
  sourceId: number,
  targetIds: number[],
  { spell, cardId = 0, done = () => {} }: Cause,
) {
  const play = { stage, sourceId, targetIds, done };
  const card = BattleMgr.getGamecardById(cardId);
  const entry = (card ?? spell)?.getAnimationParam(type);
  const seconds = (entry?.WaitTime ?? 0) / 1000;
  if (entry && card) playCard(play, card, seconds);
  else if (entry && spell) playSpell(play, spell, seconds > 0);
  else done();
}

function playCard(play: Play, card: Card, seconds: number) {
  const { stage, sourceId, targetIds, done } = play;
  const hero = heroOf(sourceId);
  const origin = placeOf(stage.stackCardArea.getCardById(card.id) ?? hero);
  const ballistic = card.spell?.ballisticAnimateType ?? 0;
  const release = ballistic || seconds ? holdMessages() : undefined;
  const end = () => {
    done();
    release?.();
  };
  shoot(play, ballistic, origin, () => {
    if (hero) stage.animateMgr.playUseCard(card.tmplId, hero, targetIds, origin);
    if (seconds) stage.scene.scheduleOnce(end, seconds);
    else end();
  });
}

function playSpell(play: Play, spell: Spell, waits: boolean) {
  const { sourceId, targetIds, done } = play;
  const ballistic = spell.ballisticAnimateType;
  const release = ballistic || waits ? holdMessages() : undefined;
  shoot(play, ballistic, placeOf(heroOf(sourceId)), () => {
    const endsHoldItself = spell.handleAnimate(sourceId, targetIds, done);
    if (!endsHoldItself) release?.();
  });
}

/** One projectile for each target. Without any, they count as landed. */
function shoot({ stage, targetIds }: Play, type: number, origin: Point, landed: () => void) {
  if (!type || !targetIds.length) return landed();
  for (const [index, id] of targetIds.entries())
    stage.animateMgr.playBallistic(
      type,
      origin,
      placeOf(heroOf(id)),
      index === targetIds.length - 1 ? landed : undefined,
    );
}
