import { type Attributes, asset, type Button, type Children, Layout, Sprite } from '#engine';
import { CloseButton } from './buttons.tsx';
import { sortChildren } from './element.ts';
import { WindowFrame } from './frame.tsx';
import { Heading } from './heading.tsx';

export type DialogProps = {
  name?: string;
  title: string;
  width?: number;
  height?: number;
  /** For the cross; without it only the buttons close the dialog. */
  onClose?: Attributes<Button>['clicks'];
  /** Stand in a row at the lower edge. */
  buttons?: Children;
  children?: Children;
};

/**
 * A small window in the middle of the screen. The children lie in its panel; components among them belong to the window
 * itself.
 */
export const Dialog = ({ name, title, width = 680, height = 430, onClose, buttons, children }: DialogProps) => (
  <WindowFrame name={name} growth={0.15} content={children}>
    <node name="panel" width={width} height={height}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <Heading text={title} y={height / 2 - 52} />
      {sortChildren(children).nodes}
      <node name="buttons" y={84 - height / 2} height={66}>
        <Layout kind="row" spacing={36} fit="width" />
        {buttons}
      </node>
      {onClose && <CloseButton name="close" x={width / 2 - 36} y={height / 2 - 36} onClick={onClose} />}
    </node>
  </WindowFrame>
);

/** Shows what the player has got. */
export const RewardDialog = (props: DialogProps) => <Dialog width={740} height={560} {...props} />;
