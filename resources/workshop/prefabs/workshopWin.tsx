/*
 * Lays out the workshop's main window: a row of heroes to page through, a note for when there is
 * nothing to show, a panel about permission, side tabs, and buttons for voting and help.
 * WorkShopWin receives all of these as refs and fills the row itself. The note, the permission
 * panel and the paging arrows start hidden, so the class has to show whichever fits the chosen
 * tab.
 */
import { call, Label, Layout, Mask, Node, RichText, ref, Widget } from '#engine';
import {
  AtSide,
  colors,
  FixedPicture,
  Heading,
  LoadedBackdrop,
  LoadedPicture,
  NextPage,
  PanelPlace,
  PreviousPage,
  PrimaryButton,
  SideTabs,
  SmallButton,
  TabsPlace,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WorkShopWin } from '#src/windows/workshop/workShopWin.ts';
import { PITCH } from '../../standin/draw/atelier.ts';
import { DESIGN_SIZE } from './heroDesignItem.tsx';

/** The heroes are as far apart as the arcade's places. */
const STAGE = { width: 4 * PITCH, height: 580 };
/**
 * Given to WorkShopWin as heroScale too, so the scale of the heroes and the gap worked out from it
 * stay in step.
 */
const HERO_SCALE = 1.14;
/**
 * What remains of a place once the scaled hero, 206 * 1.14 = 234.84 wide, stands in it. Half of it
 * pads each end of the row, so n heroes take exactly n pitches and each stands in the middle of
 * its place. With a pitch of 260, say, the gap is 25.16, and the first hero's centre lies at 12.58
 * + 117.42 = 130. This holds only while the layout counts the scale, hence countScale.
 */
const GAP = PITCH - DESIGN_SIZE.width * HERO_SCALE;

export default () => {
  const win = ref(WorkShopWin);
  // The content hangs by its left edge from the left edge of a masked frame four pitches wide, so
  // four heroes are seen at once and the others are cut off. The class also gets the pitch, as
  // _distancex, so that moving the row by multiples of it keeps the heroes on the arcade's places.
  const heroes = {
    heroNode: ref(Node),
    heroContent: ref(Node),
    tabImg: ref(RuntimeImg),
    btnPrev: ref(Node),
    btnNext: ref(Node),
    btnVote: ref(Node),
  };
  const others = { tabGroup: ref(TabGroup), noflagNode: ref(Node), promptLabel: ref(Label) };
  // Kept apart from the other groups only for reading: all three are spread into the same
  // component, so no key may occur in two of them, or the later one would replace the earlier.
  const permission = {
    applyNode: ref(Node),
    applyLabel: ref(Label),
    applyPromptNode: ref(Node),
    applyBtn: ref(Node),
  };
  return (
    <WindowFrame
      name="workshopWin"
      growth={0.04}
      content={
        <WorkShopWin ref={win} heroScale={HERO_SCALE} _distancex={PITCH} {...heroes} {...others} {...permission} />
      }
    >
      <LoadedBackdrop picture="popup/bg_workshop" />
      <node name="panel" width={1330} height={786}>
        <PanelPlace besideTabs />
        <node ref={heroes.heroNode} name="heroes" y={-10} {...STAGE}>
          <LoadedPicture ref={heroes.tabImg} name="tabImg" y={326} width={900} height={120} />
          <FixedPicture path="kit/workshop/arcade" width={1040} height={560} />
          <node name="frame" x={-STAGE.width / 2} anchorX={0} {...STAGE}>
            <Mask />
            <node ref={heroes.heroContent} name="row" y={-26} anchorX={0} height={STAGE.height}>
              <Layout kind="row" countScale spacing={GAP} padding={{ left: GAP / 2, right: GAP / 2 }} fit="width" />
            </node>
          </node>
          <PreviousPage ref={heroes.btnPrev} active={false} x={-550} onClick={call(win, 'clickPrev')} />
          <NextPage ref={heroes.btnNext} active={false} x={550} onClick={call(win, 'clickNext')} />
        </node>
        <FixedPicture ref={others.noflagNode} name="nothing" active={false} path="kit/note" width={520} height={110}>
          <Text ref={others.promptLabel} size={28} color={colors.title} />
        </FixedPicture>
        <FixedPicture
          ref={permission.applyNode}
          name="permission"
          active={false}
          path="kit/panel"
          width={900}
          height={470}
        >
          <node y={168}>
            <Heading text={words_ch.workshop_permission} />
          </node>
          <Text ref={permission.applyLabel} y={96} size={28} color={colors.gain} />
          <node ref={permission.applyPromptNode} name="how" y={-60}>
            <RichText text={words_ch.workshop_permission_prompt} size={24} lineHeight={46} maxWidth={780} />
          </node>
          <node ref={permission.applyBtn} />
        </FixedPicture>
        <node ref={heroes.btnVote} name="toVote" width={202} height={66}>
          <Widget right={10} bottom={20} />
          <PrimaryButton name="vote" label={words_ch.workshop_vote} onClick={call(win, 'clickShowVote')} />
        </node>
      </node>
      <TabsPlace>
        <SideTabs ref={others.tabGroup} />
      </TabsPlace>
      <WindowHeader title={words_ch.workshop_title} onBack={call(win, 'onClose')} />
      <node width={120} height={44}>
        <AtSide left={470} top={15} />
        <SmallButton name="help" label={words_ch.workshop_help} onClick={call(win, 'clickHelp')} />
      </node>
    </WindowFrame>
  );
};
