/*
 * Builds the VIP page of the recharge window, with a previous and a next arrow pinned near its
 * left and right edges. VipCtrl gets refs to the pager, the page, both arrows and their warning
 * dots, and arrow clicks come back to its `onPreClick` and `onNextClick`.
 */
import { call, Node, type Ref, ref, Widget } from '#engine';
import { FillsParent, NextPage, PageDots, PreviousPage, WarningDot } from '#kit';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { VipCtrl } from '#src/windows/recharge/vipCtrl.ts';
import { VipPageNodeComp } from '#src/windows/recharge/vipPageNodeComp.ts';
import VipContent from './vipContent.tsx';

/** Lies in the recharge window, hidden until its tab is chosen. */
export default ({ ref: tab = ref(VipCtrl) }: { ref?: Ref<VipCtrl> } = {}) => {
  // The dots behind `pager` lie under an inactive node, so they are not drawn, yet VipCtrl still
  // holds their PageComp.
  const parts = {
    pager: ref(PageComp),
    page: ref(VipPageNodeComp),
    prev: ref(Node),
    next: ref(Node),
    prevDot: ref(WarningComponent),
    nextDot: ref(WarningComponent),
  };
  // `tab` is the caller's ref if one is passed and a fresh one otherwise; the arrows bind to it
  // either way.
  return (
    <node name="vipTab" width={1300} height={760} active={false}>
      <FillsParent />
      <VipCtrl ref={tab} {...parts} />
      <VipContent ref={parts.page} />
      <node active={false}>
        <PageDots ref={parts.pager} />
      </node>
      <node ref={parts.prev} width={72} height={72}>
        <Widget left={2} />
        <PreviousPage onClick={call(tab, 'onPreClick')} />
        <WarningDot ref={parts.prevDot} />
      </node>
      <node ref={parts.next} width={72} height={72}>
        <Widget right={2} />
        <NextPage onClick={call(tab, 'onNextClick')} />
        <WarningDot ref={parts.nextDot} />
      </node>
    </node>
  );
};
