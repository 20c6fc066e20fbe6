/*
 * Lays out a full-screen view of a hero's skins: a carousel near the bottom, a plate at the right
 * with force, name, rarity and texts, and a button for using the skin. HeroSkinInfoView receives
 * refs to the elements it fills, while the button calls back into it through its own ref. The use
 * node starts inactive, so it stays hidden until it is switched on.
 */
import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { AtSide, colors, FillsParent, PrimaryButton, Rule, SkinTales, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { HeroSkinInfoView } from '#src/windows/collection/skins/heroSkinInfoView.ts';
import { SkinTexts } from '#src/windows/collection/skins/skinTexts.ts';
import { HeroSkinSlideComp } from '#src/windows/collection/slideComp.ts';

/**
 * The use button is centred under the plate with this width: its right inset is 24 + (520 - 232) /
 * 2 = 168. Changing the width moves the button along with the plate.
 */
const PLATE = 520;
/** From the screen's right edge: the plate stands above the button that makes a skin, which belongs to the window. */
const MARGIN = 24;
/**
 * Narrower than the plate by 60, which leaves 30 free on each side of the title row, the rule and
 * the texts.
 */
const COLUMN = 460;

/** For a whole screen with the skin's picture behind it, which the plate and the carousel leave free. */
export default () => {
  const view = ref(HeroSkinInfoView);
  const parts = {
    heroSkinSlide: ref(HeroSkinSlideComp),
    heroName: ref(Label),
    rareNode: ref(Sprite),
    forceIcon: ref(Sprite),
    texts: ref(SkinTexts),
    useSkinnode: ref(Node),
  };
  // The plate hangs from its top edge (anchorY 1) and its column fits the height, so longer texts
  // make it grow downwards, towards the button.
  return (
    <node name="heroSkinInfoView" width={1600} height={900}>
      <FillsParent />
      <HeroSkinInfoView ref={view} {...parts} />
      <node name="carousel" x={-180} y={-358} width={112} height={112}>
        <HeroSkinSlideComp ref={parts.heroSkinSlide} spacingx={14} sideScale={0.85} />
      </node>
      <node name="plate" anchorY={1} width={PLATE}>
        <AtSide right={MARGIN} top={104} />
        <Sprite picture={asset('picture', 'kit/panel')} />
        <Layout kind="column" spacing={14} padding={{ top: 24, bottom: 30 }} fit="height" />
        <node width={COLUMN} height={48}>
          <Layout kind="row" spacing={12} align="center" />
          <node width={44} height={44}>
            <Sprite ref={parts.forceIcon} />
          </node>
          <Text ref={parts.heroName} size={30} color={colors.title} outline={1.5} />
          <node width={76} height={32}>
            <Sprite ref={parts.rareNode} />
          </node>
        </node>
        <Rule width={COLUMN} />
        <SkinTales ref={parts.texts} width={COLUMN} />
      </node>
      <node ref={parts.useSkinnode} name="use" active={false} width={232} height={66}>
        <AtSide right={MARGIN + (PLATE - 232) / 2} bottom={14} />
        <PrimaryButton label={words_ch.use} width={232} onClick={call(view, 'useSkinClick')} />
      </node>
    </node>
  );
};
