/*
 * Lays out one 800 by 112 row that can be pressed as a whole, with a title, a line of description,
 * a reward picture with its count, and marks for opened and finished. The refs in `parts` go both
 * to EventExploerItem and to the nodes drawn here, so that component fills and switches a row it
 * did not build. A press anywhere on the row calls its `choose`.
 */
import { call, Label, Node, ref } from '#engine';
import { colors, FixedPicture, LoadedPicture, Press, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { EventExploerItem } from '#src/windows/adventure/stages/eventExploerItem.ts';

const SIZE = { width: 800, height: 112 };

export default () => {
  const item = ref(EventExploerItem);
  // The keys are spread as properties of EventExploerItem, so they must keep its spelling.
  // `openedLabel` holds the node around the text, so one switch hides both.
  const parts = {
    rewardImg: ref(RuntimeImg),
    countLabel: ref(Label),
    titleLabel: ref(Label),
    descLabel: ref(Label),
    finishedNode: ref(Node),
    openedLabel: ref(Node),
    maskNode: ref(Node),
  };
  // The count's right end at 376 is the picture's right edge: 334 plus half of 84.
  return (
    <node name="option" {...SIZE}>
      <EventExploerItem ref={item} {...parts} />
      <Press name="choose" {...SIZE} picture="kit/row" silent onClick={call(item, 'choose')}>
        <Text ref={parts.titleLabel} x={-372} y={22} anchorX={0} size={28} color={colors.title} />
        <Text
          ref={parts.descLabel}
          x={-372}
          y={-22}
          anchorX={0}
          width={640}
          height={36}
          box="clip"
          align="left"
          size={22}
          color={colors.soft}
        />
        <node ref={parts.openedLabel} active={false} x={270} y={22}>
          <Text anchorX={1} text={words_ch.wsqz_event_opened} size={22} color={colors.gain} />
        </node>
        <LoadedPicture ref={parts.rewardImg} x={334} width={84} height={84} />
        <Text ref={parts.countLabel} x={376} y={-32} anchorX={1} size={24} color={0xffffff} outline={2} />
        <FixedPicture
          ref={parts.finishedNode}
          active={false}
          x={212}
          path="adventure/wsqz/bg_wancheng"
          width={120}
          height={44}
        />
        <FixedPicture ref={parts.maskNode} active={false} {...SIZE} path="kit/veil" />
      </Press>
    </node>
  );
};
