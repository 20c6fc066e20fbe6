import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { GuidePromptKind } from './guidePromptKind.ts';

/** By kind: under which key the device remembers that it was seen. */
const seenKeys = (): Partial<Record<number, string>> => ({
  [GuidePromptKind.GP_2V2]: LocalDataMgr.GuidePrompt_2v2,
  [GuidePromptKind.GP_BATTLEBOSS]: LocalDataMgr.GuidePrompt_BATTLEBOSS,
  [GuidePromptKind.GP_2V2_enemy]: LocalDataMgr.GuidePrompt_2v2_enemy,
  [GuidePromptKind.GP_2V2_friend]: LocalDataMgr.GuidePrompt_2v2_friend,
  [GuidePromptKind.GP_BATTLEBOSS_BOSS]: LocalDataMgr.GuidePrompt_BATTLEBOSS_boss,
  [GuidePromptKind.GP_BATTLEBOSS_FACEDOWN_SELF]: LocalDataMgr.GuidePrompt_BATTLEBOSS_faceDown_self,
  [GuidePromptKind.GP_BATTLEBOSS_ENEMY]: LocalDataMgr.GuidePrompt_BATTLEBOSS_enemy,
  [GuidePromptKind.GP_BATTLEBOSS_FRIEND]: LocalDataMgr.GuidePrompt_BATTLEBOSS_friend,
  [GuidePromptKind.GP_BATTLEBOSS_FACEDOWN_OTHER]: LocalDataMgr.GuidePrompt_BATTLEBOSS_faceDown_other,
  [GuidePromptKind.GP_BUFF]: LocalDataMgr.GuidePrompt_Buff,
  [GuidePromptKind.GP_SELECTHERO_1V1]: LocalDataMgr.GuidePrompt_SelectHero_1v1,
});

/** The part of `UserGuideData` that knows which hint is due in a battle. A device shows each kind once. */
export class GuidePrompts {
  readonly promptStride = 10000;
  /** 0 for none. */
  guidePromptId = 0;

  /** 0 for what is no kind. */
  getPromptId(kind: number): number {
    return seenKeys()[kind] ? kind : 0;
  }
  /** The first prompt of a kind becomes due; with 0, none is. */
  updatePromptId(kind: number) {
    this.guidePromptId = this.getPromptId(kind) ? kind * this.promptStride + 1 : 0;
  }
  gotoNextPrompt() {
    if (this.guidePromptId) GameCore.emitGuidePrompt(++this.guidePromptId);
  }
  /** Remembers the prompt's whole chain as seen. */
  savePrompt(promptId: number) {
    const key = this.seenKeyOf(promptId);
    if (key) LocalDataMgr.setStrogeValueByKey(key, 1);
  }
  hasSeenPrompt(promptId: number): boolean {
    const key = this.seenKeyOf(promptId);
    return !!key && !!LocalDataMgr.getStorageValue(key);
  }

  private seenKeyOf(promptId: number): string | undefined {
    return seenKeys()[Math.trunc(promptId / this.promptStride)];
  }
}
