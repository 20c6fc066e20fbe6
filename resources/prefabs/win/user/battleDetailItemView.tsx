import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Press, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleDetailItemComp } from '#src/windows/profile/records/battleDetailItemComp.ts';

export const ROW = { width: 752, height: 140 };
const TITLES = [1, 2, 3, 4, 5];

export default () => {
  const row = ref(BattleDetailItemComp);
  const texts = { heroName: ref(Label), nickname: ref(Label) };
  const signs = { gameResultIcon: ref(Sprite), figureIcon: ref(Sprite), mask: ref(Sprite), heroImg: ref(RuntimeImg) };
  const nodes = { mvpNode: ref(Node), titleNode: ref(Node), judgeLayout: ref(Node), buildCardNode: ref(Node) };
  return (
    <node name="battleDetailItemView" {...ROW}>
      <Sprite ref={signs.mask} picture={asset('picture', 'base/userinfo/bg_battledetail')} />
      <BattleDetailItemComp ref={row} {...texts} {...signs} {...nodes} />
      <Press name="player" x={-311} width={118} height={128} silent onClick={call(row, 'showSimpleInfo')}>
        <LoadedPicture ref={signs.heroImg} y={10} width={100} height={100} />
        <Text ref={texts.heroName} y={-52} size={19} color={colors.title} outline={1.5} />
        <node x={-40} y={46} width={36} height={36}>
          <Sprite ref={signs.figureIcon} />
        </node>
      </Press>
      <node x={-250} y={53} anchorX={0} height={30}>
        <Layout kind="row" spacing={10} fit="width" />
        <Text ref={texts.nickname} size={22} outline={1.3} />
        <node ref={nodes.mvpNode} name="mvp" active={false} width={58} height={26}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <Text text="MVP" size={17} color={colors.value} />
        </node>
      </node>
      <node name="marks" x={364} y={53} anchorX={1} height={30}>
        <Layout kind="row" spacing={10} fit="width" />
        <node ref={nodes.titleNode} name="titles" height={30}>
          <Layout kind="row" fit="width" />
          <node ref={nodes.judgeLayout} height={30}>
            <Layout kind="row" spacing={2} fit="width" />
            {TITLES.map(() => (
              <LoadedPicture width={30} height={30} />
            ))}
          </node>
        </node>
        <node name="result" width={78} height={29}>
          <Sprite ref={signs.gameResultIcon} />
        </node>
      </node>
      <node ref={nodes.buildCardNode} name="cards" x={-252} y={-16} />
    </node>
  );
};
