/*
 * Builds two parts of the guild window, the log panel and the daily sign-in strip. Both start
 * inactive and take a required ref through which the window reaches their component. Inside, fresh
 * refs join that component to the tabs, list, button and skeleton that it works with.
 */
import { call, Layout, Node, type Ref, ref, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { GuildLogPanel } from '#src/windows/guild/own/guildLogPanel.ts';
import { GuildSignIn } from '#src/windows/guild/own/guildSignIn.ts';
import { LoadedSkeleton } from './buildCard.tsx';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { FillsParent } from './frame.tsx';
import { FixedPicture } from './loadedPicture.tsx';
import { ScrollList } from './scrollList.tsx';
import { TopTabs } from './tabs.tsx';
import { Text } from './text.tsx';

/**
 * Used for the strip and for the reward column inside it, so that the column's middle stays on the
 * strip's middle.
 */
const SIGN_IN = { height: 168 };
/**
 * Goes to both axes, so the skeleton shrinks without being distorted.
 */
const SEAL = 0.72;

/** The two logs of a guild, over the whole parent. The window shows them once it stands. */
export function GuildLogs({ ref: panel }: { ref: Ref<GuildLogPanel> }) {
  // `emptyNode` is created bare inside the list, with no text or picture of its own; GuildLogPanel
  // gets the ref to it.
  const parts = { activeTabGroup: ref(TabGroup), logCtrl: ref(ListViewCtrl), emptyNode: ref(Node) };
  // The tabs take the top 40 and the list begins at 54, which leaves a gap of 14. The list is
  // pinned on four sides, so it takes up what height the parent has left.
  return (
    <node name="logs" active={false}>
      <FillsParent />
      <GuildLogPanel ref={panel} {...parts} />
      <node height={40}>
        <Widget left={0} top={0} />
        <TopTabs ref={parts.activeTabGroup} tabWidth={150} />
      </node>
      <ScrollList ref={parts.logCtrl} list={{ column: 1, spacingy: 4 }}>
        <Widget left={0} right={0} top={54} bottom={0} />
        <node ref={parts.emptyNode} />
      </ScrollList>
    </node>
  );
}

/** The day's sign-in, along the lower edge of its parent, shown in the same way. */
export function SignInStrip({ ref: strip }: { ref: Ref<GuildSignIn> }) {
  // One ref serves two places: `signInBtn` is set by PrimaryButton and handed to GuildSignIn,
  // while the click comes back through `strip`, which is why that ref is required.
  const parts = { signInRewardNode: ref(Node), signInBtn: ref(CommonBtn), guildSignSpine: ref(RuntimeSpine) };
  // The left column ends at 10 + 170 = 180 and the rewards start at 190. Their node is 0 wide and
  // anchored left, so caption and items both begin at that edge and grow to the right. The button
  // is pinned to the right edge instead, so a wider parent widens the space between them.
  return (
    <FixedPicture path="kit/rowOn" {...SIGN_IN} active={false}>
      <Widget left={0} right={0} bottom={0} />
      <GuildSignIn ref={strip} {...parts} />
      <node width={170}>
        <Widget left={10} />
        <LoadedSkeleton ref={parts.guildSignSpine} scaleX={SEAL} scaleY={SEAL} />
      </node>
      <node anchorX={0} width={0} height={SIGN_IN.height}>
        <Widget left={190} />
        <Text text={words_ch.l_guildSignReward} anchorX={0} y={58} size={22} color={colors.soft} />
        <node ref={parts.signInRewardNode} anchorX={0} y={-14} height={100}>
          <Layout kind="row" spacing={10} countScale fit="width" />
        </node>
      </node>
      <node width={210}>
        <Widget right={26} />
        <PrimaryButton
          ref={parts.signInBtn}
          name="signIn"
          label={words_ch.btl_guildsignin}
          onClick={call(strip, 'clickSignIn')}
        />
      </node>
    </FixedPicture>
  );
}
