/*
 * Builds the ladder window from blocks: mode list, rank and casual panels, entries, header, season
 * text and match controls. The refs made here go to the blocks and to LadderWin, which reaches the
 * blocks' components through them. Start, team and cancel clicks arise in MatchContent and end in
 * LadderWin's methods, handed down as props. Siblings are drawn in order, so MatchContent comes
 * last to lie in front of the rest.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, ScrollView, Skeleton, Widget } from '#engine';
import { colors, FixedPicture, LoadedBackdrop, ScrollArea, Text, WindowFrame, WindowHeader } from '#kit';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CasualBlock } from '#src/windows/ladder/casualBlock.ts';
import { LadderEntries } from '#src/windows/ladder/ladderEntries.ts';
import { LadderWin } from '#src/windows/ladder/ladderWin.ts';
import { MatchBlock } from '#src/windows/ladder/matchBlock.ts';
import { ModeList } from '#src/windows/ladder/modeList.ts';
import { RankBlock } from '#src/windows/ladder/rankBlock.ts';
import Casual from './casualBlock.tsx';
import { MODE_BUTTON } from './ladderButton.tsx';
import Entries from './ladderEntries.tsx';
import MatchContent from './matchContent.tsx';
import Rank from './rankBlock.tsx';

/** With the room of its bar. */
const LIST_WIDTH = MODE_BUTTON.width + 28;

/**
 * The caller's ref goes on the ModeList component, so LadderWin gets the list's logic and not the
 * scroll area. The refs made inside are shared just between ModeList and the nodes below.
 */
function Modes({ ref: list }: { ref: Ref<ModeList> }) {
  const parts = {
    scrollView: ref(ScrollView),
    sheet: ref(Node),
    ladderBtnLayout: ref(Layout),
    selectedBorder: ref(Node),
    line: ref(Node),
  };
  // The border and the line are siblings of the buttons node, as its Layout would otherwise stack
  // them like buttons. The border comes first and so lies under the buttons; the line sits on the
  // sheet's left edge, half a button's width from the middle.
  return (
    <ScrollArea ref={parts.scrollView} name="modes" width={LIST_WIDTH}>
      {/* The chat stays below it. */}
      <WidgetPlatform left={14} leftPc={14} top={88} topPc={88} bottom={124} bottomPc={210} clearsIsland />
      <ModeList ref={list} {...parts} />
      <SecondTapGuard />
      <node ref={parts.sheet} width={MODE_BUTTON.width}>
        <FixedPicture ref={parts.selectedBorder} active={false} {...MODE_BUTTON} path="kit/ladder/tabOn" />
        <node name="buttons" width={MODE_BUTTON.width}>
          <Layout ref={parts.ladderBtnLayout} kind="column" align="center" fit="height" />
        </node>
        <FixedPicture ref={parts.line} x={-MODE_BUTTON.width / 2} width={4} path="kit/ladder/line" />
      </node>
    </ScrollArea>
  );
}

export default () => {
  const win = ref(LadderWin);
  const parts = {
    title: ref(Label),
    seasonDuration: ref(Label),
    bgImg: ref(RuntimeImg),
    flag_bg: ref(Skeleton),
    modeList: ref(ModeList),
    ladderUserInfoNode: ref(RankBlock),
    normalUserinfoNode: ref(CasualBlock),
    matchContent: ref(MatchBlock),
    rightNode: ref(LadderEntries),
  };
  // The banner comes first in the panel, so the rank and casual blocks are drawn over it. Handler
  // names are strings that have to match LadderWin's methods letter for letter, cancelMath
  // included.
  return (
    <WindowFrame name="ladderWin" growth={0.04} content={<LadderWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bgImg} picture="popup/bg_match" />
      <node name="panel">
        <node name="flag_bg" y={70}>
          <Skeleton
            ref={parts.flag_bg}
            data={asset('skeleton', 'resruntime/animate/UI/ladder/ladder_banner/ladder_banner')}
          />
        </node>
        <Rank ref={parts.ladderUserInfoNode} />
        <Casual ref={parts.normalUserinfoNode} />
      </node>
      <Modes ref={parts.modeList} />
      <Entries ref={parts.rightNode} />
      <WindowHeader title={words_ch.ladder_title} heading={parts.title} onBack={call(win, 'onClose')} />
      <node name="season" height={74}>
        <Widget top={0} />
        <Text ref={parts.seasonDuration} size={22} color={colors.soft} addFontSize={2} />
      </node>
      <MatchContent
        ref={parts.matchContent}
        onStart={call(win, 'startMatch')}
        onTeam={call(win, 'clickGotoTeam')}
        onCancel={call(win, 'cancelMath')}
      />
    </WindowFrame>
  );
};
