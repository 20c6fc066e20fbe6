/*
 * Shows one role as a row with two independent marks, one for the chosen role and one for the role
 * that the member has now.
 */
import { Component, type Label, type Node } from '#engine';
import { gameconf } from '#proto';
import { findWord } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A role to which a member can be appointed. */
export class GuildRoleItemComp extends Component {
  selectedNode!: Node;
  /** Marks the role that the member has. */
  currentLab!: Node;
  nameLabel!: Label;
  roleIcon!: RuntimeImg;

  private _roleType = gameconf.GuildRoleType.GuildRoleNone;

  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
  set currentRoleType(role: gameconf.GuildRoleType) {
    // Compares with the role from `setData`, which therefore has to be called first; the mark
    // isn't updated by `setData` itself.
    this.currentLab.active = role === this._roleType;
  }
  getRoleType(): gameconf.GuildRoleType {
    return this._roleType;
  }
  setData(role: gameconf.GuildRoleType) {
    this._roleType = role;
    this.nameLabel.text = findWord(`role_type${role}`);
    this.roleIcon.load(`guild/icon_${role}`);
  }
}
