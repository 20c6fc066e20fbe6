import { Component, type Label } from '#engine';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { privilegesOf, vipNameOf } from './privileges.ts';
import { VipUpgradeItem } from './vipUpgradeItem.ts';

/** Lists what a VIP level brings. */
export class VipPrivilegesComp extends Component {
  title!: Label;
  ctrl!: ListViewCtrl;

  /** Numbered, and with a word for all that the levels below bring. */
  init(level: number) {
    this.begin(level);
    const inherited = level > 1 ? [StringUtils.Format(words_ch.vip_defalt, vipNameOf(level - 1))] : [];
    for (const [i, text] of [...inherited, ...privilegesOf(level)].entries()) this.addLine(`${i + 1}.${text}`);
    this.ctrl.resizeContent();
  }

  /** What all levels between two bring, the highest first; the lines come one by one. */
  announce(oldLevel: number, newLevel: number) {
    this.begin(newLevel);
    let place = 0;
    for (let level = newLevel; level > oldLevel; level--)
      for (const text of privilegesOf(level)) this.addLine(text, true)?.appearAt(++place);
    this.ctrl.resizeContent();
  }

  private begin(level: number) {
    this.title.text = StringUtils.Format(words_ch.vip_teqian, vipNameOf(level));
    this.ctrl.removeAllItems();
  }
  private addLine(text: string, isNew = false): VipUpgradeItem | undefined {
    const line = ViewUtil.createPrefabNode('prefabs/win/recharge/vipUpgradeItem')?.component(VipUpgradeItem);
    if (!line) return undefined;
    line.isNewIcon = line.isStar = isNew;
    line.setRichTextData(text);
    this.ctrl.addItem(line.node, undefined, true);
    return line;
  }
}
