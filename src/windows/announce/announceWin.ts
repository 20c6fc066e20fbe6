/*
 * Lists the announcements of the chosen tab and shows one of them in full. A change of tab fills
 * the list through showList, and choosing an item, by hand or as the first one listed, marks it as
 * read, updates the warnings and puts its title, picture and text on the page. What was read is
 * saved when the window closes.
 */
import type { RichText, ScrollView } from '#engine';
import type { AnnounceConfig } from '#src/data/config/sheets/global_conf.ts';
import { LISTED_ANNOUNCEMENTS } from '#src/data/player/announcements.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { AnnounceItem } from './announceItem.ts';

/** What the game has to tell to all its players: a list, and the announcement that is chosen. */
export class AnnounceWin extends BaseWindow {
  listTabCtrl!: ListViewCtrl;
  tabGroup!: TabGroup;
  /** Holds the three parts of the announcement. */
  page!: ScrollView;
  richTitle!: RichText;
  titleImg!: RuntimeImg;
  richContent!: RichText;

  override isBlur = true;
  override hideBanner = true;
  override updateCurrency = false;

  private readonly choice = new Choice<AnnounceItem>();

  override show() {
    AudioMgr.inst.playUIOpen();
    // Nothing else fills the list, so the listener has to be in place before the tabs are set up.
    this.tabGroup.node.on('onTabChanged', this.showList, this);
    this.tabGroup.init([{ label: words_ch.announce_title, value: LISTED_ANNOUNCEMENTS, needWarning: true }]);
  }

  override handleClose() {
    UserDataMgr.instance.saveAnnounceAvatar();
    super.handleClose();
  }

  private showList(type: number) {
    this.listTabCtrl.removeAllItems();
    for (const announcement of GameCore.getAnnounceArr().filter((one) => one.type === type)) {
      const item = ViewUtil.createPrefabNode('prefabs/win/announceItem')?.component(AnnounceItem);
      if (!item) continue;
      // The id has to be set before init, which looks up the red point by it.
      item.value = announcement.id;
      item.init(announcement);
      item.node.on('choose', () => this.choose(item, announcement), this);
      this.listTabCtrl.addItem(item.node);
      // As long as nothing is chosen, the first item made is opened, and that also counts as
      // reading it.
      if (!this.choice.view) this.choose(item, announcement);
    }
    this.listTabCtrl.resizeContent();
  }

  private choose(item: AnnounceItem, announcement: AnnounceConfig) {
    this.choice.switchTo(item);
    // Marking comes first, because both the item's red point and the tab's warning are worked out
    // from what has been read.
    UserDataMgr.instance.addAnnounce(item.value);
    item.updateRedPoint();
    this.tabGroup.setWarningActive(
      LISTED_ANNOUNCEMENTS,
      UserDataMgr.instance.hasUnreadAnnounce ? WarningIconType.Warning : WarningIconType.None,
    );
    this.showContent(announcement);
  }

  private showContent({ contentTitle = '', img = '', content = '' }: AnnounceConfig) {
    this.richTitle.text = contentTitle;
    this.richTitle.node.active = !!contentTitle;
    this.titleImg.node.active = !!img;
    if (img) this.titleImg.load(`announce/${img}`);
    // The line break sets the text off from what stands above it. It also means that the text is
    // never empty, so the node is shown or hidden by the content itself.
    this.richContent.text = `\n${content}`;
    this.richContent.node.active = !!content;
    // All announcements share this scroll view, which would otherwise stay where the previous one
    // was left.
    this.page.scrollTo(0, 1);
  }
}
