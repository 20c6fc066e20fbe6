/*
 * Draws one season card and wires its labels and rank skeleton into UserLadderItemComp, which
 * writes the season's data into them. The card serves both as a prefab of its own, through the
 * default export, and as a part that another view can place and hold by ref.
 */
import { asset, Label, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { colors, LoadedSkeleton, Rule, Text } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { UserLadderItemComp } from '#src/windows/profile/seasons/userLadderItemComp.ts';

/**
 * The season list takes its cell size from here too, so cell and card change together; the label
 * offsets below are fixed for a height of 620.
 */
export const SEASON_CARD = { width: 360, height: 620 };

/** A season on the ladder; `ladderInfo` fills it. */
export function SeasonCard({ ref: card, ...place }: NodeAttributes & { ref?: Ref<UserLadderItemComp> }) {
  const parts = {
    scoreLabel: ref(Label),
    rankLabel: ref(Label),
    countLabel: ref(Label),
    winrateLabel: ref(Label),
    seasonLabel: ref(Label),
    durationLabel: ref(Label),
    rankImg: ref(RuntimeSpine),
  };
  // The place attributes are spread after the card size, so a caller may override width or height.
  return (
    <node name="season" {...SEASON_CARD} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <UserLadderItemComp ref={card} {...parts} />
      <Text ref={parts.seasonLabel} y={266} size={32} color={colors.title} outline={1.5} />
      <Text ref={parts.durationLabel} y={226} size={18} color={colors.soft} addFontSize={2} />
      <LoadedSkeleton ref={parts.rankImg} y={62} scaleX={0.82} scaleY={0.82} />
      <Text ref={parts.rankLabel} y={-106} size={36} color={colors.value} outline={2} />
      <node y={-144}>
        <Rule width={300} />
      </node>
      <Text ref={parts.countLabel} y={-176} size={22} addFontSize={2} />
      <Text ref={parts.winrateLabel} y={-214} size={22} addFontSize={2} />
      <Text ref={parts.scoreLabel} y={-256} size={22} color={colors.gain} addFontSize={2} />
    </node>
  );
}

export default () => <SeasonCard />;
