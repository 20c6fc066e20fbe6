/*
 * Builds the large form of a player's row, with the hero at the left and the name, result and
 * cards at the right. It differs from the small row in layout alone: the refs come from playerRefs
 * and the component is the same BattleDetailItemComp. The titles stand under the hero's name here,
 * and therefore inside the area that can be clicked.
 */
import { asset, call, Layout, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Press, Text } from '#kit';
import { BattleDetailItemComp } from '#src/windows/profile/records/battleDetailItemComp.ts';
import { LARGE_ROW } from '#src/windows/profile/records/battleDetailinfoWin.ts';
import { Mvp, playerRefs, ROW, TitlePictures } from './battleDetailItemView.tsx';

/**
 * Enlarges the cards in both directions: their area of 320 by 214 takes up about 435 by 291 on the
 * row. Around x = 126 it begins near -92, where the nickname starts too.
 */
const CARDS = 1.36;

/** A player of a match in which so few took part that there is room for more of him. */
export default () => {
  const row = ref(BattleDetailItemComp);
  const parts = playerRefs();
  // The width stays that of the small row, so that both fit the same column; the height is the one
  // that the window's code uses for large rows.
  return (
    <node name="battleDetailLargeView" width={ROW.width} height={LARGE_ROW.height}>
      <Sprite ref={parts.mask} picture={asset('picture', 'base/userinfo/bg_battledetail')} />
      <BattleDetailItemComp ref={row} {...parts} />
      <Press name="player" x={-235} width={252} height={340} silent onClick={call(row, 'showSimpleInfo')}>
        <node>
          <Layout kind="column" spacing={6} align="center" fit="height" />
          <node width={228} height={228}>
            <LoadedPicture ref={parts.heroImg} width={228} height={228} />
            <node x={-88} y={88} width={60} height={60}>
              <Sprite ref={parts.figureIcon} />
            </node>
          </node>
          <Text ref={parts.heroName} size={32} color={colors.title} outline={2} />
          <node ref={parts.titleNode} name="titles" height={44}>
            <TitlePictures ref={parts.judgeLayout} size={44} />
          </node>
        </node>
      </Press>
      <node x={-92} y={149} anchorX={0} height={40}>
        <Layout kind="row" spacing={14} align="center" fit="width" />
        <Text ref={parts.nickname} widest={214} size={30} outline={1.6} />
        <Mvp ref={parts.mvpNode} />
      </node>
      <node name="result" x={290} y={149} width={104} height={39}>
        <Sprite ref={parts.gameResultIcon} />
      </node>
      <node
        ref={parts.buildCardNode}
        name="cards"
        x={126}
        y={-22}
        width={320}
        height={214}
        scaleX={CARDS}
        scaleY={CARDS}
      >
        <Layout kind="grid" columns={4} spacing={4} countScale />
      </node>
    </node>
  );
};
