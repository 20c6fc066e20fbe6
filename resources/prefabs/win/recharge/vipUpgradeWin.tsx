/*
 * Builds the VIP upgrade window: badge animations on the left, privileges in the middle, the
 * reward on the right and a close button in the corner. VipUpgradeWin is the frame's `content` and
 * gets refs to both badges and both panels.
 */
import { call, ref, Skeleton } from '#engine';
import { CloseButton, Dim, VipPrivileges, VipReward, WindowFrame } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { VipPrivilegesComp } from '#src/windows/recharge/vipPrivilegesComp.ts';
import { VipRewardComp } from '#src/windows/recharge/vipRewardComp.ts';
import { VipUpgradeWin } from '#src/windows/recharge/vipUpgradeWin.ts';

export default () => {
  const win = ref(VipUpgradeWin);
  const parts = {
    comp: ref(VipPrivilegesComp),
    compReward: ref(VipRewardComp),
    vipIcon: ref(RuntimeSpine),
    vipIcon1: ref(RuntimeSpine),
  };
  // Shared by both badges, so that the second lies exactly over the first; change one without the
  // other and they drift apart.
  const badge = { x: -400, y: 20, scaleX: 1.6, scaleY: 1.6 };
  // Privileges and reward start active but at opacity 0, so they stay unseen until their opacity
  // is raised.
  return (
    <WindowFrame name="vipUpgradeWin" growth={0.1} content={<VipUpgradeWin ref={win} {...parts} />}>
      {/* Once more than under a dialog: the badges have no panel behind them. */}
      <Dim />
      <node name="panel" width={1320} height={760}>
        <node {...badge}>
          <Skeleton />
          <RuntimeSpine ref={parts.vipIcon} />
        </node>
        <node {...badge}>
          <Skeleton />
          <RuntimeSpine ref={parts.vipIcon1} />
        </node>
        <VipPrivileges ref={parts.comp} x={20} height={600} opacity={0} />
        <VipReward ref={parts.compReward} x={450} opacity={0} />
        <CloseButton name="close" x={626} y={330} onClick={call(win, 'onClose')} />
      </node>
    </WindowFrame>
  );
};
