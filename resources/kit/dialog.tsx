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
  Widget,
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
  /** For a window that changes its title or its panel's size, or hides the title or the cross. */
  parts?: { panel?: Ref<Node>; title?: Ref<Label>; heading?: Ref<Node>; close?: Ref<CommonBtn> };
  children?: Children;
};

/**
 * A small window in the middle of the screen. The children lie in its panel; components among them belong to the window
 * itself.
 */
export const Dialog = ({ name, title, width = 680, height = 430, onClose, buttons, parts, children }: DialogProps) => (
  <WindowFrame name={name} growth={0.15} content={children}>
    <node ref={parts?.panel} name="panel" width={width} height={height}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <InputBlocker />
      <node ref={parts?.heading} name="heading">
        <Widget top={52} />
        <Heading ref={parts?.title} text={title} />
      </node>
      {sortChildren(children).nodes}
      <node name="buttons" height={66}>
        <Widget bottom={51} />
        <Layout kind="row" spacing={36} fit="width" />
        {buttons}
      </node>
      {onClose && (
        <node>
          <Widget right={36} top={36} />
          <CloseButton ref={parts?.close} name="close" onClick={onClose} />
        </node>
      )}
    </node>
  </WindowFrame>
);

/** Shows what the player has got. */
export const RewardDialog = (props: DialogProps) => <Dialog width={740} height={560} {...props} />;
