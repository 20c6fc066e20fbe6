/*
 * Takes the hero prefab with `isBoss` set and adds a component that gets the hero's card and a
 * hidden `detail` node. The button inside that node calls `showBossInfoWin` on the same component.
 */
import { call, Node, ref } from '#engine';
import { SmallButton } from '#kit';
import { BossMouseComponent } from '#src/battle/views/hero/bossMouseComponent.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { words_ch } from '#src/shell/words.ts';
import Hero from './hero.tsx';

export default () => {
  // Made before the tree, since its elements refer to one another.
  const [hero, mouse, detail] = [ref(HeroCardComp), ref(BossMouseComponent), ref(Node)];
  return (
    <Hero ref={hero} name="boss" isBoss>
      <BossMouseComponent ref={mouse} hero={hero} detail={detail} />
      {/* At the upper edge: a click on the card's middle chooses him as a target. */}
      <node ref={detail} name="detail" active={false} x={-8} y={112}>
        <SmallButton label={words_ch.boss_detail} width={84} onClick={call(mouse, 'showBossInfoWin')} />
      </node>
    </Hero>
  );
};
