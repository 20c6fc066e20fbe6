import { Component, type InputEvent, type Node } from '#engine';
import { SocialViewType, type UserEntry } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { SocialitemPC } from './socialitemPC.ts';
import { SocialTitleItemPC } from './socialTitleItemPC.ts';
import { SocialUserItemPC } from './socialUserItemPC.ts';

const { Friend, Recent, Stranger, StrangerRecommon, Black, All } = SocialViewType;
const GROUPS = [Friend, Recent, Stranger, Black] as const;
const RIGHT_BUTTON = 2;

type Group = { type: SocialViewType; users: readonly UserEntry[]; isOpen: boolean };
/** A row of the list; without a player it is the group's title. */
type Row = { group: Group; user?: UserEntry };

const usersOf = (type: SocialViewType): readonly UserEntry[] =>
  type === Black ? SocialDataMgr.instance.getBlackListDataArr() : SocialDataMgr.instance.getSocialDataArr(type);

/** Everybody whom the player knows, in groups that can be folded. The node emits "chosen". */
export class FriendGroups extends Component {
  mainCtrl!: ListViewCtrl;

  private readonly groups: Group[] = GROUPS.map((type) => ({ type, users: [], isOpen: type === Friend }));
  /** One player of one group: he may stand in several. */
  private selected: Required<Row> | undefined;

  /** Whom the player has chosen, as long as he is in a group. */
  get chosen(): UserEntry | undefined {
    return this.selected?.user;
  }

  /** Reads all groups, and chooses the first friend. */
  open() {
    this.readAll();
    const [group] = this.groups;
    const [user] = group.users;
    this.selected = user && { group, user };
    this.build();
  }

  /** Somebody has come or gone, maybe from one group to another. */
  refreshList() {
    this.readAll();
    const places = this.groups.flatMap((group) =>
      group.users.filter(({ userId }) => userId === this.chosen?.userId).map((user) => ({ group, user })),
    );
    this.selected = places.find(({ group }) => group === this.selected?.group) ?? places[0];
    this.build();
  }

  /** Something is new of one player, of a group or of everybody; nobody has come or gone. */
  refreshItem(type?: SocialViewType, userId = 0) {
    if (type === StrangerRecommon) return;
    if (type === undefined) this.readAll();
    for (const group of this.groups) if (group.type === type) group.users = usersOf(type);
    for (const row of this.rows) {
      const group = this.groups.find((group) => group.type === row.type);
      if (group && row instanceof SocialTitleItemPC) count(row, group);
      else if (!userId || (row.mId === userId && [undefined, All, row.type].includes(type))) row.refreshUI();
    }
  }

  private get rows(): SocialitemPC[] {
    return this.mainCtrl.items.flatMap((node) => node.component(SocialitemPC) ?? []);
  }
  private get records(): Row[] {
    return this.groups.flatMap((group) => [
      { group },
      ...(group.isOpen ? group.users.map((user) => ({ group, user })) : []),
    ]);
  }
  private readAll() {
    for (const group of this.groups) group.users = usersOf(group.type);
  }

  /** Makes the rows of all groups from one on anew; those above stay as they are. */
  private build(first = this.groups[0]) {
    const { mainCtrl } = this;
    const title = this.rows.find((row) => row instanceof SocialTitleItemPC && row.type === first.type);
    const above = title ? mainCtrl.items.indexOf(title.node) : 0;
    // Emptied as a whole, the list stays where the player has scrolled it.
    if (!above) mainCtrl.removeAllItems(false);
    for (const node of mainCtrl.items.slice(above)) mainCtrl.removeItem(node);
    mainCtrl.relayoutItems();
    const { records } = this;
    mainCtrl.fillInSlices(records.slice(records.findIndex(({ group }) => group === first)), ({ group, user }) => {
      const row = user ? this.createUser(group, user) : this.createTitle(group);
      if (row) mainCtrl.addItem(row, SocialitemPC, true);
    });
  }

  private createTitle(group: Group): Node | undefined {
    const title = ViewUtil.createPrefabNode('prefabs/win/social/pc/socialtitlePC')?.component(SocialTitleItemPC);
    title?.init(group.type, group.isOpen);
    if (title) count(title, group);
    title?.node.on('touchEnd', () => this.onSelectTitle(group), this);
    return title?.node;
  }
  private createUser(group: Group, user: UserEntry): Node | undefined {
    const row = ViewUtil.createPrefabNode('prefabs/win/social/pc/socialitemPC')?.component(SocialUserItemPC);
    row?.setData(user, group.type);
    if (row) row.selected = this.isSelected(row);
    row?.node.on('mouseDown', (event: InputEvent) => this.onClickSelectedFriendItem({ group, user }, event), this);
    return row?.node;
  }

  private onSelectTitle(group: Group) {
    AudioMgr.inst.playClick();
    group.isOpen = !group.isOpen;
    this.readAll();
    this.build(group);
  }

  private isSelected({ type, mId }: SocialitemPC): boolean {
    return this.selected?.group.type === type && this.chosen?.userId === mId;
  }
  private onClickSelectedFriendItem(pressed: Required<Row>, event: InputEvent) {
    if (event.button === RIGHT_BUTTON) TipsMgr.showMousePCTips(pressed.user.userId, event);
    this.selected = pressed;
    for (const row of this.rows) if (row instanceof SocialUserItemPC) row.selected = this.isSelected(row);
    this.node.emit('chosen');
  }
}

function count(title: SocialTitleItemPC, { users }: Group) {
  title.setData(SocialDataMgr.instance.getSocialOnlineFreeCount(users), users.length);
}
