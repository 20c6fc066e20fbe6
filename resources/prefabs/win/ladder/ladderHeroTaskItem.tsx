/*
 * Lays out the card of a ladder task with a hero, a reward, a status text and a button to claim
 * it. LadderTaskItem gets the parts as refs, and the button calls its clickReward.
 */
import { asset, call, Node, RichText, ref, Skeleton, Sprite } from '#engine';
import { HeroView, ItemView, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RichtextComp } from '#src/ui/display/richtextComp.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { LadderTaskItem } from '#src/windows/ladder/tasks/ladderTaskItem.ts';

/**
 * The veil for a finished task has this size too, so it covers the whole card.
 */
export const LADDER_TASK_SIZE = { width: 320, height: 560 };

export default () => {
  const item = ref(LadderTaskItem);
  const parts = {
    ground: ref(Sprite),
    hero: ref(HeroItemComp),
    reward: ref(ItemComp),
    mask: ref(Node),
    statusText: ref(RichText),
    claimBtn: ref(Node),
    effect: ref(Skeleton),
  };
  // Status text and claim button share y -228, so they are meant to show one at a time. Both
  // follow the veil and stay bright above it, while hero and reward lie beneath and are dimmed.
  // The light is at the hero's y 116 and comes last, so it plays over the hero.
  return (
    <node name="ladderHeroTaskItem" {...LADDER_TASK_SIZE}>
      <LadderTaskItem ref={item} {...parts} />
      <Sprite ref={parts.ground} picture={asset('picture', 'popup/ladder/bg_mr_02')} />
      <HeroView ref={parts.hero} y={116} flags={{ enableTips: true, enableNativeTips: true }} />
      <ItemView ref={parts.reward} y={-92} flags={{ enableTips: true, enableName: true }} />
      <node ref={parts.mask} name="done" active={false} {...LADDER_TASK_SIZE}>
        <Sprite picture={asset('picture', 'kit/veil')} />
      </node>
      <node y={-228} height={44}>
        <RichText ref={parts.statusText} size={28} lineHeight={44} />
        <RichtextComp />
      </node>
      <node ref={parts.claimBtn} y={-228}>
        <PrimaryButton name="claim" label={words_ch.btl_get} onClick={call(item, 'clickReward')} />
      </node>
      <node name="light" y={116}>
        <Skeleton ref={parts.effect} data={asset('skeleton', 'resruntime/animate/UI/ttrw/ttrw')} />
      </node>
    </node>
  );
};
