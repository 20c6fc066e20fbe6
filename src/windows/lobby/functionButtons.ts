import { Component, Layout } from '#engine';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LobbyArea } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BtnFunComp } from './btnFunComp.ts';

/** On the lobby's root: looks after all of its buttons that a level opens. */
export class FunctionButtons extends Component {
  /** Runs only when it is asked. */
  bottomBar!: Layout;

  private buttons: BtnFunComp[] = [];
  /** Those to which a light is on its way. */
  private readonly awaiting = new Set<BtnFunComp>();

  init() {
    this.buttons = this.node.componentsBelow(BtnFunComp);
    GameCore.onDataRestored(this.updateAll, this);
    this.updateAll();
  }

  private updateAll() {
    this.show(this.buttons);
  }
  /** Opens the buttons whose light never came: the player had gone on to something else. */
  catchUp() {
    const isLate = (cell: BtnFunComp) => cell.isOpen && !cell.button.interactable && !this.awaiting.has(cell);
    this.show(this.buttons.filter(isLate));
  }
  private show(buttons: readonly BtnFunComp[]) {
    for (const button of buttons) button.updateBtnStatus();
    if (buttons.length) this.arrangeBottomBar();
  }

  arrangeBottomBar() {
    const { node } = this.bottomBar;
    const count = node.children.filter((cell) => cell.active).length;
    if (count) node.setSize(300 + 150 * (count - 1), 75);
    this.bottomBar.layoutNow();
  }

  /** A light flies to the button of a function that has just opened, and unlocks it. */
  functionBtnOpen(id: number) {
    const button = this.buttons.find(({ btnId }) => btnId === id);
    if (!button) return;
    if (!button.node.active) this.findPlace(button);
    this.awaiting.add(button);
    ViewUtil.flyFunction(this.node, button.target, () => {
      this.awaiting.delete(button);
      button.activeBtn();
      if (UserConfMgr.getFunctionOpenById(id)?.Area === LobbyArea.DOWN) this.arrangeBottomBar();
    });
  }

  /** Layouts leave hidden buttons out: shown for a moment, one gets the place at which it will appear. */
  private findPlace({ node }: BtnFunComp) {
    for (const isShown of [true, false]) {
      node.active = isShown;
      this.arrangeBottomBar();
      node.parent?.component(Layout)?.layoutNow();
    }
  }

  // ---- the ways to play ----

  playModes() {
    for (const { runSpine, isOpen } of this.buttons) runSpine?.playButtonEff(!isOpen);
  }
  stopModes() {
    for (const { runSpine } of this.buttons) runSpine?.stop();
  }
  /** Brings back those that are still stopped, and so out of sight. */
  resumeModes() {
    for (const { runSpine, isOpen } of this.buttons) if (!runSpine?.node.active) runSpine?.playButtonEff(!isOpen);
  }
}
