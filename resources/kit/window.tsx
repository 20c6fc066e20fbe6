import type { Children } from '#engine';
import {
  Animation,
  type Attributes,
  asset,
  type Button,
  type Clip,
  InputBlocker,
  Layout,
  Sprite,
  ToggleGroup,
  Widget,
} from '#engine';
import { BackButton } from './buttons.tsx';
import { type ElementProps, sortChildren } from './element.ts';
import { Heading } from './heading.tsx';

type OnClick = Attributes<Button>['clicks'];

const WINDOW_CLIPS: readonly Clip[] = [
  { name: 'open', seconds: 0.25, easing: 'sineOut', moves: { '': { opacity: [0, 255] }, panel: { scale: [0.96, 1] } } },
  { name: 'exit', seconds: 0.2, easing: 'sineIn', moves: { '': { opacity: [255, 0] }, panel: { scale: [1, 0.97] } } },
];

export type FullWindowProps = ElementProps & {
  title: string;
  /** For the arrow that leads back. */
  onBack: OnClick;
  /** Side tabs. */
  tabs?: Children;
};

/**
 * A window over the whole screen: a header, side tabs if there are any, and a panel that takes the rest, in which the
 * children lie. Components among them belong to the window itself.
 */
export function FullWindow({ title, onBack, tabs, children, ...place }: FullWindowProps) {
  const { components, nodes } = sortChildren(children);
  return (
    <node width={1600} height={900} {...place}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <InputBlocker />
      <Animation clips={WINDOW_CLIPS} playOnLoad />
      {components}
      <node name="panel" width={tabs ? 1330 : 1540} height={786}>
        <Widget left={tabs ? 240 : 30} right={30} top={96} bottom={18} />
        <Sprite picture={asset('picture', 'kit/panel')} />
        {nodes}
      </node>
      {tabs && (
        <node name="tabs" width={206}>
          <Widget left={0} top={130} />
          <Layout kind="column" spacing={18} fit="height" />
          <ToggleGroup />
          {tabs}
        </node>
      )}
      <node name="header" width={1600} height={74}>
        <Widget left={0} right={0} top={0} />
        <Sprite picture={asset('picture', 'kit/header')} />
        <node name="title" height={74}>
          <Widget left={26} centerY={0} />
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <BackButton name="back" onClick={onBack} />
          <Heading text={title} />
        </node>
      </node>
    </node>
  );
}
