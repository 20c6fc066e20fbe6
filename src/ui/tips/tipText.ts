import type { Label, RichText } from '#engine';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';

/** A line such as "来源：雅典娜". */
export const captioned = (caption: string, text: string | number) => `<color=#38ffef>${caption}：</color>${text}`;

/** A paragraph for each spell, its name set off. */
export const spellParagraphs = (spells: readonly { name: string; desc: string }[]): string =>
  spells.map(({ name, desc }) => `<color=#E0BF84>${name}：</color>${desc}`).join('\n<br/>');

/** The paragraphs of those spells that the table doesn't hide. */
export function describeSpells(spellIds: readonly number[]): string {
  const rows = spellIds.flatMap((id) => SpellDataMgr.getSpellData(id) ?? []).filter((row) => !row.IsHide);
  return spellParagraphs(
    rows.map(({ Name, SpellId }) => ({ name: Name, desc: SpellDataMgr.getSpellPromptData(SpellId)?.Desc ?? '' })),
  );
}

/** An empty line takes no room. */
export function writeLine(line: Label | RichText, text = '') {
  line.text = text;
  line.node.active = !!text;
}

/** Leaves a text as narrow as it is, and breaks it where it would be wider than this. */
export function wrapAt(text: RichText, widest: number) {
  text.maxWidth = 0;
  if (text.textWidth <= widest) return;
  text.maxWidth = widest;
  // Its lines may all be shorter.
  text.maxWidth = text.textWidth;
}
