/*
 * Builds a hero's head cell by giving one set of refs to both LadderHeroItemComp and the HeadCell
 * that draws it.
 */
import { HERO_HEAD_SIZE, HeadCell, headCellRefs } from '#kit';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';

export default () => {
  const refs = headCellRefs();
  return (
    <node name="ladderHeroItem" {...HERO_HEAD_SIZE}>
      <LadderHeroItemComp {...refs} />
      <HeadCell refs={refs} />
    </node>
  );
};
