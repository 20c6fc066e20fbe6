import { assets, type Node, type RichText, type Sprite } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { winText } from './figureTexts.ts';
import type { KingChoice } from './kingChoice.ts';
import type { MyFigureComp } from './myFigureComp.ts';
import type { PickFrame } from './pickFrame.ts';

/** Seconds beyond the kings' own, so that it doesn't close before their choice arrives. */
const GRACE = 3;
const AT_REST = 0.8;

/** While the kings choose their heroes, the others read who they are and how each figure wins. */
export class FigureInfoWin extends BaseWindow {
  frame!: PickFrame;
  myFigure!: MyFigureComp;
  godKing!: KingChoice;
  demonKing!: KingChoice;
  /** Holds a `CheckBox` for each figure. */
  boxes!: Node;
  figureTitle!: Sprite;
  winDesc!: RichText;

  override isFullScreen = true;
  override hideBanner = true;

  private countdown = 0;
  private readonly choice = new Choice<CheckBox>();

  override show(waitTime: number) {
    AudioMgr.inst.playUIOpen();
    this.frame.title = words_ch.zszb_kings_choosing;
    this.myFigure.updateView();
    this.selectFigure(undefined, BattleMgr.selfRole?.figure);
    this.countFrom(waitTime);
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    BattleMgr.instance?.on(BattleMgr.NOTIFY_SETHERO, this.onNotifySethero, this);
    this.onNotifySethero();
  }

  /** Also for the question to the second king, which comes while the window is open. */
  countFrom(waitTime: number) {
    this.frame.seconds = this.countdown = waitTime + GRACE;
  }

  private onSecond() {
    if (this.countdown <= 0) return this.onClose();
    this.frame.seconds = this.countdown--;
  }

  private onNotifySethero() {
    this.godKing.updateView();
    this.demonKing.updateView();
  }

  /** The boxes hand their figure over as a text. */
  selectFigure(_event: unknown, figure: number | string = 0) {
    const box = this.boxes.componentsBelow(CheckBox).find(({ boxValue }) => boxValue === Number(figure));
    if (!box || box === this.choice.view) return;
    this.choice.view?.node.setScale(AT_REST);
    this.choice.switchTo(box);
    box.node.setScale(1);
    this.figureTitle.picture = assets.get(`battle/zszb/f_text_${figure}`, 'picture');
    this.winDesc.text = winText(Number(figure));
  }
}
