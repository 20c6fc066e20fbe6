// The question whether an optional spell shall happen.
import { logicmsg } from '#proto';
import { refuse } from '../feature.ts';
import type { Asker } from './asks.ts';
import { possibleTargets, rolesNamed } from './checks.ts';
import { REFUSED, roleFilterOf } from './conf.ts';
import { turnFaceUp } from './faceDown.ts';
import { ask, type Flow, isCancel } from './questions.ts';
import { useSpell } from './requests.ts';
import { isKnownAlly } from './sides.ts';
import type { Role } from './state.ts';

/** Gives the roles chosen for it, who are of the holder's side. */
export function* askTrigger(asker: Asker): Flow<Role[] | undefined> {
  const { battle, self, spellId } = asker;
  if (!self.preparedSpellIds.has(spellId)) return yield* offerSpell(asker);
  // Who turns face up without the spell is asked again, as one who lies face up.
  const answer = yield* offerSpell(asker, 'faceUp' as const);
  if (answer) yield* turnFaceUp(battle, self);
  return answer === 'faceUp' ? yield* offerSpell(asker) : answer;
}

/** `ifFaceUp` is what comes of the button that turns a hero face up, if he has that choice. */
function offerSpell<Other = never>(
  { battle, self, spellId }: Asker,
  ifFaceUp?: Other,
): Flow<Role[] | Other | undefined> {
  const mark = ifFaceUp ? logicmsg.CNotifyTriggerSpell_Mark.FACE_DOWN : 0;
  const hasTargets = !!roleFilterOf(spellId).targetCntMin;
  const targets = hasTargets
    ? possibleTargets(battle, self, spellId).filter((role) => isKnownAlly(battle, self, role))
    : [];
  return ask<Role[] | Other | undefined>(battle, self, {
    say: (wait_time, receiver) => ({
      name: 'CNotifyTriggerSpell',
      fields: {
        wait_role_id: self.id,
        wait_time,
        // His allies would tell the others his side.
        datas: [
          {
            role_id: self.id,
            spell_id: spellId,
            mark,
            targetIds: receiver === self ? targets.map((role) => role.id) : [],
          },
        ],
      },
    }),
    read: (move) => {
      if (isCancel(move)) return;
      if (ifFaceUp && move.name === 'CReqFaceUpHero') return ifFaceUp;
      if (move.name !== 'CReqUseSpell' && move.name !== 'CReqChooseTriggerSpell') return refuse(REFUSED.wrongPhase);
      if (move.fields.spell_id !== spellId) refuse(REFUSED.spellNotUsable);
      if (move.name === 'CReqUseSpell' && move.fields.cardIds.length) refuse(REFUSED.cardCount);
      return rolesNamed(
        move.name === 'CReqUseSpell' ? move.fields.targets.map((one) => one.target_id) : [],
        targets,
        spellId,
      );
    },
    silent: () => undefined,
    robot: () => useSpell(self, spellId, [], targets),
  });
}
