/*
 * Builds one hero design as a cell: the hero on a plinth, with a vote line, a reviewing note and a
 * try button that all start hidden. The refs go both to HeroDesignItem as props and to the nodes
 * they name, so that class can reach each part and decide what is shown.
 */
import { call, Node, RichText, ref } from '#engine';
import { colors, FixedPicture, HeroView, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { HeroDesignItem } from '#src/windows/workshop/hall/heroDesignItem.ts';

/**
 * Also read by the vote list and the workshop's hero row for their spacing, so a change here moves
 * both.
 */
export const DESIGN_SIZE = { width: 206, height: 376 };
/**
 * Plinth, votes and reviewing note share this height, so either text lies on the plinth's face.
 */
const FACE_Y = -130;

export default () => {
  const item = ref(HeroDesignItem);
  const parts = {
    heroItem: ref(HeroItemComp),
    voteInfoNode: ref(Node),
    voteInfoText: ref(RichText),
    playBtn: ref(Node),
    promptLabelNode: ref(Node),
  };
  return (
    <node name="heroDesignItem" {...DESIGN_SIZE}>
      <HeroDesignItem ref={item} {...parts} />
      <FixedPicture path="kit/workshop/plinth" y={FACE_Y} width={DESIGN_SIZE.width} height={112} />
      <HeroView ref={parts.heroItem} y={56} />
      <node ref={parts.voteInfoNode} name="votes" active={false} y={FACE_Y}>
        <RichText ref={parts.voteInfoText} size={19} lineHeight={27} align="center" color={colors.soft} />
        <LabelSizeChangeComponent isRichText addFontSize={2} isRun />
      </node>
      <node ref={parts.promptLabelNode} name="reviewing" active={false} y={FACE_Y}>
        <Text text={words_ch.workshop_reviewing} size={22} color={colors.value} />
      </node>
      <node ref={parts.playBtn} name="try" active={false} y={-196} width={120} height={44}>
        <SmallButton name="play" label={words_ch.workshop_try} onClick={call(item, 'clickPlay')} />
      </node>
    </node>
  );
};
