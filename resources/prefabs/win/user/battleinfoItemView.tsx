/*
 * Builds a row in the list of past matches: the hero, the result, the rule and time, the cards,
 * and a button for the details. BattleInfoItemComp gets the refs and fills them; the button calls
 * its showDetail. The badge and the strip of titles are shared with the rows of the details
 * window.
 */
import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, ListRow, LoadedPicture, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleInfoItemComp } from '#src/windows/profile/records/battleInfoItemComp.ts';
import { Mvp, TitlePictures } from './battleDetailItemView.tsx';

/**
 * The list in userBattleInfoView takes its cell size from here, so a change reaches both. It is
 * not the ROW of the details window, which is narrower.
 */
export const ROW = { width: 1240, height: 148 };

export default () => {
  const row = ref(BattleInfoItemComp);
  const texts = { ruleLabel: ref(Label), timeLabel: ref(Label) };
  // The outer node, titlejudge, is the pill that starts hidden; judgeLayout is the strip inside
  // it. Five pictures of 36 with gaps of 2 need 188, which fits the pill's 196.
  const titles = { judgeLayout: ref(Node), titlejudge: ref(Node) };
  const parts = { resultIcon: ref(Sprite), mvpNode: ref(Node), heroImg: ref(RuntimeImg), deckContainer: ref(Node) };
  return (
    <ListRow name="battleinfoItemView" {...ROW}>
      <BattleInfoItemComp ref={row} {...parts} {...texts} {...titles} />
      <LoadedPicture ref={parts.heroImg} name="head" x={-556} width={100} height={100} />
      <node x={-494} y={40} anchorX={0} height={36}>
        <Layout kind="row" spacing={6} fit="width" />
        <node width={92} height={34}>
          <Sprite ref={parts.resultIcon} />
        </node>
        <Mvp ref={parts.mvpNode} />
      </node>
      <Text ref={texts.ruleLabel} x={-494} y={0} anchorX={0} size={24} color={colors.title} />
      <Text ref={texts.timeLabel} x={-494} y={-38} anchorX={0} size={18} color={colors.soft} addFontSize={1} />
      <node ref={parts.deckContainer} name="cards" x={-324} />
      <node x={518}>
        <Layout kind="column" spacing={14} align="center" fit="height" />
        <node ref={titles.titlejudge} name="titles" active={false} width={196} height={44}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <TitlePictures ref={titles.judgeLayout} size={36} />
        </node>
        <SmallButton name="detail" label={words_ch.boss_detail} onClick={call(row, 'showDetail')} />
      </node>
    </ListRow>
  );
};
