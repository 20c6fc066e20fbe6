import type { Node } from '#engine';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { AttriLabel } from './attriLabel.ts';

export type BlockLook = { width: number; lineHeight?: number };

/** Adds a text below its title to a column. */
export function addTextBlock(column: Node, { width, lineHeight }: BlockLook, title: string, content?: string) {
  const block = ViewUtil.createAttributeLabel()!.component(AttriLabel)!;
  block.attriWidth = width;
  if (lineHeight) block.setLineHeight(lineHeight, { x: 0, y: 0 });
  block.title = title;
  block.content = content;
  column.addChild(block.node);
}

/** Adds what a spell is and does, under its own name unless another is given. */
export function addSpellBlock(column: Node, look: BlockLook, spellId: number, name?: string) {
  const spell = SpellDataMgr.getSpellData(spellId);
  if (!spell) return;
  const title = StringUtils.Format(
    words_ch.attribute_spell_title,
    ViewUtil.getSpellTypeName(spell),
    name ?? spell.Name,
  );
  addTextBlock(column, look, title, SpellDataMgr.getSpellPromptData(spellId)?.Desc);
}
