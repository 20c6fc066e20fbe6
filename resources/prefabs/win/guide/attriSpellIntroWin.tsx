/*
 * Builds a tutorial dialog that sets a spell's two states side by side, with an arrow from the
 * first to the second, and shows a hero next to a list of three attributes. The spells, tips, hero
 * and attribute mark are created without content here; AttriSpellIntroWin receives their refs. The
 * fixed texts and pictures are set in the tree itself.
 */
import { asset, call, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Dialog, FixedPicture, HeroView, PrimaryButton, Text } from '#kit';
import { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { words_ch } from '#src/shell/words.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { AttriSpellIntroWin } from '#src/windows/guide/attriSpellIntroWin.ts';
import Spell from '../../game/spell.tsx';
import Tips from '../../tips/CardTips.tsx';

/** As high as the window puts its mark. */
const ATTRIBUTES = [
  { name: words_ch.attribute_0, picture: 'battle/hero/stength', y: 104 },
  { name: words_ch.attribute_1, picture: 'battle/hero/intellect', y: 67 },
  { name: words_ch.attribute_2, picture: 'battle/hero/speed', y: 30 },
];

/**
 * Both refs belong to the caller. Stage merely attaches them to its button and tip, which is how
 * one layout serves the inactive and the active spell while the window can still tell them apart.
 */
type StageProps = { name: string; x: number; spell: Ref<SpellComp>; tip: Ref<CardTips> };
/** The spell's button with what it says in one round. */
const Stage = ({ name, x, spell, tip }: StageProps) => (
  <node name={name} x={x} y={120}>
    <Spell ref={spell} scaleX={1.3} scaleY={1.3} />
    <Tips ref={tip} x={-200} y={-52} />
  </node>
);

export default () => {
  const win = ref(AttriSpellIntroWin);
  // Spread into AttriSpellIntroWin under these names, so the keys must match its properties. The
  // unActive pair goes to the left stage and the active pair to the right one.
  const parts = {
    mainAttriNode: ref(Node),
    heroItem: ref(HeroItemComp),
    unActiveSpell: ref(SpellComp),
    activeSpell: ref(SpellComp),
    unActiveTip: ref(CardTips),
    activeTip: ref(CardTips),
  };
  // The arrow at -215 sits about midway between the stages at -441 and 9, so moving a stage means
  // moving it too. The mark comes before the attribute rows so that it lies behind their pictures
  // and texts. It starts at y 30, level with the third row; the rows are 37 apart, at 104, 67 and
  // 30.
  return (
    <Dialog
      name="attriSpellIntroWin"
      title={words_ch.guide_title_8}
      width={1380}
      height={560}
      buttons={
        <PrimaryButton name="close" label={words_ch.guidePrompt_finished} silent onClick={call(win, 'onClose')} />
      }
    >
      <AttriSpellIntroWin ref={win} {...parts} />
      <Text y={184} text={words_ch.guide_content_8} size={22} color={colors.soft} addFontSize={2} />
      <Stage name="asleep" x={-441} spell={parts.unActiveSpell} tip={parts.unActiveTip} />
      <FixedPicture path="kit/arrow" angle={-90} x={-215} y={120} width={40} height={54} />
      <Stage name="awake" x={9} spell={parts.activeSpell} tip={parts.activeTip} />
      <HeroView ref={parts.heroItem} x={380} scaleX={1.05} scaleY={1.05} />
      <node ref={parts.mainAttriNode} name="mainAttribute" x={576} y={30} width={124} height={40}>
        <Sprite picture={asset('picture', 'kit/topTabOn')} />
      </node>
      {ATTRIBUTES.map(({ name, picture, y }) => (
        <node x={576} y={y}>
          <FixedPicture path={picture} width={84} height={36} />
          <Text x={16} text={name} size={19} outline={1.5} />
        </node>
      ))}
    </Dialog>
  );
};
