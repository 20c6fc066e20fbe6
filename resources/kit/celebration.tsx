import { type Attributes, Button, type Children, type Ref, Skeleton, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { colors } from './colors.ts';
import { sortChildren } from './element.ts';
import { Dim, WindowFrame } from './frame.tsx';
import { Text } from './text.tsx';

export type CelebrationProps = {
  name: string;
  /** Plays behind the children. */
  spine: Ref<RuntimeSpine>;
  onClose: Attributes<Button>['clicks'];
  children?: Children;
};

/** Good news without a frame, which a touch anywhere ends. Components among the children belong to the window. */
export const Celebration = ({ name, spine, onClose, children }: CelebrationProps) => (
  <WindowFrame name={name} growth={0.15} content={children}>
    {/* Once more than under a dialog: no panel lies between the words and the scene. */}
    <Dim />
    <node name="panel" y={50}>
      <node name="spine">
        <Skeleton />
        <RuntimeSpine ref={spine} />
      </node>
      {sortChildren(children).nodes}
      <Text y={-330} text={words_ch.touch_to_go_on} size={22} color={colors.soft} outline={2} />
    </node>
    <node name="close">
      <Widget left={0} right={0} top={0} bottom={0} />
      <Button clicks={onClose} />
    </node>
  </WindowFrame>
);
