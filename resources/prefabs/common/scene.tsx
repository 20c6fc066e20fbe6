import { type Children, InputBlocker, Layout, Sprite, Widget } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { ToastPlace } from '#src/ui/feedback/toastPlace.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { Cover } from '../../kit/backdrop.tsx';
import { type ElementProps, sortChildren } from '../../kit/element.ts';
import GuidePrompt from '../win/guide/guidePromptView.tsx';
import Guide from '../win/guide/guideView.tsx';
import Currencies from './currencyview.tsx';

/** As large as the screen, and drawn also while a full-screen window hides the scene. */
const Layer = ({ children, ...node }: ElementProps) => (
  <node width={1600} height={900} layer={GameCore.WIN_LAYER} {...node}>
    <Widget left={0} right={0} top={0} bottom={0} />
    {children}
  </node>
);

type SceneProps = {
  /** Shows the player's currencies at the upper right. */
  hasBanner?: boolean;
  /** Can show the steps of the tutorial. */
  hasGuide?: boolean;
  /** Has a place for the chat, in front of the windows. */
  hasSocial?: boolean;
  /** Has a place for the broadcasts that run across the screen. */
  hasMarquee?: boolean;
  /** Can show the hints of a battle. */
  hasGuidePrompt?: boolean;
  /** Moves the toasts away from the middle. */
  toastPlace?: Pick<ToastPlace, 'x' | 'top' | 'widest'>;
  /** Stand right of the currencies while no window is open. */
  systemButtons?: Children;
  /** The root's `SceneBase`, and what the scene shows between its backdrop and its windows. */
  children?: Children;
};

/** The layers of every scene that the game is played in, from back to front. `SceneBase` knows them by their names. */
export default (props: SceneProps = {}) => {
  const { hasBanner, hasGuide, hasSocial, hasMarquee, hasGuidePrompt, toastPlace, systemButtons, children } = props;
  const { components, nodes } = sortChildren(children);
  return (
    <node>
      {components}
      <node name="bg">
        <Sprite />
        <RuntimeImg />
        <Cover />
      </node>
      {nodes}
      <Layer name="popup" active={false}>
        <Sprite />
        <InputBlocker />
      </Layer>
      {hasBanner && (
        <node name="banner" width={660} height={74} layer={GameCore.WIN_LAYER}>
          <WidgetPlatform right={0} top={0} />
          <Currencies />
          {systemButtons && (
            <node name="sysnode" x={310} anchorX={1} height={48}>
              <Layout kind="row" spacing={8} align="center" fit="width" />
              {systemButtons}
            </node>
          )}
        </node>
      )}
      {hasSocial && <Layer name="social" />}
      {hasMarquee && <Layer name="marqueeinfo" />}
      {hasGuide && <Guide />}
      <Layer name="tip" />
      <Layer name="actionInfo">
        <InputBlocker enabled={false} />
        {toastPlace && <ToastPlace {...toastPlace} />}
      </Layer>
      {/* The battle goes on behind a hint, and its toasts must not cover the words. */}
      {hasGuidePrompt && <GuidePrompt />}
    </node>
  );
};
