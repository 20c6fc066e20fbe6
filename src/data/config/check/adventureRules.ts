/*
 * Yields a line of text for each breach it finds in the tables of the adventure and of the
 * spirits; tables in order yield nothing. The two exported generators share no state and only read
 * through `rows`, and being generators they do their work while somebody iterates them. The
 * adventure rules first follow the predecessors of maps and zones, then look at zones, stages and
 * battles, and last at the stories. The spirit rules stand apart: they reduce spell ids to skills
 * by the index of HeroSpiritDataMgr and compare those.
 */
import { gameconf } from '#proto';
import { WSQZStoryTimeType, WSQZStoryType } from '#src/shell/gameEnum.ts';
import { HeroSpiritDataMgr } from '../heroSpiritDataMgr.ts';
import { groupBy } from '../maps.ts';
import type { Rows } from './rows.ts';

/**
 * Renamed for short; the column StageType of a stage is therefore unpacked as `types`, so that it
 * doesn't hide this enum.
 */
const { HeroSpiritSpellType, OuterGodsExpelStageType: StageType } = gameconf;

/** Following the predecessors must come to an end, without leaving the land or map. */
function* chainProblems(
  places: readonly { id: number; before: number | undefined; area: number }[],
  where: string,
): Generator<string> {
  const byId = new Map(places.map((place) => [place.id, place]));
  for (const place of places) {
    // A predecessor that is not given is looked up as 0, and one that isn't found ends the chain
    // without a complaint.
    const before = byId.get(place.before ?? 0);
    if (before && before.area !== place.area) yield `${where} ${place.id}: its predecessor lies elsewhere`;
    // Example: with 1 after 2 and 2 after 1, the walk from 1 notes 1 and 2, then meets 1 again. A
    // place that merely leads into a circle is reported too. Without the break the walk would
    // never end.
    const passed = new Set([place.id]);
    for (let at = before; at; at = byId.get(at.before ?? 0)) {
      if (passed.has(at.id)) {
        yield `${where} ${place.id}: its predecessors run in a circle`;
        break;
      }
      passed.add(at.id);
    }
  }
}

function* stageProblems(rows: Rows): Generator<string> {
  const stages = rows('wsqz', 'OuterGodsExpelStageConf');
  const events = new Map(rows('wsqz', 'OuterGodsExpelEventConf').map((event) => [event.EventId, event]));
  const byZone = groupBy(stages, 'ZoneId');
  for (const { ZoneId } of rows('wsqz', 'OuterGodsExpelZoneConf')) {
    // Only the first entry of StageType counts. A zone without stages gives an empty list and so
    // lacks both entrance and exit.
    const types = (byZone.get(ZoneId) ?? []).map((stage) => stage.StageType?.[0]);
    for (const [type, name] of [
      [StageType.OGExpelStageTypeEnter, 'entrance'],
      [StageType.OGExpelStageTypeExit, 'exit'],
    ] as const)
      if (types.filter((t) => t === type).length !== 1)
        yield `wsqz OuterGodsExpelZoneConf ${ZoneId}: a zone has one ${name}`;
  }
  for (const { StageId, StageType: types, IconType, Events = [] } of stages) {
    const isBattle = types?.[0] === StageType.OGExpelStageTypeBattle;
    // Holds the BattleId itself, so an event whose BattleId is 0 or not given doesn't count as a
    // battle.
    const isOneBattle = Events.length === 1 && events.get(Events[0])?.BattleId;
    if (isBattle && !(IconType && isOneBattle))
      yield `wsqz OuterGodsExpelStageConf ${StageId}: a battle stage has an IconType and one event with a battle`;
  }
  const seats = groupBy(rows('wsqz', 'OuterGodsExpelBattleSeatConf'), 'BattleId');
  for (const { BattleId } of rows('wsqz', 'OuterGodsExpelBattleConf')) {
    const players = (seats.get(BattleId) ?? []).filter((seat) => !seat.IsRobot);
    // A robot with the player's own Figure is not counted as an enemy, so a battle with only such
    // robots is reported.
    const enemies = (seats.get(BattleId) ?? []).filter((seat) => seat.IsRobot && seat.Figure !== players[0]?.Figure);
    if (players.length !== 1 || !enemies.length)
      yield `wsqz OuterGodsExpelBattleSeatConf ${BattleId}: a battle has one player and an enemy`;
  }
}

/** The first story found with the exact ids plays. */
function* storyProblems(rows: Rows): Generator<string> {
  const { zone, firstBattle, battle } = WSQZStoryTimeType;
  for (const story of rows('wsqz', 'WSQZ_Story')) {
    const where = `wsqz WSQZ_Story ${story.Id}`;
    // The place must be given exactly when the time calls for it: a story at `battle` needs ZoneId
    // and StageId, one at `firstBattle` or `zone` needs ZoneId alone, and one at another time has
    // neither.
    const inZone = [zone, firstBattle, battle].includes(story.StoryTimeType);
    if (!!story.ZoneId !== inZone) yield `${where}: ZoneId doesn't fit its time`;
    if (!!story.StageId !== (story.StoryTimeType === battle)) yield `${where}: StageId doesn't fit its time`;
    if (story.StoryType === WSQZStoryType.drama && !story.StartDialogIds?.length && !story.EndDialogIds?.length)
      yield `${where}: nobody says anything`;
  }
}

/** What the adventure must keep to. */
export function* adventureProblems(rows: Rows): Generator<string> {
  const maps = rows('wsqz', 'OuterGodsExpelMapConf');
  const zones = rows('wsqz', 'OuterGodsExpelZoneConf');
  yield* chainProblems(
    maps.map((map) => ({ id: map.MapId, before: map.PreMapId, area: map.LandId })),
    'wsqz OuterGodsExpelMapConf',
  );
  yield* chainProblems(
    zones.map((zone) => ({ id: zone.ZoneId, before: zone.PreZoneId, area: zone.MapId })),
    'wsqz OuterGodsExpelZoneConf',
  );
  yield* stageProblems(rows);
  yield* storyProblems(rows);
}

/** What the spirits must keep to: one skill for expeditions, one for the treasury and two for battles. */
export function* spiritProblems(rows: Rows): Generator<string> {
  const { HeroSpiritSpellTypeQuest, HeroSpiritSpellTypeTreasury, HeroSpiritSpellTypeGame } = HeroSpiritSpellType;
  // Must stand in the order that sort() gives the types below, because both lists are compared as
  // joined text.
  const expected = [
    HeroSpiritSpellTypeQuest,
    HeroSpiritSpellTypeTreasury,
    HeroSpiritSpellTypeGame,
    HeroSpiritSpellTypeGame,
  ];
  const skillOf = HeroSpiritDataMgr.getSpellIndexId;
  const steps = rows('herospirit', 'HeroSpiritSpellConf');
  // The steps of one skill share an index; if their types differ, that of the last step stays.
  const typeOfSkill = new Map(steps.map((step) => [skillOf(step.SpellId), step.SpellType]));
  const prompts = new Map(rows('herospirit', 'HeroSpiritSpellPrompt').map((row) => [row.SpellId, row]));

  for (const { Id, Spells = [] } of rows('herospirit', 'HeroSpiritConf')) {
    // Several steps of one skill count once, and a skill without any step counts as type 0, which
    // then shows up in the complaint.
    const types = [...new Set(Spells.map(skillOf))].map((skill) => typeOfSkill.get(skill) ?? 0);
    if (types.sort().join() !== expected.join())
      yield `herospirit HeroSpiritConf ${Id}: its skills are of the types ${types.join()}, not ${expected.join()}`;
  }
  for (const { SpellId, param = [] } of steps) {
    const prompt = prompts.get(skillOf(SpellId));
    // Each placeholder counts once, however often it is used: "{0} and {1}, then {0}" needs two
    // params. A text without placeholders needs none, as match gives null and the set stays empty.
    if (!prompt) yield `herospirit HeroSpiritSpellPrompt ${skillOf(SpellId)} is missing`;
    else if (new Set(prompt.templeDesc.match(/\{\d+\}/g)).size !== param.length)
      yield `herospirit HeroSpiritSpellConf ${SpellId}: param doesn't fill the text of its skill`;
  }
}
