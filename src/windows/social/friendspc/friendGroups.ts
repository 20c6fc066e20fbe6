/*
 * Builds one flat list out of four foldable groups and keeps it in step with the social data. The
 * groups hold the last lists read; records flattens them into titles and players, and build turns
 * these into rows. News of a player or group refreshes existing rows, while a change of membership
 * or a fold makes rows anew. The selection is stored as group and user id, apart from the rows, so
 * it outlives their removal.
 */
import { Component, type InputEvent, type Node } from '#engine';
import { SocialViewType, type UserEntry } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { TipsMgr } from '#src/ui/tips/tipsMgr.ts';
import { SocialitemPC } from './socialitemPC.ts';
import { SocialTitleItemPC } from './socialTitleItemPC.ts';
import { SocialUserItemPC } from './socialUserItemPC.ts';

const { Friend, Recent, Stranger, Black, All } = SocialViewType;
const GROUPS = [Friend, Recent, Stranger, Black] as const;
const RIGHT_BUTTON = 2;

type Group = { type: SocialViewType; users: readonly UserEntry[]; isOpen: boolean };
/** A row of the list; without a player it is the group's title. */
type Record = { group: Group; user?: UserEntry };

/**
 * The blacklist has a getter of its own; the other groups are read by their type.
 */
const usersOf = (type: SocialViewType): readonly UserEntry[] =>
  type === Black ? SocialDataMgr.instance.getBlackListDataArr() : SocialDataMgr.instance.getSocialDataArr(type);

/** Everybody whom the player knows, in groups that can be folded. The node emits "chosen" (entry). */
export class FriendGroups extends Component {
  mainCtrl!: ListViewCtrl;

  /**
   * The order of GROUPS is the order on the screen. Only the friends start unfolded, and the users
   * stay empty until readAll has run.
   */
  private readonly groups: Group[] = GROUPS.map((type) => ({ type, users: [], isOpen: type === Friend }));
  /** One player of one group: he may stand in several. */
  private selected: { type: SocialViewType; userId: number } | undefined;

  get firstFriend(): UserEntry | undefined {
    return usersOf(Friend)[0];
  }

  /** Reads all groups anew, and chooses a player. */
  open(chosen: UserEntry | undefined) {
    // The chosen player is marked in the friends group, so the caller should pass a friend.
    // Without one the former selection stays. Nothing is emitted here, unlike after a click.
    if (chosen) this.selected = { type: Friend, userId: chosen.userId };
    this.refreshList();
  }

  /** Somebody has come or gone. */
  refreshList() {
    this.readAll();
    this.build();
  }

  /** Something is new of one player, of a group or of everybody; nobody has come or gone. */
  refreshItem(type?: SocialViewType, userId = 0) {
    // Without a type all groups are read again, with one only the group that has it. The rows then
    // follow: without a user id each of them is refreshed, otherwise only those of that player, in
    // the named group, or in all groups if the type is missing or All.
    if (type === undefined) this.readAll();
    for (const group of this.groups) if (group.type === type) group.users = usersOf(type);
    for (const row of this.rows) {
      if (!userId) this.refreshRow(row);
      else if (row.mId === userId && (type === undefined || type === All || type === row.type)) row.refreshUI();
    }
  }
  private refreshRow(row: SocialitemPC) {
    // A title can't refresh itself from a player; its numbers are counted from its group's users.
    const group = this.groups.find(({ type }) => type === row.type);
    if (group && row instanceof SocialTitleItemPC) count(row, group);
    else row.refreshUI();
  }

  private get rows(): SocialitemPC[] {
    return this.mainCtrl.items.flatMap((node) => node.component(SocialitemPC) ?? []);
  }
  /**
   * A folded group gives its title alone. With two friends unfolded and the other three groups
   * folded there are six records: title, two players, three titles.
   */
  private get records(): Record[] {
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
    // The title marks where the group begins, and everything from it to the end is removed. On the
    // first build there is no title, so nothing is removed and all records are added. If the
    // second group is folded under a first one with two players, the three rows above it stay.
    const title = this.rows.find((row) => row instanceof SocialTitleItemPC && row.type === first.type);
    const old = title ? mainCtrl.items.slice(mainCtrl.items.indexOf(title.node)) : [];
    for (const node of old) mainCtrl.removeItem(node);
    mainCtrl.relayoutItems();
    const { records } = this;
    // The first record of a group is its title, so this slice starts at the same place as the
    // removal did.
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
  private createUser({ type }: Group, user: UserEntry): Node | undefined {
    const row = ViewUtil.createPrefabNode('prefabs/win/social/pc/socialitemPC')?.component(SocialUserItemPC);
    row?.setData(user, type);
    // A row made anew gets its mark back here, as when a group is folded and opened again.
    if (row) row.selected = this.isSelected(row);
    row?.node.on('mouseDown', (event: InputEvent) => this.onClickSelectedFriendItem(row, event), this);
    return row?.node;
  }

  private onSelectTitle(group: Group) {
    AudioMgr.inst.playClick();
    group.isOpen = !group.isOpen;
    // The groups below are made anew together with this one, so their users are read again too.
    this.readAll();
    this.build(group);
  }

  private isSelected({ type, mId }: SocialitemPC): boolean {
    return !!this.selected && this.selected.type === type && this.selected.userId === mId;
  }
  private onClickSelectedFriendItem(pressed: SocialUserItemPC, event: InputEvent) {
    const { mData, type, mId } = pressed;
    if (!mData || type === undefined) return;
    // The right button opens the tips as well; the player is still selected and "chosen" still
    // goes out.
    if (event.button === RIGHT_BUTTON) TipsMgr.showMousePCTips(mId, event);
    this.selected = { type, userId: mId };
    // All player rows are compared again, which takes the mark off the former one. The same player
    // in another group isn't marked, as the type differs.
    for (const row of this.rows) if (row instanceof SocialUserItemPC) row.selected = this.isSelected(row);
    this.node.emit('chosen', mData);
  }
}

function count(title: SocialTitleItemPC, { users }: Group) {
  title.setData(SocialDataMgr.instance.getSocialOnlineFreeCount(users), users.length);
}
