import { type Attributes, asset, Label, Node, type Ref, ref, Sprite, Toggle } from '#engine';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { Face, faceRefs } from './press.tsx';
import { Word } from './word.ts';

export type TabProps = ElementProps & {
  ref?: Ref<Toggle>;
  label: string;
  isOn?: boolean;
  /** Hears of each change, with the toggle. */
  onToggle?: Attributes<Toggle>['checks'];
};

function Tab(props: TabProps & { picture: string; size: number }) {
  const { ref: toggle = ref(Toggle), label, isOn = false, onToggle, picture, size, children, ...place } = props;
  const { width, height } = place;
  const refs = faceRefs();
  const mark = ref(Node);
  const word = ref(Label);
  return (
    <node name={label} {...place}>
      <Toggle ref={toggle} {...refs} mark={mark} normal={asset('picture', picture)} isOn={isOn} checks={onToggle} />
      <Face refs={refs} hover={`${picture}Hover`} width={width} height={height}>
        <node ref={mark} active={isOn} width={width} height={height}>
          <Sprite picture={asset('picture', `${picture}On`)} />
        </node>
        <node>
          <Label ref={word} text={label} size={size} />
          <Word button={toggle} label={word} normal={colors.quiet} chosen={colors.title} />
        </node>
        {children}
      </Face>
    </node>
  );
}

/** Chooses what a window shows: several stand in a column at the screen's edge. */
export const SideTab = (props: TabProps) => <Tab width={206} height={66} {...props} picture="kit/sideTab" size={24} />;
/** Chooses what a list shows: several stand in a row, below one `ToggleGroup`. */
export const TopTab = (props: TabProps) => <Tab width={104} height={40} {...props} picture="kit/topTab" size={20} />;
