import { assets, type Button, Component, type Label, Node, Sprite } from '#engine';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ModeSpine } from './modeSpine.ts';
import { playUnlockBurst } from './unlockBurst.ts';

const LOCKED_TINT = 0x585858;
/** As long as the lock's clip. */
const LOCK_SECONDS = 0.5;

/** The place of a button that the player's level opens. Until then it is hidden, or shown under a lock. */
export class BtnFunComp extends Component {
  /** Its row in the sheet `LevelFunctionOpen`. */
  btnId = 0;
  button!: Button;
  /** What is seen of the button: one of the two. */
  sprite: Sprite | undefined;
  runSpine: ModeSpine | undefined;
  lockLabel: Label | undefined;

  private lockIcon: Node | undefined;
  private hasBurst = false;

  /** What the light of its unlocking flies to. */
  get target(): Node {
    return (this.runSpine ?? this.sprite ?? this).node;
  }
  get isOpen(): boolean {
    return UserDataMgr.instance.checkIsFunctionOpen(this.btnId);
  }
  private get row() {
    return UserConfMgr.getFunctionOpenById(this.btnId);
  }

  /** Shows that it has just been unlocked. */
  activeBtn() {
    this.updateBtnStatus();
    this.openFunctionAnim();
  }

  updateBtnStatus() {
    const { row, isOpen, runSpine } = this;
    if (!row) {
      this.node.active = true;
      return;
    }
    this.unLock();
    this.button.interactable = isOpen;
    if (runSpine) {
      runSpine.playButtonEff(!isOpen);
      if (!isOpen) this.scheduleOnce(this.addLabel, LOCK_SECONDS);
      return;
    }
    if (this.sprite) this.sprite.picture = assets.get(`lobby/ui/${this.btnId}`, 'picture') ?? this.sprite.picture;
    if (row.isHiden) this.node.active = isOpen;
    else if (!isOpen) this.addLock();
  }

  private openFunctionAnim() {
    if (!this.hasBurst) playUnlockBurst(this.target, 'animation');
    this.hasBurst = true;
  }

  private addLock() {
    if (this.sprite) this.sprite.tint = LOCKED_TINT;
    this.lockIcon ??= this.createLockIcon();
    this.lockIcon.active = true;
    this.addLabel();
  }
  private addLabel() {
    if (this.lockLabel) this.lockLabel.text = StringUtils.Format(words_ch.lockLevelReqMode, this.row?.LevelOpen ?? 0);
  }
  private unLock() {
    this.unschedule(this.addLabel);
    if (this.sprite) this.sprite.tint = 0xffffff;
    if (this.lockIcon) this.lockIcon.active = false;
    if (this.lockLabel) this.lockLabel.text = '';
  }

  private createLockIcon(): Node {
    const icon = new Node('lock');
    icon.setPosition(-40, 5);
    const sprite = icon.addComponent(Sprite);
    sprite.sizeMode = 'own';
    sprite.picture = assets.get('lobby/ui/bg_suozi', 'picture');
    this.target.addChild(icon);
    return icon;
  }
}
