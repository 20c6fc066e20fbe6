import { asset, call, Label, Layout, Node, type Ref, ref, Skeleton, Sprite, Widget } from '#engine';
import { AtSide, Cover, colors, Heading, Text, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CasualBlock } from '#src/windows/ladder/casualBlock.ts';
import { LadderEntries } from '#src/windows/ladder/ladderEntries.ts';
import { LadderWin } from '#src/windows/ladder/ladderWin.ts';
import { MatchBlock } from '#src/windows/ladder/matchBlock.ts';
import { ModeList } from '#src/windows/ladder/modeList.ts';
import { RankBlock } from '#src/windows/ladder/rankBlock.ts';
import { Entries } from '../../../kit/ladder/entries.tsx';
import { MatchContent, SearchMask, searchRefs } from '../../../kit/ladder/matchContent.tsx';
import { CasualCard, RankCard } from '../../../kit/ladder/playerCards.tsx';
import { MODE_BUTTON } from './ladderButton.tsx';

function Modes({ ref: list }: { ref: Ref<ModeList> }) {
  const parts = { ladderBtnLayout: ref(Layout), selectedBorder: ref(Node), line: ref(Node) };
  return (
    <node name="modes" y={-37} width={MODE_BUTTON.width}>
      <AtSide left={16} />
      <ModeList ref={list} {...parts} />
      <node ref={parts.selectedBorder} active={false} x={9} width={MODE_BUTTON.width + 18} height={60}>
        <Sprite picture={asset('picture', 'kit/ladder/tabOn')} />
      </node>
      <node name="buttons" width={MODE_BUTTON.width}>
        <Layout ref={parts.ladderBtnLayout} kind="column" align="center" fit="height" />
      </node>
      <node ref={parts.line} x={-MODE_BUTTON.width / 2} width={4}>
        <Sprite picture={asset('picture', 'kit/ladder/line')} />
      </node>
    </node>
  );
}

const ArenaToCome = ({ ref: arena }: { ref: Ref<Node> }) => (
  <node ref={arena} name="arenaToCome" active={false}>
    <node y={70} width={300} height={300}>
      <Sprite picture={asset('picture', 'kit/ladder/arena')} />
    </node>
    <Heading y={-140} text={words_ch.window_not_built} />
  </node>
);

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
    arenaNode: ref(Node),
  };
  const search = searchRefs();
  return (
    <WindowFrame name="ladderWin" growth={0.04} content={<LadderWin ref={win} {...parts} />}>
      <node name="backdrop">
        <Cover />
        <Sprite />
        <RuntimeImg ref={parts.bgImg} preLoadPath="popup/bg_match" />
      </node>
      <node name="panel">
        <node name="flag_bg" y={70}>
          <Skeleton
            ref={parts.flag_bg}
            data={asset('skeleton', 'resruntime/animate/UI/ladder/ladder_banner/ladder_banner')}
          />
        </node>
        <RankCard ref={parts.ladderUserInfoNode} />
        <CasualCard ref={parts.normalUserinfoNode} />
        <ArenaToCome ref={parts.arenaNode} />
        <MatchContent ref={parts.matchContent} win={win} search={search} />
      </node>
      <Modes ref={parts.modeList} />
      <Entries ref={parts.rightNode} />
      <WindowHeader title={words_ch.ladder_title} heading={parts.title} onBack={call(win, 'onClose')} />
      <node name="season" height={74}>
        <Widget right={44} top={0} />
        <Text ref={parts.seasonDuration} anchorX={1} size={22} color={colors.soft} addFontSize={2} />
      </node>
      <SearchMask win={win} search={search} />
    </WindowFrame>
  );
};
