/*
 * Builds the full recharge window with side tabs, putting the recharge page and the VIP page into
 * the same frame. RechargeWin holds refs to the tab group and to both pages' controllers, which
 * are passed to the page prefabs as `ref`.
 */
import { call, ref } from '#engine';
import { FullWindow, SideTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RechargeCtrl } from '#src/windows/recharge/rechargeCtrl.ts';
import { RechargeWin } from '#src/windows/recharge/rechargeWin.ts';
import { VipCtrl } from '#src/windows/recharge/vipCtrl.ts';
import RechargeTab from './recharge/rechargeTab.tsx';
import VipTab from './recharge/vipTab.tsx';

export default () => {
  const win = ref(RechargeWin);
  const parts = { tabGroup: ref(TabGroup), recharge: ref(RechargeCtrl), vip: ref(VipCtrl) };
  // FullWindow takes the tabs as a prop, not as a child; RechargeWin reaches them through the same
  // ref.
  const tabs = <SideTabs ref={parts.tabGroup} />;
  return (
    <FullWindow name="rechargeWin" title={words_ch.recharge_tab_1} onBack={call(win, 'onClose')} tabs={tabs}>
      <RechargeWin ref={win} {...parts} />
      <RechargeTab ref={parts.recharge} />
      <VipTab ref={parts.vip} />
    </FullWindow>
  );
};
