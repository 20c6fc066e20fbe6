import {
  type Attributes,
  asset,
  type Button,
  type Children,
  InputBlocker,
  type Label,
  Layout,
  type Node,
  type Ref,
  Sprite,
} from '#engine';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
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
  /** For a window that changes its title, or hides it or the cross. */
  parts?: { title?: Ref<Label>; heading?: Ref<Node>; close?: Ref<CommonBtn> };
  children?: Children;
};

/**
 * A small window in the middle of the screen. The children lie in its panel; components among them belong to the window
 * itself.
 */
export const Dialog = ({ name, title, width = 680, height = 430, onClose, buttons, parts, children }: DialogProps) => (
  <WindowFrame name={name} growth={0.15} content={children}>
    <node name="panel" width={width} height={height}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <InputBlocker />
      <node ref={parts?.heading} name="heading" y={height / 2 - 52}>
        <Heading ref={parts?.title} text={title} />
      </node>
      {sortChildren(children).nodes}
      <node name="buttons" y={84 - height / 2} height={66}>
        <Layout kind="row" spacing={36} fit="width" />
        {buttons}
      </node>
      {onClose && (
        <CloseButton ref={parts?.close} name="close" x={width / 2 - 36} y={height / 2 - 36} onClick={onClose} />
      )}
    </node>
  </WindowFrame>
);

/** Shows what the player has got. */
export const RewardDialog = (props: DialogProps) => <Dialog width={740} height={560} {...props} />;
