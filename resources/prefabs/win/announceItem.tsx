/*
 * Builds one row of the announcement list: a pressable picture with title, subtitle, red dot and a
 * second picture for the chosen state. A press goes to choose on AnnounceItem, which holds refs to
 * these parts.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { colors, Press, RedDot, Text } from '#kit';
import { AnnounceItem } from '#src/windows/announce/announceItem.ts';

/**
 * The list in announceWin has cells of 320 by 92 too, so both places must change together.
 */
const SIZE = { width: 320, height: 92 };

export default () => {
  const parts = { selectedNode: ref(Node), title: ref(Label), titleSub: ref(Label), red: ref(Node) };
  const item = ref(AnnounceItem);
  // selectedNode starts hidden and stands before the texts, so that its picture covers the button
  // but not the words.
  return (
    <node name="announceItem" {...SIZE}>
      <AnnounceItem ref={item} {...parts} />
      <Press {...SIZE} picture="base/baseui/btn_gonggao01" onClick={call(item, 'choose')}>
        <node ref={parts.selectedNode} active={false} {...SIZE}>
          <Sprite picture={asset('picture', 'base/baseui/btn_gonggao02')} />
        </node>
        <Text ref={parts.title} y={14} size={24} color={colors.title} />
        <Text ref={parts.titleSub} y={-20} size={18} color={colors.soft} />
        <RedDot ref={parts.red} />
      </Press>
    </node>
  );
};
