import { assets, type Label, Layout, type RichText, type Sprite } from '#engine';
import { logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RoleBuff } from '#src/battle/model/roleBuffs.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { TipView } from '../window/tipView.ts';
import { captioned, writeLine } from './tipText.ts';

const { MARK_DURATION } = logicmsg.CNotifyRoleBuffEffect_Mark;

/** What the tip reads of a role's buff. */
type ExplainedBuff = Pick<RoleBuff, 'buff_id' | 'wait_turn' | 'mark' | 'duration' | 'stack' | 'caster_id'>;

/** What it does; or, while it waits, what it will do, if there is a text for that. */
function effectOf(buff: ExplainedBuff): string | undefined {
  const { buff_id, wait_turn } = buff;
  if (!wait_turn) return SpellMaps.getBuffDescFunc(buff_id)?.(buff) ?? SpellDataMgr.getBuff(buff_id)?.Desc;
  const when = wait_turn < 2 ? words_ch.BuffTips : wait_turn + words_ch.BuffTips3;
  return StringUtils.Format(findWord(`buffWait_desc_${buff_id}`), when);
}

/** What a buff does, how long, and whom it comes from. */
export class BuffTips extends TipView<ExplainedBuff> {
  icon!: Sprite;
  buffName!: Label;
  typeName!: Label;
  desc!: RichText;
  /** Names the caster. */
  orgin!: RichText;

  show(buff: ExplainedBuff) {
    const row = SpellDataMgr.getBuff(buff.buff_id);
    this.icon.picture = assets.get(`battle/hero/buff_${row?.IconId}`, 'picture');
    this.buffName.text = row?.Name;
    this.typeName.text = findWord(`bufftype_${row?.BuffType}`);

    const turnsLeft = buff.mark & (1 << MARK_DURATION) && captioned(words_ch.BuffTips1, buff.duration);
    writeLine(this.desc, [effectOf(buff), turnsLeft].filter(Boolean).join('\n\n'));
    const caster = BattleMgr.getRoleById(buff.caster_id)?.heroNameDesc;
    writeLine(this.orgin, caster && captioned(words_ch.BuffTips2, caster));
    this.resizeContent();
  }

  resizeContent() {
    this.node.component(Layout)?.layoutNow();
  }
}
