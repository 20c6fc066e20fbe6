/*
 * Builds the window with the details of one match: two columns of rows, a title for a series, a
 * result picture and the time of the game. The columns are empty here and are handed to
 * BattleDetailinfoWin as nodes. The series title has a component of its own, whose ref the window
 * holds too, so the window can reach it without knowing its labels.
 */
import { call, Label, Layout, Node, type Ref, ref } from '#engine';
import { AtSide, colors, LoadedBackdrop, LoadedPicture, Text, UserHead, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleDetailinfoWin, SPACING } from '#src/windows/profile/records/battleDetailinfoWin.ts';
import { BattleDetailTitleComp } from '#src/windows/profile/records/battleDetailTitleComp.ts';

/**
 * Anchored at its top and fitted to its height, a column grows downwards as rows are added. The
 * spacing is imported from the window's code, so that both work with the same distance between
 * rows.
 */
const Column = ({ ref: column, x }: { ref: Ref<Node>; x: number }) => (
  <node ref={column} x={x} anchorY={1} width={752}>
    <Layout kind="column" spacing={SPACING} fit="height" />
  </node>
);

/**
 * The score of two sides, mirrored about the middle. The names are anchored at their inner ends
 * beside the heads, so a long one grows outwards, up to 340. It starts hidden, and the refs inside
 * go to its own component.
 */
function SeriesTitle({ ref: title }: { ref: Ref<BattleDetailTitleComp> }) {
  const heads = { headNode: ref(UserHeadComp), headEnemyNode: ref(UserHeadComp) };
  const names = { nickName: ref(Label), nickEnemyName: ref(Label) };
  const counts = { winCount: ref(Label), winEnemyCount: ref(Label) };
  return (
    <node name="series" active={false} y={298}>
      <BattleDetailTitleComp ref={title} {...heads} {...names} {...counts} />
      <UserHead ref={heads.headNode} x={-160} scaleX={0.9} scaleY={0.9} />
      <UserHead ref={heads.headEnemyNode} x={160} scaleX={0.9} scaleY={0.9} />
      <Text ref={names.nickName} x={-226} anchorX={1} widest={340} size={28} color={colors.title} outline={2} />
      <Text ref={names.nickEnemyName} x={226} anchorX={0} widest={340} size={28} color={colors.title} outline={2} />
      <Text ref={counts.winCount} x={-56} size={64} color={colors.value} outline={2.5} />
      <Text text=":" y={4} size={48} color={colors.soft} outline={2} />
      <Text ref={counts.winEnemyCount} x={56} size={64} color={colors.text} outline={2.5} />
    </node>
  );
}

export default () => {
  const win = ref(BattleDetailinfoWin);
  const pictures = { titleImg: ref(RuntimeImg) };
  // The panel is tied to the four sides of the window, while the inner node carries both columns
  // and can be handled apart from it.
  const columns = { panel: ref(Node), columns: ref(Node), selfNode: ref(Node), enemyNode: ref(Node) };
  const texts = { gameTime: ref(Label), titleNode: ref(Node), titleBon1v1: ref(BattleDetailTitleComp) };
  const content = <BattleDetailinfoWin ref={win} {...pictures} {...columns} {...texts} />;
  // The columns are 752 wide and centred at -386 and 386, so their inner edges lie at -10 and 10,
  // with a gap of 20. The result picture comes after the header and is therefore drawn over it.
  return (
    <WindowFrame name="battleDetailinfoWin" growth={0} content={content}>
      <LoadedBackdrop picture="popup/gameresult_bg" />
      <node ref={columns.panel} name="panel">
        <AtSide left={0} right={0} top={0} bottom={0} />
        <node ref={columns.columns} name="columns">
          <Column ref={columns.selfNode} x={-386} />
          <Column ref={columns.enemyNode} x={386} />
        </node>
        <SeriesTitle ref={texts.titleBon1v1} />
      </node>
      <WindowHeader title={words_ch.userinfo_tab_1} onBack={call(win, 'onClose')} />
      <node ref={texts.titleNode} name="result" y={414}>
        <LoadedPicture ref={pictures.titleImg} width={270} height={70} />
      </node>
      <node anchorX={1} height={74}>
        <AtSide right={34} top={0} />
        <Text ref={texts.gameTime} anchorX={1} size={22} color={colors.soft} />
      </node>
    </WindowFrame>
  );
};
