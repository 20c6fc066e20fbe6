/*
 * Lays out the screens where heroes are picked or banned, and leaves their behaviour to components
 * such as `PickFrame` and `HeroPanel`. The larger functions make refs for their labels and
 * pictures and hand the same refs to the component and to the elements they stand for, which is
 * how the component reaches what it fills. Refs that come in as props go the other way and give
 * the caller the component or the node. The banner, the waiting view and the chosen hero start
 * unseen, and nothing here shows them.
 */
import {
  asset,
  type Children,
  Label,
  Layout,
  Mask,
  Node,
  type NodeAttributes,
  type Ref,
  RichText,
  ref,
  Sprite,
  type Toggle,
  ToggleGroup,
  Widget,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroPanel } from '#src/windows/battlewin/pick/heroPanel.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import { SelectHeroWaitingView } from '#src/windows/battlewin/pick/selectHeroWaitingView.ts';
import { LoadedBackdrop } from './backdrop.tsx';
import { colors } from './colors.ts';
import { sortChildren } from './element.ts';
import { WindowFrame } from './frame.tsx';
import { Heading } from './heading.tsx';
import { AttributePlate } from './heroes.tsx';
import { LoadedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import { Press, type PressProps } from './press.tsx';
import { FullPicture } from './skinScene.tsx';
import { SpellText } from './spellLine.tsx';
import { ToggleTab, type ToggleTabProps } from './tabs.tsx';
import { Text } from './text.tsx';

/**
 * The caller makes `frame` and gets the `PickFrame` through it; the title and the digits stay
 * between that component and the window.
 */
export type PickWindowProps = { name: string; frame: Ref<PickFrame>; children?: Children };

/**
 * A window in which heroes are picked or banned: a backdrop, a title, a countdown, and no way back. The children have
 * the screen below y 376; components among them belong to the window itself.
 */
export function PickWindow({ name, frame, children }: PickWindowProps) {
  // Spread on `PickFrame` as attributes, so the keys have to be the names of its fields. The same
  // refs must also sit on the title and on the digits below, or the component would have nothing
  // to write to.
  const parts = { titleLabel: ref(Label), digits: ref(NumLabel) };
  return (
    <WindowFrame name={name} growth={0.04} content={children}>
      <LoadedBackdrop picture="popup/bg_match" />
      <node name="header" width={1600} height={74}>
        <Widget left={0} right={0} top={0} />
        <Sprite picture={asset('picture', 'kit/header')} />
        <PickFrame ref={frame} {...parts} />
        <Heading ref={parts.titleLabel} name="title" text={words_ch.selectHero_title_select} />
        <node name="countdown" x={300}>
          <NumLabel ref={parts.digits} />
        </node>
      </node>
      <node name="panel" width={1600} height={900}>
        {sortChildren(children).nodes}
      </node>
    </WindowFrame>
  );
}

/** Stands between two opponents. */
export const Versus = (props: NodeAttributes & { ref?: Ref<Node> }) => (
  <node name="versus" width={460} height={460} {...props}>
    <Sprite picture={asset('picture', 'kit/halo')} />
    <Text text="VS" size={120} color={colors.title} outline={4} />
  </node>
);

/** Says in large letters what has to be done; invisible until `tweenFadeInOut` slides it through. */
export const PickBanner = ({ ref: banner, text }: { ref: Ref<Node>; text: string }) => (
  <node ref={banner} name="banner" opacity={0} width={1100} height={160}>
    <Sprite picture={asset('picture', 'battle/ui/battle_bg')} />
    <Heading text={text} size={54} />
  </node>
);

/** Red, beside the confirming one in a pick window. */
export const BanButton = (props: PressProps) => (
  <Press width={260} height={76} {...props} picture="battle/selectbest2v2/btn_jy" pictureOff="kit/buttonOff">
    <Text y={1} text={words_ch.selectHero_ban} size={30} color={0xffe9dc} outline={1.5} />
  </Press>
);

/**
 * Both tabs get the same handlers, while each toggle is handed out through a ref of its own.
 */
type HeroTabsProps = Pick<ToggleTabProps, 'onToggle' | 'onClick'> & {
  x: number;
  y: number;
  built: Ref<Toggle>;
  common: Ref<Toggle>;
};

/** Whether the heroes with decks of their own are listed, or those who take the common one. */
export const HeroTabs = ({ built, common, x, y, ...handlers }: HeroTabsProps) => {
  // Everything the two tabs have in common. At 164 wide and with their middles at -88 and 88 they
  // leave a gap of 12, from -6 to 6; a change of the width has to go with a change of both places.
  const tab = { width: 164, height: 52, ...handlers };
  return (
    <node name="tabs" x={x} y={y}>
      <ToggleGroup />
      <ToggleTab ref={built} name="builtTab" label={words_ch.selectHero_tab_built} x={-88} {...tab} />
      <ToggleTab ref={common} name="commonTab" label={words_ch.selectHero_tab_common} x={88} {...tab} />
    </node>
  );
};

/** A card for each role that tells how far its choice is; hidden until `initData`. */
export function WaitingView({ ref: view }: { ref: Ref<SelectHeroWaitingView> }) {
  // Joins the view to the sign between the opponents: `Versus` spreads its props on its node, so
  // the ref holds that node and the view can reach it.
  const versus = ref(Node);
  return (
    <node name="waitingView" active={false}>
      <SelectHeroWaitingView ref={view} versus={versus} />
      <Versus ref={versus} />
    </node>
  );
}

/**
 * The plate and the scenery keep this width at any `height`; only the art without scenery and its
 * halo shrink or grow with the height.
 */
const WIDTH = 650;
/**
 * Leaves 28 free on either side: 650 - 56 = 594. The top row, the rule and the spells share it, so
 * their edges line up. The row counts from its left edge at -297: the force icon has its middle at
 * -271 and ends at -245, and the name begins at -237.
 */
const INNER = WIDTH - 56;
/**
 * Shared by the three attribute plates, so they stay equal in size. Scaling doesn't move them:
 * their places, 74 apart, must leave room for the enlarged plates.
 */
const LARGER = { scaleX: 1.3, scaleY: 1.3 };

/**
 * What isn't taken out by name goes to the outer node, after `active={false}`, so a caller may
 * also have the hero shown from the start.
 */
type ChosenHeroProps = NodeAttributes & {
  /**
   * Gets the component, not the node around it.
   */
  ref: Ref<HeroPanel>;
  /**
   * Only passed on to `HeroPanel`; nothing that is laid out here depends on it.
   */
  isPlain?: boolean;
  /** Shows him in his scenery, above the plate. */
  inScene?: boolean;
};

/** The chosen hero, 650 wide and 800 high unless told otherwise. His plate grows upwards with his spells. */
export function ChosenHero({ ref: panel, isPlain, inScene, height = 800, ...place }: ChosenHeroProps) {
  // The measures below were set for a height of 800. At 400 the share is 0.5, and the art becomes
  // 261 by 364 with its middle at 55.
  const share = height / 800;
  // Used only without scenery. The scenery is measured from `height` itself: at 800 its masked box
  // is 560 high with its middle at 120, so its upper edge lies at 400, the top of the panel.
  const art = { y: 110 * share, width: 522 * share, height: 728 * share };
  // `heroImg` is carried by just one of two elements, the full picture or the art, as `inScene`
  // decides. The same flag chooses the folder for `HeroPanel`, so both choices have to change
  // together.
  const parts = {
    heroImg: ref(RuntimeImg),
    force: ref(Sprite),
    heroName: ref(Label),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    strengthBg: ref(Sprite),
    speedBg: ref(Sprite),
    intellectBg: ref(Sprite),
    strengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    spellDesc: ref(RichText),
  };
  // The plate is anchored by its lower edge at 4 - 400 = -396 for a height of 800. Its column fits
  // its height to what it holds, so a longer spell text moves only the upper edge. With a middle
  // anchor it would grow downwards too and leave the panel.
  return (
    <node name="chosenHero" active={false} {...place}>
      <HeroPanel ref={panel} {...parts} isPlain={isPlain} folder={inScene ? 'hero_fullscreen/' : 'hero_big/'} />
      {inScene ? (
        <node name="scene" y={height * 0.15} width={WIDTH} height={height * 0.7}>
          <Mask />
          <FullPicture ref={parts.heroImg} />
        </node>
      ) : (
        <>
          <node y={130 * share} width={820 * share} height={820 * share}>
            <Sprite picture={asset('picture', 'kit/halo')} />
          </node>
          <LoadedPicture ref={parts.heroImg} name="art" {...art} />
        </>
      )}
      <node name="plate" y={4 - height / 2} anchorY={0} width={WIDTH}>
        <Sprite picture={asset('picture', 'kit/note')} />
        <Layout kind="column" spacing={10} padding={{ top: 18, bottom: 22 }} align="center" fit="height" />
        <node width={INNER} height={64}>
          <node x={-INNER / 2 + 26} width={52} height={52}>
            <Sprite ref={parts.force} />
          </node>
          <Text ref={parts.heroName} x={-INNER / 2 + 60} anchorX={0} size={36} color={colors.title} outline={1.5} />
          <Text ref={parts.hpLabel} x={-36} y={15} anchorX={0} size={22} />
          <Text ref={parts.atkLabel} x={-36} y={-15} anchorX={0} size={22} />
          <AttributePlate icon={parts.strengthBg} digits={parts.strengthLabel} x={114} {...LARGER} />
          <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} x={188} {...LARGER} />
          <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} x={262} {...LARGER} />
        </node>
        <Rule width={INNER} />
        <SpellText ref={parts.spellDesc} maxWidth={INNER} lineHeight={29} />
      </node>
    </node>
  );
}
