import { asset, call, Label, ref, Skeleton, Sprite } from '#engine';
import { Dialog, TopTabs } from '#kit';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroAnimateWin } from '#src/windows/collection/heroAnimateWin.ts';

const SIZE = { width: 860, height: 800 };

export default () => {
  const win = ref(HeroAnimateWin);
  const parts = { titleLabel: ref(Label), tabGroup: ref(TabGroup), spineComp: ref(RuntimeSpine) };
  return (
    <Dialog name="heroAnimateWin" title="" {...SIZE} parts={{ title: parts.titleLabel }} onClose={call(win, 'onClose')}>
      <HeroAnimateWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-390} y={264} tabWidth={180} />
      <node y={-80} width={620} height={620}>
        <Sprite picture={asset('picture', 'kit/halo')} />
      </node>
      <node name="stage" y={-80} scaleX={1.8} scaleY={1.8}>
        <Skeleton />
        <RuntimeSpine ref={parts.spineComp} />
      </node>
    </Dialog>
  );
};
