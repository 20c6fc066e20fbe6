import type { Label } from '#engine';
import type { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { SelectContrlItem } from '#src/ui/controls/selectContrlItem.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';

export type ChatTab = { type: UserDataWarningType; title: string };

/** Leads to one of the panes, and tells of what is unread there. */
export class SelectChatTabItem extends SelectContrlItem<ChatTab> {
  label!: Label;
  warning!: WarningComponent;

  override updateUi() {
    const tab = this.getData();
    if (!tab) return;
    this.label.text = tab.title;
    this.warning.setData(tab.type);
  }
}
