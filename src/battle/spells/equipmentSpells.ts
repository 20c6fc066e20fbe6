// The pieces of equipment that need more than their rows say; most choose their effect.
import { gameconf, type logicmsg } from '#proto';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { SelectOption } from '../model/battleBus.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { EquipSpell } from './equipSpell.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';
import { halfOf, nameOfRole } from './spellTexts.ts';
import { answer, heroNodeOf, holdWhile, withoutHold } from './spellUtil.ts';

/**
 * Stands in for `card.tmplId` in Spell_800014, which has no card to read it from.
 */
const GOLDEN_APPLE_TMPL = 36;

/**
 * The turn count is read only if the record says that there is a limit; otherwise, or without a
 * record, the result is 0.
 */
const turnsLeft = (record: logicmsg.CNotifyUpdateSpellData | undefined) =>
  record?.equip_has_max_turn ? record.equip_left_turn : 0;

// ---- weapons ----

/** The sun-shooting bow. */
export class Spell_100014 extends EquipSpell {
  /**
   * The effect starts at the caster's hero, so without that node there is nothing to wait for and
   * `done` goes to `withoutHold`. Otherwise `finish` is handed to the effect, to be called when it
   * ends.
   */
  override handleAnimate(srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    const node = heroNodeOf(srcRoleId);
    if (!node) return withoutHold(done);
    return holdWhile((effects, finish) => effects.useSheriGongSpell(node, targetIds, finish), done);
  }
}

/** The thunderbolt sceptre. */
export class Spell_100015 extends EquipSpell {
  /**
   * `done` is called before anything is drawn, so the battle goes on while the weapon is shown,
   * and a hero without a node can't delay it.
   */
  override handleAnimate(srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    const node = heroNodeOf(srcRoleId);
    if (node && this.card) BattleMgr.animateMgr?.handleWeaponEquip(node, this.card.tmplId, false);
    return false;
  }
}

/** The eternal spear. */
export class Spell_100016 extends EquipSpell {
  override handleAnimate(srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    // Both are held in constants so that the check on the next line still counts inside the
    // callback; `this.card` would have to be tested again there.
    const [node, card] = [heroNodeOf(srcRoleId), this.card];
    if (!node || !card) return withoutHold(done);
    return holdWhile((effects, finish) => effects.useYongHengZhiQiang(node, card.tmplId, targetIds, finish), done);
  }
}

/** The thieving blade. */
export class Spell_100017 extends EquipSpell {
  override handleAnimate(srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    const [node, card] = [heroNodeOf(srcRoleId), this.card];
    if (!node || !card) return withoutHold(done);
    return holdWhile((effects, finish) => effects.useQieQuZhiRen(node, card.tmplId, targetIds, finish), done);
  }
}

/** The blade of revenge. */
export class Spell_100059 extends EquipSpell {
  /**
   * Comes from the owner's use record for this very spell, so it is 0 until there is one with a
   * turn limit.
   */
  override get existRemainTurn(): number {
    return turnsLeft(this.owner?.getSpellUseData(this.id));
  }
}

/** The golden cudgel: seen to strike a single target that is slower than the player. */
export class Spell_100134 extends EquipSpell {
  override handleAnimate(_srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    // With two or more targets none is picked, and the strike isn't shown.
    const target = targetIds.length === 1 ? BattleMgr.getRoleById(targetIds[0]) : undefined;
    const [view, card] = [target?.heroCard, this.card];
    // The speed is measured against the player's own role, whoever the caster is. With own speed
    // 5, a target of 4 shows the strike and one of 5 does not; the remaining checks supply the
    // place and the template that the effect needs.
    if (!target || !view || !card || target.speed >= (BattleMgr.selfRole?.speed ?? 0)) return withoutHold(done);
    // A hero card turned to the left gets -1, passed on as the effect's direction.
    const facing = view.isLeftDir ? -1 : 1;
    return holdWhile((effects, finish) => effects.useEffectedSpellSpine(view.node, card.tmplId, finish, facing), done);
  }
}

// ---- armour ----

/** The sky mirror. */
export class HaoTianJing extends EquipSpell {
  override get existRemainTurn(): number {
    return turnsLeft(this.owner?.getSpellUseData(this.id));
  }
}

// ---- treasures ----

/** The sky-mending stone. */
export class Spell_100027 extends EquipSpell {
  override handleAnimate(srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    const node = heroNodeOf(srcRoleId);
    if (node && this.card) BattleMgr.animateMgr?.useEquipSpellSpine(node, this.card.tmplId);
    return false;
  }
}

/** Pandora's box. */
export class PanduolaMoHe extends EquipSpell {
  /**
   * Asked only while worn, as `EquipSpell.activated` branches first. Three cards in the hand are
   * needed: 2 > 2 fails, and without an owner the count is 0.
   */
  override get activatedEquiped(): boolean {
    const { owner } = this;
    const cardCount = owner ? BattleMgr.getRoleCardcountByZoneType(owner, gameconf.CardZoneType.CZTHand) : 0;
    return super.activatedEquiped && cardCount > 2;
  }
  override handleAnimate(srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    const node = heroNodeOf(srcRoleId);
    if (!node) return withoutHold(done);
    return holdWhile((effects, finish) => effects.usePanduolaMohe(node, targetIds, finish), done);
  }
}

/** The doom scroll. */
export class ZhuShenHuangHun extends EquipSpell {
  /**
   * Switches on the `cd` getter of EquipSpell, which then returns the turns still to wait.
   */
  protected override _enableCdView = true;
}

/** Hades' crest: its texts have two halves, chosen by how often it has been used. */
export class Spell_100034 extends EquipSpell {
  override get promptFinish(): string {
    const record = BattleMgr.selfRole?.getSpellUseData(this.id);
    const text = halfOf(this._spellPromptData?.Finish, !record || record.total_used_times > 1);
    return StringUtils.Format(text, BattleMgr.selectedRolesname);
  }
  /**
   * The caster's own record is used, since the line may tell of another role's spell. No record or
   * a total of 0 passes false to `halfOf`; from the first use on it is true.
   */
  override getPromptSpellUsed({ src_role_id, targets }: logicmsg.CNotifyUseSpell): string {
    const record = BattleMgr.getRoleById(src_role_id)?.getSpellUseData(this.id);
    const text = halfOf(this._spellPromptData?.Used, !!record?.total_used_times);
    return StringUtils.Format(text, nameOfRole(src_role_id), BattleMgr.getRolesName2(targets));
  }
}

/** The ring of magic gold. */
export class Spell_100035 extends EquipSpell {
  override handleAnimate(_srcRoleId: number, targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    // Each target with a node gets its own effect; the others are passed over without stopping the
    // loop.
    for (const node of targetIds.map(heroNodeOf))
      if (node && this.card) BattleMgr.animateMgr?.useEffectedSpellSpine(node, this.card.tmplId);
    return false;
  }
}

/** The golden apple. */
export class HuangJinPingGuo extends EquipSpell {
  /**
   * The buff's stack is the count here, not the use record as for the other pieces, so it drops to
   * 0 when the buff goes.
   */
  override get existRemainTurn(): number {
    return this.owner?.getBuffDataByConfId(SpellMaps.BUFF_HJPG)?.stack ?? 0;
  }
}

/** The spell of the golden apple's buff, which saves from dying. No card carries it. */
export class Spell_800014 extends Spell {
  override handleAnimate(srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    const node = heroNodeOf(srcRoleId);
    // Shown like a weapon of the caster, though the template comes from the constant.
    if (node) BattleMgr.animateMgr?.handleWeaponEquip(node, GOLDEN_APPLE_TMPL, false);
    return false;
  }
}

/** The wheel of fate: the button bar offers its gifts, and answers. */
export class Spell_100063 extends EquipSpell {
  override responseAskoperate(): boolean {
    const options: SelectOption[] = [
      { data: 1, label: words_ch.Spell_100063 },
      { data: 2, label: words_ch.Spell_1000631 },
    ];
    // The extra choice goes to the front, giving 0, 1, 2 for a hurt player and 1, 2 otherwise.
    // Each option carries its own number, so the answer doesn't shift with its place in the list.
    if (BattleMgr.selfRole?.isHurt) options.unshift({ data: 0, label: words_ch.Spell_1000632 });
    BattleMgr.instance?.emit('multiSelect', options);
    return true;
  }
}

/** The storm totem: once it is worn, the server asks for its target. */
export class Spell_100108 extends EquipSpell {
  /**
   * When worn, the chosen roles go out as an answer to the server's question, not as a new use.
   * Only the play from the hand reaches `EquipSpell.use`.
   */
  override use() {
    if (this.equiped) answer(BattleMgr.selectedRoleIds);
    else super.use();
  }
}
