/*
 * Lays out the page of a hero's exclusive build card: the card with arrows and page dots on the
 * left, its quest on the right. ExclusivebuildcardView receives refs to the parts that change, and
 * also the full width of the progress bar, since the fill has no width of its own here. The arrows
 * and the claim button call back into the same view.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { BuildCardView, colors, FillsParent, PageDots, PrimaryButton, Rule, SignButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { ExclusivebuildcardView } from '#src/windows/collection/exclusivebuildcardView.ts';

/** What the view gives its card. */
const SCALE = 1.44;
/**
 * Size of the fill when complete, not of the track. The track is 6 larger both ways, which leaves
 * a border of 3 around the fill.
 */
const BAR = { width: 324, height: 14 };

export default () => {
  const view = ref(ExclusivebuildcardView);
  // These refs are spread onto the view, so the keys must stay equal to its property names,
  // spelling included.
  const parts = {
    effNode: ref(Node),
    buildCardComp: ref(BuildCardComp),
    pageComp: ref(PageComp),
    prevNode: ref(Node),
    nextNode: ref(Node),
    cardCountLabel: ref(Label),
    notOwnNode: ref(Node),
    questName: ref(Label),
    questCountLabel: ref(Label),
    conditonCountLabel: ref(Label),
    progressNode: ref(Node),
    progressUitrans: ref(Node),
    getBtn: ref(CommonBtn),
    rewardedNode: ref(Node),
  };
  // The light takes the same scale as the card, so that the two match in size; under the outer 1.3
  // that comes to 1.872. The arrows at x -430 and 50 lie 240 to either side of the card's centre
  // at -190. The track starts at -165 and is 330 wide, and a full fill runs from 3 to 327 inside
  // it. The claim button and the rewarded sign share one place at y -128, and no state node begins
  // inactive, so which of them is seen has to be decided at run time.
  return (
    <node name="exclusivebuildcardView" width={1600} height={900}>
      <FillsParent />
      <ExclusivebuildcardView ref={view} {...parts} progressWidth={BAR.width} />
      <node name="card" x={-190} y={-20} scaleX={1.3} scaleY={1.3}>
        <node width={330} height={330} scaleX={1.7} scaleY={1.7}>
          <Sprite picture={asset('picture', 'kit/halo')} />
        </node>
        <BuildCardView ref={parts.buildCardComp} />
        <node ref={parts.effNode} name="light" scaleX={SCALE} scaleY={SCALE} />
      </node>
      <node ref={parts.prevNode} name="prev" x={-430} y={-20}>
        <SignButton picture="kit/back" onClick={call(view, 'prevClick')} />
      </node>
      <node ref={parts.nextNode} name="next" x={50} y={-20} scaleX={-1}>
        <SignButton picture="kit/back" onClick={call(view, 'nextClick')} />
      </node>
      <PageDots ref={parts.pageComp} x={-190} y={-300} />
      <Text ref={parts.cardCountLabel} x={-190} y={-336} size={20} color={colors.quiet} />
      <node name="quest" x={390} y={-20} width={560} height={400}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <Text y={152} text={words_ch.derodetail_tab_2} size={30} color={colors.title} outline={1.5} />
        <node y={116}>
          <Rule width={440} />
        </node>
        <Text ref={parts.questCountLabel} x={236} y={152} anchorX={1} size={20} color={colors.quiet} />
        <Text
          ref={parts.questName}
          y={54}
          width={480}
          box="grow"
          align="center"
          size={24}
          lineHeight={34}
          color={colors.text}
        />
        <node ref={parts.progressNode} name="progress" y={-24}>
          <node x={-BAR.width / 2 - 3} anchorX={0} width={BAR.width + 6} height={BAR.height + 6}>
            <Sprite picture={asset('picture', 'kit/track')} />
            <node ref={parts.progressUitrans} x={3} anchorX={0} height={BAR.height}>
              <Sprite picture={asset('picture', 'popup/illustratedbook/mainwin/bg_jingdutiao_03')} />
            </node>
          </node>
          <Text ref={parts.conditonCountLabel} y={-28} size={22} color={colors.value} />
        </node>
        <PrimaryButton
          ref={parts.getBtn}
          name="claim"
          y={-128}
          label={words_ch.btl_get}
          onClick={call(view, 'getReward')}
        />
        <node ref={parts.rewardedNode} name="rewarded" y={-128} width={64} height={64}>
          <Sprite picture={asset('picture', 'base/item/icon_rewarded')} />
        </node>
        <node ref={parts.notOwnNode} name="notOwnHero">
          <Text text={words_ch.exclusive_notOwned} size={24} color={colors.soft} />
        </node>
      </node>
    </node>
  );
};
