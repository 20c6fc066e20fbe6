// A battle of a run: what it takes along, and what it leaves behind.
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { asOwned } from '../battle/hosting/heroOffer.ts';
import { seatWithRobots } from '../battle/hosting/wayIn.ts';
import type { HeroChoice } from '../battle/match.ts';
import { refuse } from '../feature.ts';
import { checkAdmission, modeOf } from '../gathering/admission.ts';
import type { World } from '../world.ts';
import { finishEvent } from './events.ts';
import { heroRow } from './party.ts';
import { eventRow, globals, type Run } from './run.ts';

const { CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL } = gamedef.OGExpelCardDeckType;
const { GRTWin } = gameconf.GameResultType;

const HEROES_DEAD = 11104;

type Stage = gamedef.OGExpelMapStageInfo;

/** Opens the table of a battle that its event has opened. */
export function startBattle(world: World, account: Account, run: Run, stage: Stage, eventId: number) {
  const mode = modeOf(globals().GameModeId);
  checkAdmission(account, mode);
  const heroes = fighters(account, run);
  if (!heroes.length) refuse(HEROES_DEAD);
  const spirit = account.data.hero_spirits.find(({ id }) => id === run.active_info.hero_spirit?.spirit_id);
  seatWithRobots(world, account, mode.ModeId, {
    stage: eventRow(eventId)?.BattleId,
    spirit: spirit?.hero_spirit_id,
    spiritLevel: spirit?.level,
    run: {
      stageId: stage.stage_id,
      heroes,
      ended(result, heroId, hitPoints) {
        wearOff(account, run, heroId);
        if (heroId) setHitPoints(account, run, heroId, hitPoints);
        if (result === GRTWin) finishEvent(world, account, run, stage, eventId);
      },
    },
  });
}

/** The living heroes as they are now, each with both his decks. */
function fighters(account: Account, run: Run): HeroChoice[] {
  return run.active_info.heroes.flatMap(({ base_data, decks }) => {
    if (!base_data || base_data.hp <= 0) return [];
    const { hero_id: heroId, hp, strength, intellect, speed } = base_data;
    const deck = [CARD_DECK_TYPE_NORMAL, CARD_DECK_TYPE_WAR].flatMap((kind) => decks[kind]?.card_ids ?? []);
    const taken = account.potions.filter(
      (one) => one.mapId === run.base_data.map_id && [0, heroId].includes(one.heroId),
    );
    return {
      ...asOwned(account, heroId, deck),
      hp,
      stats: { strength, intellect, speed },
      spellIds: [...run.active_info.spell.map((one) => one.spell_id), ...taken.map((one) => one.spellId)],
    };
  });
}

/** Counts the use of the land's buff, which ends with its last, and forgets the potions that the hero had taken. */
function wearOff(account: Account, { base_data: { map_id }, active_info }: Run, heroId: number | undefined) {
  const delete_spell_ids = active_info.spell.map((spell) => spell.spell_id);
  for (const spell of active_info.spell) spell.used_times++;
  active_info.spell = active_info.spell.filter((spell) => spell.used_times < spell.max_used_times);
  const { spell: spells } = active_info;
  if (delete_spell_ids.length) account.session?.send('CNotifyOGExpelUpdateSpell', { map_id, delete_spell_ids, spells });
  account.potions = account.potions.filter((one) => one.mapId !== map_id || ![0, heroId].includes(one.heroId));
}

/** What a battle has lent him beyond his own is gone with it. */
function setHitPoints({ session }: Account, run: Run, heroId: number, hitPoints: number) {
  const data = run.active_info.heroes.find(({ base_data }) => base_data?.hero_id === heroId)?.base_data;
  if (!data) return;
  data.hp = Math.max(0, Math.min(hitPoints, heroRow(heroId)?.Hp ?? 0));
  session?.send('CNotifyOGExpelUpdateHeroBaseInfo', { map_id: run.base_data.map_id, data });
}
