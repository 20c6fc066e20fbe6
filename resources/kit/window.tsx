import {
  type Attributes,
  asset,
  type Button,
  type Children,
  type Label,
  Layout,
  type Node,
  type Ref,
  Sprite,
  ToggleGroup,
  Widget,
} from '#engine';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Backdrop, LoadedBackdrop } from './backdrop.tsx';
import { BackButton } from './buttons.tsx';
import { sortChildren } from './element.ts';
import { AtSide, WindowFrame } from './frame.tsx';
import { Heading } from './heading.tsx';

export type FullWindowProps = {
  name?: string;
  title: string;
  /** For the arrow that leads back. */
  onBack: Attributes<Button>['clicks'];
  /** That arrow, for a window in which the tutorial points at it. */
  back?: Ref<CommonBtn>;
  /** Scenery of the window's own, which is loaded with it. */
  ground?: string;
  /** `SideTabs`. */
  tabs?: Children;
  /** `HeaderTabs`, or a note. */
  headerTabs?: Children;
  children?: Children;
};

type HeaderProps = Pick<FullWindowProps, 'title' | 'onBack' | 'back'> & {
  /** For a title that changes. */
  heading?: Ref<Label>;
};

/** Along the upper edge of the screen: the way back, and the title. */
export const WindowHeader = ({ title, heading, onBack, back }: HeaderProps) => (
  <node name="header" width={1600} height={74}>
    <Widget left={0} right={0} top={0} />
    <Sprite picture={asset('picture', 'kit/header')} />
    <node name="title" height={74}>
      <AtSide left={26} />
      <Layout kind="row" spacing={8} align="center" fit="width" />
      <BackButton ref={back} name="back" onClick={onBack} />
      <Heading ref={heading} text={title} />
    </node>
  </node>
);

/** Where a window has its panel: below the header, and right of the side tabs if there are any. */
export const PanelPlace = ({ besideTabs = false }) => (
  <AtSide left={besideTabs ? 240 : 30} right={30} top={96} bottom={18} clearsIsland />
);

type TabsPlaceProps = { ref?: Ref<Node>; top?: number; children: Children };

/** Where a window has its side tabs: below the way back. */
export const TabsPlace = ({ ref: place, top = 130, children }: TabsPlaceProps) => (
  <node ref={place} name="tabs" width={206}>
    <AtSide left={0} top={top} clearsIsland />
    {children}
  </node>
);

/**
 * A window over the whole screen: a header, side tabs if there are any, and a panel that takes the rest, in which the
 * children lie. Components among them belong to the window itself. It has its own ground, as the windows below it stay
 * shown.
 */
export const FullWindow = ({ name, title, onBack, back, ground, tabs, headerTabs, children }: FullWindowProps) => (
  <WindowFrame name={name} growth={0.04} content={children}>
    <Backdrop picture="popup/bg/bg" />
    {ground !== undefined && <LoadedBackdrop picture={ground} />}
    <node name="panel" width={tabs ? 1330 : 1540} height={786}>
      <PanelPlace besideTabs={!!tabs} />
      <Sprite picture={asset('picture', 'kit/panel')} />
      {sortChildren(children).nodes}
    </node>
    {tabs && (
      <TabsPlace>
        <Layout kind="column" spacing={18} fit="height" />
        <ToggleGroup />
        {tabs}
      </TabsPlace>
    )}
    <WindowHeader title={title} onBack={onBack} back={back} />
    {headerTabs && (
      <node height={50}>
        <Widget top={12} />
        {headerTabs}
      </node>
    )}
  </WindowFrame>
);
