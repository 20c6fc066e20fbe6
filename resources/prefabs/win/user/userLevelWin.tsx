/*
 * Builds the dialog where a player picks avatars and borders, one cosmetics panel for each under a
 * shared row of tabs. UserLevelWin gets the tab group, the title label and both views, so it can
 * switch panels and change the heading.
 */
import { call, Label, ref, Widget } from '#engine';
import { CosmeticsPanel, cosmeticsParts, Dialog, TopTabs } from '#kit';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { AvatarView } from '#src/windows/profile/cosmetics/avatarView.ts';
import { GameBorderView } from '#src/windows/profile/cosmetics/gameBorderView.ts';
import { UserLevelWin } from '#src/windows/profile/cosmetics/userLevelWin.ts';
import { AVATAR_CELL } from './avatarItemView.tsx';
import { BORDER_CELL } from './gameBorderItemView.tsx';

export default () => {
  const win = ref(UserLevelWin);
  // The title ref goes through the dialog's own parts, because the dialog creates that label and
  // not this tree.
  const parts = {
    tabGroup: ref(TabGroup),
    title: ref(Label),
    avatarNode: ref(AvatarView),
    gameborderNode: ref(GameBorderView),
  };
  // Two separate calls, since each panel fills its own set of refs; one shared set would tie both
  // views to the same nodes.
  const [avatars, borders] = [cosmeticsParts(), cosmeticsParts()];
  // The tabs start at x -604, the left edge of the content: half of 1300 is 650, less the inset of
  // 46.
  return (
    <Dialog
      name="userLevelWin"
      title=""
      width={1300}
      height={780}
      onClose={call(win, 'onClose')}
      parts={{ title: parts.title }}
    >
      <UserLevelWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-604} y={270} tabWidth={150} />
      <node name="content">
        <Widget left={46} right={46} top={156} bottom={44} />
        <CosmeticsPanel
          name="avatars"
          parts={avatars}
          view={parts.avatarNode}
          cell={AVATAR_CELL}
          picture={{ width: 172, height: 172 }}
        >
          <AvatarView ref={parts.avatarNode} {...avatars} />
        </CosmeticsPanel>
        <CosmeticsPanel
          name="borders"
          parts={borders}
          view={parts.gameborderNode}
          cell={BORDER_CELL}
          picture={{ width: 172, height: 172 }}
        >
          <GameBorderView ref={parts.gameborderNode} {...borders} />
        </CosmeticsPanel>
      </node>
    </Dialog>
  );
};
