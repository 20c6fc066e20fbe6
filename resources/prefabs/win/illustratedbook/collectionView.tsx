/*
 * Lays out the collection page: a name and a line of text, arrows for turning pages, page dots, a
 * scrolling list and a row for rewards. CollectionView gets refs to these parts, and the arrows
 * call its prevClick and nextClick. The list and the reward row are empty here and are filled at
 * run time.
 */
import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { AtSide, colors, FillsParent, PageDots, Rule, ScrollList, SignButton, Text } from '#kit';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { CollectionView } from '#src/windows/collection/collectionView.ts';

const PANEL = { width: 640, height: 772 };
/**
 * Width of the rule above the reward row; the row itself takes its width from its children.
 */
const CHESTS = 560;

/** For a whole screen with a picture behind it: a panel on the right. */
export default () => {
  const view = ref(CollectionView);
  const parts = {
    ctrl: ref(ListViewCtrl),
    pageComp: ref(PageComp),
    prevNode: ref(Node),
    nextNode: ref(Node),
    collectionName: ref(Label),
    collectionLabel: ref(Label),
    rewardContainer: ref(Node),
  };
  // Three cells of 180 with gaps of 8 take 556 of the list's 600; a fourth would need 744. The
  // cell size must match the prefab shown in the list. The next arrow is the back picture mirrored
  // by scaleX -1.
  return (
    <node name="collectionView" width={1600} height={900}>
      <FillsParent />
      <CollectionView ref={view} {...parts} />
      <node name="book" {...PANEL}>
        <AtSide right={24} top={100} />
        <Sprite picture={asset('picture', 'kit/panel')} />
        <Text ref={parts.collectionName} y={340} size={32} color={colors.title} outline={1.5} />
        <Text ref={parts.collectionLabel} y={300} size={21} color={colors.soft} />
        <node ref={parts.prevNode} name="prev" x={-270} y={326}>
          <SignButton picture="kit/back" onClick={call(view, 'prevClick')} />
        </node>
        <node ref={parts.nextNode} name="next" x={270} y={326} scaleX={-1}>
          <SignButton picture="kit/back" onClick={call(view, 'nextClick')} />
        </node>
        <PageDots ref={parts.pageComp} y={270} />
        <ScrollList
          ref={parts.ctrl}
          x={8}
          y={0}
          width={600}
          height={504}
          list={{ itemWidth: 180, itemHeight: 332, spacingx: 8, spacingy: 6 }}
        />
        <node y={-256}>
          <Rule width={CHESTS} />
        </node>
        <node ref={parts.rewardContainer} name="chests" y={-318} height={101}>
          <Layout kind="row" spacing={6} fit="width" />
        </node>
      </node>
    </node>
  );
};
