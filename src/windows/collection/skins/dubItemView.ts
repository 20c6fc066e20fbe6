import { Component, type Label } from '#engine';
import type { Dubbing } from '#src/data/config/sheets/hero_skin.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';

/** Beside the text: the margin, and the room of the button. */
const ASIDE = 124;
const FOOT = 10;

/** A line that a hero says, with a button that plays it. It is as high as its text. */
export class DubItemView extends Component {
  titleLabel!: Label;
  lineLabel!: Label;
  btnDub!: CommonBtn;

  private line: Dubbing | undefined;

  setData(line: Dubbing, spellId = 0, width = 0) {
    this.line = line;
    if (width) {
      this.node.width = width;
      this.lineLabel.node.width = width - ASIDE;
    }
    const spell = spellId ? SpellDataMgr.getSpellData(spellId)?.Name : undefined;
    const kind = findWord(`dubtype_${line.type}`) ?? '';
    this.titleLabel.text = spell ? `${kind}  ${spell}` : kind;
    this.lineLabel.text = line.line;
    const { height, y } = this.lineLabel.node;
    this.node.height = FOOT + height - y;
    this.btnDub.interactable = !!line.isExist;
    if (!line.isExist) return;
    GameCore.on(GameCore.DUBAUDIO_START, this.onStarted, this);
    GameCore.on(GameCore.DUBAUDIO_COMPETE, this.onEnded, this);
  }

  startDub() {
    if (this.line?.isExist) AudioMgr.inst.playDub(this.line.Name);
  }

  override onDestroy() {
    if (this.line) AudioMgr.inst.stopDub(this.line.Name);
  }

  // Grey only while the line is heard: with voices switched off no end would ever come.
  private onStarted(name: string) {
    this.btnDub.interactable = name !== this.line?.Name;
  }
  private onEnded(name: string) {
    if (name === this.line?.Name) this.btnDub.interactable = true;
  }
}
