/*
 * Shows the own figure with its caption, a goal sign under them and, lower still, a revenge sign
 * that starts inactive. `FigureInfoView` gets the three sprites through refs.
 */
import { asset, ref, Sprite, Widget } from '#engine';
import { colors, Text } from '#kit';
import { FigureInfoView } from '#src/battle/views/hud/figureInfoView.ts';
import { words_ch } from '#src/shell/words.ts';

export default () => {
  // The goal and revenge signs keep their pictures' own size, scaled by 0.7 and 0.9, while the own
  // figure is fitted into a square of 56.
  const parts = { figurePromptSp: ref(Sprite), figureSp: ref(Sprite), revengeSp: ref(Sprite) };
  return (
    <node name="figureInfoView" width={228} height={116}>
      <Widget right={12} top={-28} />
      <Sprite picture={asset('picture', 'battle/ui/round_bg')} />
      <FigureInfoView {...parts} />
      <node name="ownFigure" x={-58} y={20} width={56} height={56}>
        <Sprite ref={parts.figureSp} />
      </node>
      <Text x={34} y={20} text={words_ch.ZSZB_myFigure} size={26} color={colors.title} outline={2} />
      <node name="goal" y={-32} scaleX={0.7} scaleY={0.7}>
        <Sprite ref={parts.figurePromptSp} sizeMode="own" />
      </node>
      <node name="revenge" active={false} x={20} y={-72} scaleX={0.9} scaleY={0.9}>
        <Sprite ref={parts.revengeSp} sizeMode="own" />
      </node>
    </node>
  );
};
