import {
  type Attributes,
  asset,
  Button,
  type Children,
  Layout,
  type Node,
  type NodeAttributes,
  type Ref,
  Skeleton,
  Sprite,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { colors } from './colors.ts';
import { sortChildren } from './element.ts';
import { Dim, FillsParent, WindowFrame } from './frame.tsx';
import { Text } from './text.tsx';

export type CelebrationProps = {
  name: string;
  /** Plays behind the children. */
  spine?: Ref<RuntimeSpine>;
  onClose: Attributes<Button>['clicks'];
  /** Where it says how to go on. */
  footY?: number;
  children?: Children;
};

/** Says that a touch anywhere goes on. */
export const TouchNote = (place: NodeAttributes) => (
  <node {...place} width={236} height={36}>
    <Sprite picture={asset('picture', 'kit/pill')} />
    <Text text={words_ch.touch_to_go_on} size={22} color={colors.soft} />
  </node>
);

/** A touch anywhere ends the window, which says so. */
export const TouchToClose = ({ onClose, y = -424 }: Pick<CelebrationProps, 'onClose'> & { y?: number }) => (
  <node name="close">
    <FillsParent />
    <Button clicks={onClose} />
    <SecondTapGuard />
    {/* The scene may have words of its own there. */}
    <TouchNote y={y} />
  </node>
);

/** Good news without a frame, which a touch anywhere ends. Components among the children belong to the window. */
export const Celebration = ({ name, spine, onClose, footY = -280, children }: CelebrationProps) => (
  <WindowFrame name={name} growth={0.15} content={children}>
    {/* Once more than under a dialog: no panel lies between the words and the scene. */}
    <Dim />
    <node name="panel" y={50}>
      {spine && (
        <node name="spine">
          <Skeleton />
          <RuntimeSpine ref={spine} />
        </node>
      )}
      {sortChildren(children).nodes}
    </node>
    <TouchToClose onClose={onClose} y={footY} />
  </WindowFrame>
);

/** Holds all who have won together, with room for what stands below each. */
export const WinnerRow = ({ ref: row }: { ref: Ref<Node> }) => (
  <>
    <node y={0} width={900} height={620} opacity={200}>
      <Sprite picture={asset('picture', 'kit/halo')} />
    </node>
    <node ref={row} name="winners" y={-20}>
      <Layout kind="row" spacing={100} fit="width" />
    </node>
  </>
);
