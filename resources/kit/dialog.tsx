import {
  Animation,
  type Attributes,
  asset,
  type Button,
  type Children,
  type Clip,
  InputBlocker,
  Layout,
  Sprite,
  Widget,
} from '#engine';
import { CloseButton } from './buttons.tsx';
import { type ElementProps, sortChildren } from './element.ts';
import { Heading } from './heading.tsx';

const DIALOG_CLIPS: readonly Clip[] = [
  { name: 'open', seconds: 0.25, easing: 'sineOut', moves: { '': { opacity: [0, 255] }, panel: { scale: [0.85, 1] } } },
  { name: 'exit', seconds: 0.2, easing: 'sineIn', moves: { '': { opacity: [255, 0] }, panel: { scale: [1, 0.9] } } },
];

export type DialogProps = ElementProps & {
  title: string;
  /** For the cross; without it only the buttons close the dialog. */
  onClose?: Attributes<Button>['clicks'];
  /** Stand in a row at the lower edge. */
  buttons?: Children;
};

/**
 * A small window in the middle of the screen, which keeps touches from all that lies behind it. Its children lie in the
 * panel; components among them belong to the window itself.
 */
export function Dialog({ title, onClose, buttons, children, width = 680, height = 430, ...place }: DialogProps) {
  const { components, nodes } = sortChildren(children);
  return (
    <node width={1600} height={900} {...place}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <InputBlocker />
      <Animation clips={DIALOG_CLIPS} playOnLoad />
      {components}
      <node name="panel" width={width} height={height}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <Heading text={title} y={height / 2 - 52} />
        {nodes}
        <node name="buttons" y={84 - height / 2} height={66}>
          <Layout kind="row" spacing={36} fit="width" />
          {buttons}
        </node>
        {onClose && <CloseButton name="close" x={width / 2 - 36} y={height / 2 - 36} onClick={onClose} />}
      </node>
    </node>
  );
}

/** Shows what the player has got. */
export const RewardDialog = (props: DialogProps) => <Dialog width={740} height={560} {...props} />;
