import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, ListRow, LoadedPicture, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleInfoItemComp } from '#src/windows/profile/records/battleInfoItemComp.ts';

export const ROW = { width: 1240, height: 148 };
const TITLES = [1, 2, 3, 4, 5];

export default () => {
  const row = ref(BattleInfoItemComp);
  const texts = { ruleLabel: ref(Label), timeLabel: ref(Label) };
  const titles = { judgeLayout: ref(Node), titlejudge: ref(Node) };
  const parts = { resultIcon: ref(Sprite), mvpNode: ref(Node), heroImg: ref(RuntimeImg), deckContainer: ref(Node) };
  return (
    <ListRow name="battleinfoItemView" {...ROW}>
      <BattleInfoItemComp ref={row} {...parts} {...texts} {...titles} />
      <LoadedPicture ref={parts.heroImg} name="head" x={-556} width={100} height={100} />
      <node x={-494} y={40} anchorX={0} height={36}>
        <Layout kind="row" spacing={8} fit="width" />
        <node width={98} height={36}>
          <Sprite ref={parts.resultIcon} />
        </node>
        <node ref={parts.mvpNode} name="mvp" active={false} width={62} height={28}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <Text text="MVP" size={18} color={colors.value} />
        </node>
      </node>
      <Text ref={texts.ruleLabel} x={-494} y={0} anchorX={0} size={24} color={colors.title} />
      <Text ref={texts.timeLabel} x={-494} y={-38} anchorX={0} size={18} color={colors.soft} addFontSize={1} />
      <node ref={parts.deckContainer} name="cards" x={-324} />
      <node ref={titles.titlejudge} name="titles" active={false} x={518} y={44} width={196} height={44}>
        <Sprite picture={asset('picture', 'kit/pill')} />
      </node>
      <node ref={titles.judgeLayout} active={false} x={518} y={44} height={38}>
        <Layout kind="row" fit="width" />
        {TITLES.map(() => (
          <LoadedPicture width={38} height={38} />
        ))}
      </node>
      <SmallButton name="detail" x={518} y={-18} label={words_ch.boss_detail} onClick={call(row, 'showDetail')} />
    </ListRow>
  );
};
