import type { client } from '#proto';
import { WorkShopECAType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, indexBy } from './maps.ts';
import type { Eca, EcaOption, parameter, WorkshopActivityConf, WorkshopGlobalConf } from './sheets/workshop.ts';

/** A parameter in the editor's sentence; whoever shows it handles the taps. */
const LINK = '<u><color=#FFC046 click="onClickEca" param="{0}">{1}</color></u>';

/** What designers can choose from. Its table comes when the workshop first opens; until then it knows nothing. */
export class WorkShopConfMgr {
  static readonly ConfName = 'workshop';
  /** The parent of an option is its id ÷ this. */
  static readonly option_stride = 100;
  /** Its value is the option of the action that follows. */
  static readonly PARAMETERID_ACTION = 23;
  /** The row of the condition "无需条件", of which no finished text speaks. */
  static readonly NO_CONDITION_ID = 4006;

  static heroDesignData: WorkshopGlobalConf | undefined;
  private static optionMap = new Map<number, EcaOption>();
  private static childrenMap = new Map<number, number[]>();
  private static parameterMap = new Map<number, parameter>();
  private static eventMap = new Map<number, Eca>();
  private static conditionMap = new Map<number, Eca>();
  private static actionMap = new Map<number, Eca>();
  private static activityMap = new Map<number, WorkshopActivityConf>();

  static init() {
    WorkShopConfMgr.heroDesignData = JsonUtil.rows('workshop', 'WorkshopGlobalConf')[0];
    WorkShopConfMgr.parameterMap = indexBy(JsonUtil.rows('workshop', 'parameter'), 'Id');
    WorkShopConfMgr.eventMap = indexBy(JsonUtil.rows('workshop', 'event'), 'OptionType');
    WorkShopConfMgr.conditionMap = indexBy(JsonUtil.rows('workshop', 'condition'), 'OptionType');
    WorkShopConfMgr.actionMap = indexBy(JsonUtil.rows('workshop', 'action'), 'OptionType');
    WorkShopConfMgr.activityMap = indexBy(JsonUtil.rows('workshop', 'WorkshopActivityConf'), 'Id');
    const options = JsonUtil.rows('workshop', 'EcaOption');
    WorkShopConfMgr.optionMap = indexBy(options, 'Id');
    WorkShopConfMgr.childrenMap.clear();
    for (const { Id } of options) WorkShopConfMgr.addToParent(Id);
  }

  /** Children stand in the order in which they or one of theirs first appear. */
  private static addToParent(id: number) {
    const [parent] = WorkShopConfMgr.getParentOptionIds(id, false);
    if (!parent || WorkShopConfMgr.getChildOptionIds(parent)?.includes(id)) return;
    addTo(WorkShopConfMgr.childrenMap, parent, id);
    WorkShopConfMgr.addToParent(parent);
  }

  static getActivityData(id: number): WorkshopActivityConf | undefined {
    return WorkShopConfMgr.activityMap.get(id);
  }
  static getOptionData(id: number): EcaOption | undefined {
    return WorkShopConfMgr.optionMap.get(id);
  }
  /** None for a leaf. */
  static getChildOptionIds(id: number): readonly number[] | undefined {
    return WorkShopConfMgr.childrenMap.get(id);
  }
  /** From the option, or from its parent, up to the root. */
  static getParentOptionIds(id: number, includesOption = true): number[] {
    const parent = Math.trunc(id / WorkShopConfMgr.option_stride);
    return [...(includesOption ? [id] : []), ...(parent ? WorkShopConfMgr.getParentOptionIds(parent) : [])];
  }
  static getParameterData(id: number): parameter | undefined {
    return WorkShopConfMgr.parameterMap.get(id);
  }

  static getEvent(optionId: number): Eca | undefined {
    return WorkShopConfMgr.eventMap.get(optionId);
  }
  static getCondition(optionId: number): Eca | undefined {
    return WorkShopConfMgr.conditionMap.get(optionId);
  }
  static getAction(optionId: number): Eca | undefined {
    return WorkShopConfMgr.actionMap.get(optionId);
  }
  static getEcaData(type: WorkShopECAType, optionId: number): Eca | undefined {
    if (type === WorkShopECAType.Event) return WorkShopConfMgr.getEvent(optionId);
    if (type === WorkShopECAType.Condition) return WorkShopConfMgr.getCondition(optionId);
    return type === WorkShopECAType.Action ? WorkShopConfMgr.getAction(optionId) : undefined;
  }

  /** What a chosen value is called. */
  static getParamLabel({ id, value }: Pick<client.WorkShopParamValue, 'id' | 'value'>): string {
    if (value && id === WorkShopConfMgr.PARAMETERID_ACTION) return words_ch.herodesign_parameter_action_label;
    const named = WorkShopConfMgr.getParameterData(id)?.SpecifyValues?.find(({ Value }) => Value === value);
    return named?.Label ?? String(value);
  }

  /** A part of a spell as a phrase, its parameters as links or, in the plain form, as mere text. */
  static getEcaDesc({ ecaType, optionId, params }: client.WorkShopECAItemData, isPlain = false): string {
    const row = WorkShopConfMgr.getEcaData(ecaType, optionId);
    if (!row) return '';
    const saysNothing = ecaType === WorkShopECAType.Condition && row.Id === WorkShopConfMgr.NO_CONDITION_ID;
    if (isPlain && saysNothing) return '';
    const pieces = (row.Params ?? []).map((id) => {
      const chosen = params.find((param) => param.id === id && param.value);
      const label = chosen
        ? WorkShopConfMgr.getParamLabel(chosen)
        : (WorkShopConfMgr.getParameterData(id)?.ValueDefaultLabel ?? '');
      return isPlain ? label : StringUtils.Format(LINK, id, label);
    });
    return StringUtils.Format(row.Desc, pieces);
  }
}
