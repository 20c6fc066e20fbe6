/*
 * Lays two scroll lists side by side, one for each width, and fills both from the same sample
 * messages. A user with id 1 is put in place before the first row is built.
 */
import { instantiate, type Node } from '#engine';
import { ScrollList } from '#kit';
import { gamedef } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ChatPrivateItem } from '#src/windows/social/chat/chatPrivateItem.ts';
import { sampleMessages } from '../sampleChat.ts';

const WIDTHS = [780, 650];

/** The rows of the chat in both widths. */
export function open(parent: Node) {
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo: gamedef.UserInfoForClient.create({ user_id: 1 }) });
  for (const [column, width] of WIDTHS.entries()) {
    // Column 0 stands at x -390 and column 1 at 380. Each list is 24 wider than its rows.
    const node = instantiate(
      <ScrollList list={{ spacingy: 8 }} x={column * 770 - 390} width={width + 24} height={860} />,
    );
    parent.addChild(node);
    const list = node.component(ListViewCtrl);
    for (const message of sampleMessages()) {
      const row = ViewUtil.createPrefabNode('prefabs/win/social/mobie/chatPrivateItem')?.component(ChatPrivateItem);
      if (!row || !list) continue;
      row.setItemWidth(width);
      row.setData(message);
      list.addItem(row.node, undefined, true);
    }
    // Runs once for each list, after its last row is in.
    list?.resizeContent();
  }
}
