import { Component } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId as Step } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { isUnbuilt } from '#src/ui/window/unbuilt.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** By window: the steps with which the tutorial enters it. */
const stepsInto = (): Record<string, number[]> => ({
  [WinMgr.RECRUIT]: [Step.recruitcard2, Step.recruithero2],
  [WinMgr.GET_DRAWITEM]: [Step.recruitcard3, Step.recruithero3],
});

/** On the lobby, as long as the tutorial leads into windows that aren't built: says so there, and offers to skip it. */
export class UnbuiltSteps extends Component {
  override start() {
    GameCore.on(GameCore.ACTIVATE_GUIDE, this.checkStep, this);
    this.checkStep();
  }

  private checkStep() {
    const progress = UserDataMgr.instance.guideData;
    const [path] = Object.entries(stepsInto()).find(([, steps]) => steps.includes(progress.currentIndexedId)) ?? [];
    if (!path || !isUnbuilt(path)) return;
    // There is no other way on, so the dialog has no other way out.
    const skip = { btnName: words_ch.guide_skip, callback: () => progress.skipGuide() };
    WinMgr.showConfirm(words_ch.guide_stepNotBuilt, skip, undefined, false, false);
  }
}
