import { asset, call, Label, Mask, ref, Skeleton, Sprite } from '#engine';
import { Dialog, TopTabs } from '#kit';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroAnimateWin } from '#src/windows/collection/heroAnimateWin.ts';

const SIZE = { width: 880, height: 800 };
/** Below the tabs. Light that a spell throws further than this would cover them. */
const STAGE = { width: 850, height: 632 };
/** A figure that leaps at its foe stays on the stage. */
const SCALE = 1.5;

export default () => {
  const win = ref(HeroAnimateWin);
  const parts = { titleLabel: ref(Label), tabGroup: ref(TabGroup), spineComp: ref(RuntimeSpine) };
  return (
    <Dialog name="heroAnimateWin" title="" {...SIZE} parts={{ title: parts.titleLabel }} onClose={call(win, 'onClose')}>
      <HeroAnimateWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-390} y={276} tabWidth={146} />
      <node name="stage" y={-66} {...STAGE}>
        <Mask />
        <node width={640} height={640}>
          <Sprite picture={asset('picture', 'kit/halo')} />
        </node>
        <node name="figure" scaleX={SCALE} scaleY={SCALE}>
          <Skeleton />
          <RuntimeSpine ref={parts.spineComp} />
        </node>
      </node>
    </Dialog>
  );
};
