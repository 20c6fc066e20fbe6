/*
 * Shows a spirit's story in a panel at the right edge, with the text label handed to
 * HeroSpiritStoryComp to fill.
 */
import { asset, Label, ref, Sprite } from '#engine';
import { AtSide, colors, FillsParent, Heading, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { HeroSpiritStoryComp } from '#src/windows/adventure/spirits/heroSpiritStoryComp.ts';

const PANEL = { width: 570, height: 350 };

export default () => {
  const parts = { lbStory: ref(Label) };
  // The text box is 210 high with lines of 44, so four whole lines take 176 and a fifth would need
  // 220. A longer story needs a higher box and panel.
  return (
    <node name="heroStoryInfoView" width={1600} height={900}>
      <FillsParent />
      <HeroSpiritStoryComp {...parts} />
      <node name="panel" {...PANEL}>
        <AtSide right={36} top={94} />
        <Sprite picture={asset('picture', 'kit/panel')} />
        <node y={118}>
          <Heading text={words_ch.herospiritdetail_2} />
        </node>
        <Text
          ref={parts.lbStory}
          y={-40}
          width={470}
          height={210}
          box="wrap"
          valign="top"
          size={24}
          lineHeight={44}
          color={colors.text}
        />
      </node>
    </node>
  );
};
