/*
 * Builds the invite drawer, which slides in from the right edge over a dimmed screen. The root
 * blocks input to what lies behind. Inside it, the node "beside" passes taps next to the drawer to
 * onClickBeside, while the drawer's ground has its own blocker so that taps on it stop there.
 * LadderInviteWin gets the list controller and the speaker label, and takes the close and
 * invite-all clicks.
 */
import { Animation, asset, Button, type Clip, call, InputBlocker, Label, ref, Sprite, Widget } from '#engine';
import {
  CloseButton,
  CurrencyPill,
  colors,
  Dim,
  FillsParent,
  Heading,
  PlainButton,
  PrimaryButton,
  ScrollList,
  Text,
} from '#kit';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { LadderInviteWin } from '#src/windows/ladder/ladderInviteWin.ts';
import { INVITE_ROW } from './ladderInviteItem.tsx';

/**
 * Both the width of the drawer and the distance it slides, so the closed panel starts right where
 * the screen ends. The close button follows it as well: 650 / 2 - 48 = 277.
 */
const WIDTH = 650;
/** The room or the team stays in sight: that is where the guest turns up. */
const DIMMED = 110;

/**
 * The keys are node paths below the node with the Animation, so renaming edge, panel or beside
 * breaks the slide. The panel moves inside edge, which its WidgetPlatform holds to the right; the
 * panel's own Widget sets just top and bottom, which leaves x to the clip.
 */
const slide = (name: string, x: number[], opacity: number[]): Clip => ({
  name,
  seconds: 0.3,
  easing: 'sineOut',
  moves: { 'edge/panel': { x }, beside: { opacity } },
});
/**
 * Exit mirrors open: x goes from 650 to 0 and later back to 650, the dimming from 0 to 110 and
 * back to 0.
 */
const clips = [slide('open', [WIDTH, 0], [0, DIMMED]), slide('exit', [0, WIDTH], [DIMMED, 0])];

/** Only friends are listed: the tabs choose nothing. */
const Tab = ({ x, text, isOn }: { x: number; text: string; isOn?: boolean }) => (
  <node x={x} width={130} height={46} opacity={isOn ? 255 : 130}>
    <Sprite picture={asset('picture', isOn ? 'kit/topTabOn' : 'kit/topTab')} />
    <Text text={text} size={24} color={isOn ? colors.title : colors.quiet} />
  </node>
);

export default () => {
  const win = ref(LadderInviteWin);
  const parts = { ctrl: ref(ListViewCtrl), speakers: ref(Label) };
  // A single column with a step of 112 + 8 = 120, so a list 610 high shows about five rows.
  const rows = { itemWidth: INVITE_ROW.width, itemHeight: INVITE_ROW.height, spacingy: 8, column: 1 };
  return (
    <node name="ladderInviteWin" width={1600} height={900}>
      <FillsParent />
      <InputBlocker />
      <Animation clips={clips} playOnLoad />
      <LadderInviteWin ref={win} {...parts} />
      <node name="beside">
        <FillsParent />
        <Button clicks={call(win, 'onClickBeside')} />
        <Dim />
      </node>
      <node name="edge" width={WIDTH} height={900}>
        <WidgetPlatform right={0} top={0} bottom={0} />
        <node name="panel" width={WIDTH} height={900}>
          <Widget top={0} bottom={0} />
          {/* A drawer: its ground runs on below a notch and out of the screen. */}
          <node>
            <Widget left={0} right={-200} top={0} bottom={0} />
            <Sprite picture={asset('picture', 'kit/panel')} />
            <InputBlocker />
          </node>
          <node>
            <Widget top={56} />
            <Heading text={words_ch.invite_title} />
            <CloseButton name="close" x={WIDTH / 2 - 48} y={8} onClick={call(win, 'onClose')} />
            <node y={-68}>
              <Tab x={-227} text={words_ch.invite_friends} isOn />
              <Tab x={-85} text={words_ch.invite_guild} />
              <CurrencyPill
                name="speakers"
                x={184}
                scaleX={1.25}
                scaleY={1.25}
                icon="kit/room/speaker"
                amount={parts.speakers}
              />
            </node>
          </node>
          <ScrollList ref={parts.ctrl} width={INVITE_ROW.width + 24} height={610} list={rows}>
            <Widget top={160} bottom={124} />
          </ScrollList>
          <node>
            <Widget bottom={70} />
            <PlainButton x={-130} label={words_ch.invite_whole_guild} disabled />
            <PrimaryButton x={130} label={words_ch.invite_everybody} onClick={call(win, 'onClickInviteAll')} />
          </node>
        </node>
      </node>
    </node>
  );
};
