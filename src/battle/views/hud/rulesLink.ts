import { Component, type Label, type Node } from '#engine';
import { GuidePromptKind } from '#src/data/player/guidePromptKind.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

type Rules = { kind: GuidePromptKind; goal: string; title: string; image: string };

function rulesOfMode(): Rules | undefined {
  if (TableDataMgr.is2v2) {
    const { guidePrompt_2v2: goal, guidePrompt_2v2_title: title } = words_ch;
    return { kind: GuidePromptKind.GP_2V2, goal, title, image: 'prompt/prompt_2v2' };
  }
  if (!TableDataMgr.isBattleBoss) return undefined;
  const { guidePrompt_Battleboss, guidePrompt_Battleboss_title: title } = words_ch;
  // In one line it would reach the top row's first card.
  const goal = guidePrompt_Battleboss.replace('：', '：\n');
  return { kind: GuidePromptKind.GP_BATTLEBOSS, goal, title, image: 'prompt/prompt_battleboss' };
}

/** For who is new to the mode: makes its first hints due, and puts the link to its rules on the HUD. */
export function offerRules(hud: Node | undefined) {
  const rules = rulesOfMode();
  const { guideData } = UserDataMgr.instance;
  if (!rules || guideData.hasSeenPrompt(rules.kind * guideData.promptStride)) return;
  guideData.updatePromptId(rules.kind);
  if (!hud) return;
  const link = ViewUtil.createPrefabNode('prefabs/game/rulesLink')!.component(RulesLink)!;
  link.show(rules);
  hud.insertChild(link.node, 0);
}

/** Names the mode's goal, and opens its rules. */
export class RulesLink extends Component {
  goal!: Label;

  private rules: Rules | undefined;

  show(rules: Rules) {
    this.rules = rules;
    this.goal.text = rules.goal;
  }

  onClick() {
    WinMgr.showWin(WinMgr.GUIDEPROMPTWIN, WinMgr.None, this.rules?.title, this.rules?.image);
  }
}
