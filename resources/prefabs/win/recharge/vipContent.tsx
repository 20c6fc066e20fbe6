/*
 * Lays out a VIP page as three columns: the level's badge with the player's progress, the
 * privileges, and two reward boxes. VipPageNodeComp receives the refs, including those of the
 * components inside the privilege and reward pieces, and so can fill the whole page from one
 * place. A caller can supply the ref for it, and the level-up button calls through that same ref.
 */
import { call, Label, Layout, ProgressBar, type Ref, ref, Skeleton } from '#engine';
import { colors, LoadedPicture, Meter, PlainButton, Rule, Text, VipPrivileges, VipReward } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { VipPageNodeComp } from '#src/windows/recharge/vipPageNodeComp.ts';
import { VipPrivilegesComp } from '#src/windows/recharge/vipPrivilegesComp.ts';
import { VipRewardComp } from '#src/windows/recharge/vipRewardComp.ts';

/** The page of a VIP level: its badge and the player's own standing, what it brings, and its gifts. */
export default ({ ref: page = ref(VipPageNodeComp) }: { ref?: Ref<VipPageNodeComp> } = {}) => {
  // The exclusive and weekly parts have the same type, so only the property name tells them apart.
  // Swapping the refs would pass type checking and put each reward in the other's box.
  const parts = {
    badge: ref(RuntimeSpine),
    levelName: ref(RuntimeImg),
    privileges: ref(VipPrivilegesComp),
    exclusive: ref(VipRewardComp),
    weekly: ref(VipRewardComp),
    ownBadge: ref(RuntimeImg),
    activeText: ref(Label),
    expText: ref(Label),
    expBar: ref(ProgressBar),
  };
  // No width is set because the row layout takes it from the columns: 330, the width of the
  // privileges and 400, with 18 between neighbours. In the first column the level caption ends at
  // -14 and the 64 wide badge beside it starts at 34 - 32 = 2, which leaves 16 between them
  // whatever the caption's length.
  return (
    <node name="vipContent" height={740}>
      <Layout kind="row" spacing={18} fit="width" />
      <VipPageNodeComp ref={page} {...parts} />
      <node name="standing" width={330} height={700}>
        <node y={210}>
          <Skeleton />
          <RuntimeSpine ref={parts.badge} />
        </node>
        <LoadedPicture ref={parts.levelName} y={50} width={240} height={70} />
        <node y={-8}>
          <Rule width={280} />
        </node>
        <Text text={words_ch.vip_levelinfo} x={-14} y={-58} anchorX={1} size={24} color={colors.soft} />
        <LoadedPicture ref={parts.ownBadge} x={34} y={-54} width={64} height={64} />
        <Text ref={parts.activeText} y={-112} size={20} color={colors.value} addFontSize={2} />
        <Meter ref={parts.expBar} color={colors.exp} y={-152} width={280} height={16} />
        <Text ref={parts.expText} y={-182} size={20} color={colors.text} addFontSize={2} />
        <PlainButton name="levelup" label={words_ch.btl_levelup} y={-262} onClick={call(page, 'onClickOpenView')} />
      </node>
      <VipPrivileges ref={parts.privileges} />
      <node width={400} height={700}>
        <VipReward ref={parts.exclusive} y={179} />
        <VipReward ref={parts.weekly} y={-179} />
      </node>
    </node>
  );
};
