/*
 * Builds a spell button: a plate with the spell's name, two glows for usable and selected, marks
 * for a count and a tick box. SpellComp receives refs to these pieces and switches or fills them,
 * while the count has a component of its own, SpellCountComp, reached through one of the refs.
 */
import { asset, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { type ElementProps, Text } from '#kit';
import { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { SpellCountComp } from '#src/battle/views/controls/spellCountComp.ts';

/** Less high than what can be touched: in the bar neighbours overlap. */
const PLATE = { width: 134, height: 50 };
/**
 * Seven units larger than the plate on each side, 148 by 64, so that a rim shows around it. The
 * active: false is part of the spread, so both glows start hidden.
 */
const GLOW = { width: PLATE.width + 14, height: PLATE.height + 14, active: false };

export default ({ ref: button, children, ...place }: ElementProps & { ref?: Ref<SpellComp> } = {}) => {
  // The keys must match the attributes of SpellComp, which gets the object whole. Note that
  // spellCount points at a component and not at its node.
  const parts = {
    activeNode: ref(Node),
    spellName: ref(Label),
    selectedNode: ref(Node),
    bgSp: ref(Sprite),
    preFaceUpNode: ref(Node),
    preFaceUpSelectNode: ref(Node),
    spellCount: ref(SpellCountComp),
  };
  // The three count marks take 3 * 14 + 2 * 4 = 50 units, well inside the plate, and are named
  // count_0 to count_2. In the tick box, the second picture is a child of the first, so it shows
  // only while both nodes are active.
  return (
    <node name="spell" width={140} height={60} {...place}>
      <SpellComp ref={button} {...parts} />
      <node name="bg" {...PLATE}>
        <Sprite ref={parts.bgSp} />
      </node>
      <node ref={parts.activeNode} name="usable" {...GLOW}>
        <Sprite picture={asset('picture', 'kit/battle/spellUsable')} />
      </node>
      <node ref={parts.selectedNode} name="selected" {...GLOW}>
        <Sprite picture={asset('picture', 'kit/battle/spellSelected')} />
      </node>
      <Text ref={parts.spellName} y={2} size={23} color={0xffffff} outline={1.5} />
      <node name="spellCount" active={false} y={-22} height={14}>
        <SpellCountComp ref={parts.spellCount} />
        <Layout kind="row" spacing={4} fit="width" />
        {[0, 1, 2].map((index) => (
          <node name={`count_${index}`} width={14} height={14}>
            <Sprite picture={asset('picture', 'battle/operate/icon_usecount')} />
          </node>
        ))}
      </node>
      <node ref={parts.preFaceUpNode} name="preFaceUp" active={false} x={-60} y={14} width={26} height={26}>
        <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_02')} />
        <node ref={parts.preFaceUpSelectNode} active={false} width={26} height={26}>
          <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_01')} />
        </node>
      </node>
      {children}
    </node>
  );
};
