import { Component, type Node, type RichText } from '#engine';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import type { WorkShopECAType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { EcaRichtextComp } from './ecaRichtextComp.ts';
import type { SpellPart } from './spellParts.ts';

/** Beside the text, for the delete button. */
const DELETE_ROOM = 100;

/** Shows one part of a spell, or offers to choose it. The node emits "deleteItem" (this slot). */
export class EcaItemComp extends Component {
  type!: WorkShopECAType;
  descText!: RichText;
  ecaTextComp!: EcaRichtextComp;
  deleteNode!: Node;

  private _data: SpellPart | undefined;

  get data(): SpellPart | undefined {
    return this._data;
  }
  /** The very part that the spell holds, so that what is chosen here is in the design. */
  set data(part: SpellPart | undefined) {
    this._data = this.ecaTextComp.data = part;
    this.draw();
  }

  override onLoad() {
    this.node.on('touchEnd', this.clicked, this);
  }

  draw() {
    const { node, descText, deleteNode, _data } = this;
    const offer = StringUtils.Format(words_ch.ecaitem_default_label, findWord(`eca_${this.type}`) ?? '');
    descText.text = _data ? WorkShopConfMgr.getEcaDesc(_data) : offer;
    this.ecaTextComp.light();
    node.setSize(Math.min(descText.textWidth, descText.maxWidth) + DELETE_ROOM, descText.node.height + 2);
    deleteNode.active = !!_data;
    deleteNode.setPosition(node.width - 36, -node.height / 2);
  }

  clickDelete() {
    this.node.emit('deleteItem', this);
  }
  /** A part that is there is changed by its links. */
  private clicked() {
    if (this._data) return;
    AudioMgr.inst.playClick();
    WinMgr.showWin(WinMgr.AddEca, WinMgr.None, this.type);
  }
}
