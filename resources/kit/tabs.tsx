import {
  type Attributes,
  asset,
  Button,
  FingerReach,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
  Toggle,
} from '#engine';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { colors } from './colors.ts';
import { type ElementProps, sortChildren } from './element.ts';
import { Face, faceRefs } from './press.tsx';
import { Text } from './text.tsx';
import { Word } from './word.ts';

const SIDE = { picture: 'kit/sideTab', width: 206, height: 66, size: 24, gap: 18 };
const TOP = { picture: 'kit/topTab', width: 104, height: 40, size: 20, gap: 12 };
type Look = typeof SIDE;

function tabOf({ picture, width, height }: Look) {
  const refs = faceRefs();
  return (
    <node>
      <FingerReach />
      <Button {...refs} normal={asset('picture', picture)} />
      <Face refs={refs} hover={`${picture}Hover`} width={width} height={height}>
        <Text width={width} height={height} box="clip" align="center" />
      </Face>
    </node>
  );
}

const fieldsOf = (look: Look): Attributes<TabGroup> => ({
  tabPrefab: () => tabOf(look),
  selectedBgUrl: `${look.picture}On`,
  hotWidth: look.width,
  hotHeight: look.height,
  spacingx: look.gap,
  spacingy: look.gap,
  fontSize: look.size + 2,
  labelnormalColor: colors.quiet,
  labelselectedColor: colors.title,
});

export type TabsProps = NodeAttributes & { ref?: Ref<TabGroup> };

/** Chooses what a window shows: the `tabs` of a `FullWindow`. They hang down from their place; `init` makes them. */
export function SideTabs({ ref: group, ...place }: TabsProps) {
  const container = ref(Node);
  return (
    <node name="sideTabs" width={SIDE.width} anchorY={1} {...place}>
      <TabGroup ref={group} container={container} {...fieldsOf(SIDE)} warningOffsetX={-30} />
      <node ref={container} y={SIDE.gap} />
    </node>
  );
}

/** Chooses what a list shows. They run to the right from their place; `init` makes them. */
export function TopTabs({ ref: group, tabWidth = TOP.width, ...place }: TabsProps & { tabWidth?: number }) {
  const container = ref(Node);
  const row = { isHorizon: true, isLeftToRight: true, warningOffsetX: -6 };
  return (
    <node name="topTabs" height={TOP.height} anchorX={0} {...place}>
      <TabGroup ref={group} container={container} {...fieldsOf({ ...TOP, width: tabWidth })} {...row} />
      <node ref={container} x={tabWidth - TOP.gap} />
    </node>
  );
}

const HEADER = { ...TOP, width: 160, height: 50, size: 24 };
/** Chooses what a window without side tabs shows, from its header. The first of the list stands on the right. */
export function HeaderTabs({ ref: group, ...place }: TabsProps) {
  const container = ref(Node);
  return (
    <node name="headerTabs" height={HEADER.height} {...place}>
      <TabGroup ref={group} container={container} {...fieldsOf(HEADER)} isHorizon warningOffsetX={-10} />
      <node ref={container} />
    </node>
  );
}

export type ToggleTabProps = ElementProps & {
  ref?: Ref<Toggle>;
  label: string;
  /** For a word that changes. */
  word?: Ref<Label>;
  /** Looks like a side tab. */
  side?: boolean;
  /** Of the word, where it isn't the look's own. */
  size?: number;
  isOn?: boolean;
  /** Hears of each change, with the toggle, and makes the sound. */
  onToggle?: Attributes<Toggle>['checks'];
  /** Hears of each press, also of one that changes nothing. */
  onClick?: Attributes<Toggle>['clicks'];
};

/**
 * One tab as a toggle, where tabs are more than words: the entry of a `SelectContrl`, or one of a `ToggleGroup`.
 * Components among the children join the toggle.
 */
export function ToggleTab(props: ToggleTabProps) {
  const {
    ref: toggle = ref(Toggle),
    label,
    word = ref(Label),
    side,
    size = side ? SIDE.size : TOP.size,
    isOn = false,
    onToggle,
    onClick,
    children,
    ...rest
  } = props;
  const { picture, ...look } = side ? SIDE : TOP;
  const { width = look.width, height = look.height } = rest;
  const { components, nodes } = sortChildren(children);
  const refs = faceRefs();
  const mark = ref(Node);
  return (
    <node name={label} {...rest} width={width} height={height}>
      <FingerReach />
      <Toggle
        ref={toggle}
        {...refs}
        mark={mark}
        normal={asset('picture', picture)}
        isOn={isOn}
        checks={onToggle}
        clicks={onClick}
      />
      <Word toggle={toggle} label={word} normal={colors.quiet} chosen={colors.title} />
      {components}
      <Face refs={refs} hover={`${picture}Hover`} width={width} height={height}>
        <node ref={mark} active={isOn} width={width} height={height}>
          <Sprite picture={asset('picture', `${picture}On`)} />
        </node>
        <Text ref={word} text={label} size={size} />
        {nodes}
      </Face>
    </node>
  );
}

/** A dot for each page, round their place; `max` makes them. */
export const PageDots = ({ ref: pages, ...place }: NodeAttributes & { ref?: Ref<PageComp> }) => (
  <node name="pages" height={32} {...place}>
    <Layout kind="row" fit="width" />
    <PageComp ref={pages} />
  </node>
);
