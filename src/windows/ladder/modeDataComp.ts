import { Component, type Label, type Node } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { LadderSeasonConf } from '#src/data/config/sheets/mode.ts';

/** A button in the ladder window's list of modes. */
export class ModeDataComp extends Component {
  nameLabel!: Label;
  /** Its ground; the list's frame takes its place while it is selected. */
  iconNode!: Node;
  /** On the ground, while the player's level is too low for the mode. */
  lock!: Node;

  /** The running season; only ladder modes have one. */
  ladderSeason: LadderSeasonConf | undefined;

  private _modeId = 0;
  private _selected = false;

  /** The player may have risen in a window that lay over this one. */
  override onEnable() {
    this.lock.active = !ModeDataMgr.levelAllows(this._modeId);
  }

  get modeId(): number {
    return this._modeId;
  }
  set modeId(id: number) {
    this._modeId = id;
    this.nameLabel.text = ModeDataMgr.getModeByid(id)?.Name ?? '';
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    this.iconNode.active = !isSelected;
    this.nameLabel.color = isSelected ? GameStyles.color_white_pure : GameStyles.color_blue;
  }
  get ladderType(): number {
    return this.ladderSeason?.LadderType ?? 0;
  }
  get seasonId(): number {
    return this.ladderSeason?.SeasonId ?? 0;
  }

  onBtnClick() {
    this.node.emit('click');
  }
}

/** What the parts of the ladder window know of the selected mode. */
export type SelectedMode = Pick<ModeDataComp, 'modeId' | 'ladderType' | 'seasonId'>;
