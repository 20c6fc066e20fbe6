import { DubType } from '#src/shell/gameEnum.ts';
import { findWord } from '#src/shell/words.ts';
import type { Columns } from '../sheets/sheet.ts';
import { type Documents, everyRow, isRecord, type Rows, rowsOf } from './rows.ts';

/** How many placeholders the readers of a column fill; other texts have none. */
const PLACEHOLDERS: Record<string, number> = {
  'SpellPrompt.Finish': 1,
  'SpellPrompt.FinishAfterDuel': 1,
  'SpellPrompt.Trigger': 1,
  'SpellPrompt.askOperate': 1,
  'SpellPrompt.Used': 3,
  'SpellPrompt.NoTargets': 1,
  'SpellPrompt.JudgeEffect': 1,
  'SpellPrompt.equip': 1,
  'SpellPrompt.OGExpelMapDesc': 4,
};
/** Rows for which the code fills more, or where others have none. */
const MORE: Record<string, number> = {
  'spell SpellPrompt 900002 askOperate': 2,
  'spell SpellPrompt 100044 askOperate': 2,
  'spell SpellPrompt 100045 askOperate': 2,
  'spell SpellPrompt 100081 Finish': 2,
  'spell SpellPrompt 100085 Finish': 2,
  'spell SpellPrompt 100088 Finish': 2,
  'spell Buff 4 Desc': 1,
  'spell Buff 18 Desc': 1,
  'spell Buff 26 Desc': 1,
  'spell Buff 36 Desc': 1,
  'spell Buff 44 Desc': 1,
  'spell Buff 51 Desc': 1,
};
/** Their texts are filled from the tables themselves. */
const FILLED_BY_TABLES = ['HeroSpiritSpellPrompt', 'event', 'condition', 'action'];

const ALONE = ['br', 'img'];

/** The first tag that isn't closed, or closes nothing. */
function looseTag(text: string): string | undefined {
  const open: string[] = [];
  for (const [tag, slash, name, , end] of text.matchAll(/<(\/?)([a-z]+)([^<>]*?)(\/?)>/gi)) {
    if (ALONE.includes(name) || end) continue;
    if (!slash) open.push(name);
    else if (open.pop() !== name) return tag;
  }
  return open.length ? `<${open.at(-1)}>` : undefined;
}

function* textProblemsIn(text: string, filled: number, isRich: boolean): Generator<string> {
  const loose = isRich ? looseTag(text) : text.match(/<\/?[a-z]+[^<>]*>/i)?.[0];
  if (loose) yield isRich ? `${loose} isn't closed or opened` : `${loose} would show in a plain text`;
  for (const [sign, number] of text.matchAll(/\{(\d*)\}/g))
    if (!number || Number(number) >= filled) yield `nobody fills ${sign}`;
}

/** Markup and placeholders of all texts. */
export function* textProblems(documents: Documents): Generator<string> {
  for (const { where, sheet, columns, row } of everyRow(documents)) {
    if (!isRecord(row) || FILLED_BY_TABLES.includes(sheet)) continue;
    for (const [column, text] of Object.entries(row)) {
      if (typeof text !== 'string' || !/[<{]/.test(text)) continue;
      const filled = MORE[`${where} ${column}`] ?? PLACEHOLDERS[`${sheet}.${column}`] ?? 0;
      const isRich = String((columns as Columns)[column]).startsWith('rt');
      for (const problem of textProblemsIn(text, filled, isRich)) yield `${where} ${column}: ${problem}`;
    }
  }
}

/** The texts of the client that are found by numbers of the tables. */
function* neededWords(rows: Rows): Generator<[key: string, where: string]> {
  for (const { Id, ClientFilterType, Type } of rows('cards', 'CardTemplate')) {
    if (ClientFilterType) yield [`pub_card_type_${ClientFilterType}`, `cards CardTemplate ${Id}`];
    yield [`cardtypeName_${Type}`, `cards CardTemplate ${Id}`];
  }
  for (const { Id, BuffType = 0 } of rows('spell', 'Buff')) yield [`bufftype_${BuffType}`, `spell Buff ${Id}`];
  for (const { Id, Quality } of rows('hero_skin', 'HeroSkinConf'))
    yield [`skin_quality_${Quality}`, `hero_skin HeroSkinConf ${Id}`];
  // The lines of cards stand in no list.
  for (const { Name, type } of rows('hero_skin', 'Dubbing'))
    if (type !== DubType.card) yield [`dubtype_${type}`, `hero_skin Dubbing ${Name}`];
  for (const { Id, CurrencyType } of rows('shop', 'ShopItemConf'))
    if (CurrencyType) yield [`currencyname_${CurrencyType}`, `shop ShopItemConf ${Id}`];
  const events = new Map(rows('wsqz', 'OuterGodsExpelEventConf').map((event) => [event.EventId, event]));
  for (const { StageId, IconType, Events = [] } of rows('wsqz', 'OuterGodsExpelStageConf')) {
    const where = `wsqz OuterGodsExpelStageConf ${StageId}`;
    if (IconType) yield [`wsqz_monster_type_${IconType}`, where];
    const only = Events.length === 1 ? events.get(Events[0]) : undefined;
    // Whoever has to pay for the only event is asked by the name of its kind.
    if (only?.ItemReq?.length) yield [`wsqz_eventtype_name_${only.EventType}`, where];
  }
  for (const row of rows('user', 'VipLevelConf')) {
    yield [`vip${row.Level}`, `user VipLevelConf ${row.Level}`];
    for (const column of Object.keys(row))
      if (/Bonus|Limit|Count|Times/.test(column)) yield [`vip_${column}`, `user VipLevelConf ${row.Level}`];
  }
}

/** Texts of the client that the tables ask for and that aren't there. */
export function* wordProblems(documents: Documents): Generator<string> {
  for (const [key, where] of neededWords(rowsOf(documents)))
    if (findWord(key) === undefined) yield `${where}: the text "${key}" is missing`;
}
