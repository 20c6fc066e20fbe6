import { client } from '#proto';
import type { Eca } from '#src/data/config/sheets/workshop.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import type { LocalSpell } from '#src/data/workshop/localDesign.ts';
import { WorkShopECAType } from '#src/shell/gameEnum.ts';

export type SpellPart = client.WorkShopECAItemData;

/** The parameter whose value is the follow-up of an action. */
const FOLLOW_UP = WorkShopConfMgr.PARAMETERID_ACTION;

/** A 0 stands for what isn't chosen. */
export function setParameter(part: SpellPart | undefined, id: number, value: number) {
  const parameter = part?.params.find((param) => param.id === id);
  if (parameter) parameter.value = value;
  else part?.params.push(client.WorkShopParamValue.create({ id, value }));
}

/** Takes a part out; an action takes its follow-up along. */
export function removePart({ ecaData }: LocalSpell, part: SpellPart | undefined) {
  if (!part) return;
  if (part === ecaData.event) ecaData.event = undefined;
  if (part === ecaData.condition) ecaData.condition = undefined;
  if (part === ecaData.action) ecaData.action = ecaData.child_action = undefined;
  if (part !== ecaData.child_action) return;
  ecaData.child_action = undefined;
  setParameter(ecaData.action, FOLLOW_UP, 0);
}

/** Puts a new part, nothing of it chosen yet, in the place of the old one. */
export function addPart(spell: LocalSpell, { Type, OptionType, Params = [] }: Eca, isFollowUp: boolean) {
  const { ecaData } = spell;
  const params = Params.map((id) => ({ id }));
  const part = client.WorkShopECAItemData.fromPartial({ ecaType: Type, optionId: OptionType, params });
  if (Type === WorkShopECAType.Event) ecaData.event = part;
  else if (Type === WorkShopECAType.Condition) ecaData.condition = part;
  else if (!isFollowUp) {
    removePart(spell, ecaData.action);
    ecaData.action = part;
  } else if (ecaData.action) {
    ecaData.child_action = part;
    setParameter(ecaData.action, FOLLOW_UP, OptionType);
  }
}
