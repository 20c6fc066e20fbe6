/*
 * Builds the guild quest page, with one bounty card on the left, a row of normal quests on the
 * right, and a refresh button with its cost below. The page makes a GuildTaskItem ref for each
 * card and hands it both to the card and to GuildTaskView, which can so fill the cards one by one.
 * Each card wires its own labels to its GuildTaskItem. A text for having no flag starts inactive
 * beside the content.
 */
import { asset, call, Label, Layout, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, Heading, LoadedPicture, PlainButton, QuestAction, questRowRefs, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { GuildTaskItem } from '#src/windows/guild/quests/guildTaskItem.ts';
import { GuildTaskView } from '#src/windows/guild/quests/guildTaskView.ts';

/** The sign-in takes one of them and leaves it empty. */
const NORMAL_PLACES = [0, 1, 2];
/**
 * Stands between two normal quests, and doubled between the bounty and the normal block.
 */
const GAP = 24;
/**
 * Content is 620 high, so its lower edge is at -310. Cards are set at -30 and reach down to -30 -
 * 280 = -310, which fills it exactly. Their upper edge at 250 leaves room for the heading at 290.
 */
const CARD = { width: 380, height: 560 };

/** A quest on a notice of its own. */
function Notice({ ref: item, isBounty }: { ref: Ref<GuildTaskItem>; isBounty?: boolean }) {
  // These refs are made anew for each card, so no two cards share a label. The ref passed in is
  // renamed to item, which keeps the imported ref function usable here.
  const parts = { ...questRowRefs(), scoreLabel: ref(Label) };
  // Without isBounty the card takes the second background. Count and total are two labels in a
  // fitted row, so they stay side by side however long the numbers get. QuestAction is given the
  // item ref as its row, which ties its button to this card's GuildTaskItem.
  return (
    <node name="quest" {...CARD}>
      <GuildTaskItem ref={item} {...parts} />
      <Sprite picture={asset('picture', isBounty ? 'popup/ladder/bg_mr_01' : 'popup/ladder/bg_mr_02')} />
      <node ref={parts.glow} active={false} {...CARD}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <Text ref={parts.scoreLabel} y={222} size={40} color={colors.value} outline={1.5} />
      <Text y={184} text={words_ch.l_passExp} size={20} color={colors.soft} />
      <node y={92}>
        <RichText
          ref={parts.conditionDesc}
          size={27}
          lineHeight={40}
          maxWidth={CARD.width - 50}
          align="center"
          color={colors.title}
        />
      </node>
      <node y={14} height={34}>
        <Layout kind="row" align="center" fit="width" />
        <Text ref={parts.progressCountLabel} size={28} color={colors.gain} />
        <Text ref={parts.progressTotalLabel} size={28} color={colors.soft} />
      </node>
      <node ref={parts.rewardLayout} y={-92} height={100}>
        <Layout kind="row" spacing={14} countScale align="center" fit="width" />
      </node>
      <QuestAction row={item} parts={parts} y={-216} />
    </node>
  );
}

export default () => {
  const view = ref(GuildTaskView);
  const taskSpecial = ref(GuildTaskItem);
  // One ref per place, as a ref stands for a single component. The numbers in NORMAL_PLACES are
  // not used, just how many there are. The same array is mapped again below, so its order is the
  // order of the cards.
  const taskNormal = NORMAL_PLACES.map(() => ref(GuildTaskItem));
  const parts = {
    content: ref(Node),
    flag: ref(Node),
    consumeicon: ref(RuntimeImg),
    lbTaskCounsume: ref(Label),
    btnRefresh: ref(CommonBtn),
  };
  // The right block is sized for two cards, 2 * 380 + 24 = 784, though three are built; three side
  // by side would need 1188. With the bounty and the double gap the content comes to 380 + 48 +
  // 784 = 1212. The cost is a fitted row around x 180, so a longer number widens it to both sides,
  // towards the button too.
  return (
    <node name="guildTaskView">
      <FillsParent />
      <GuildTaskView ref={view} {...parts} taskSpecial={taskSpecial} taskNormal={taskNormal} />
      <node ref={parts.content} name="content" height={620}>
        <Widget top={30} />
        <Layout kind="row" spacing={2 * GAP} fit="width" />
        <node width={CARD.width}>
          <Heading y={290} text={words_ch.l_guildBounty} />
          <node y={-30}>
            <Notice ref={taskSpecial} isBounty />
          </node>
        </node>
        <node width={2 * CARD.width + GAP}>
          <Heading y={290} text={words_ch.l_guildQuests} />
          <node y={-30}>
            <Layout kind="row" spacing={GAP} fit="width" />
            {taskNormal.map((item) => (
              <Notice ref={item} />
            ))}
          </node>
        </node>
      </node>
      <node ref={parts.flag} active={false}>
        <Text text={words_ch.guildNoFlag} size={30} color={colors.quiet} />
      </node>
      <node height={66}>
        <Widget bottom={24} />
        <PlainButton
          ref={parts.btnRefresh}
          name="refresh"
          label={words_ch.btl_refresh}
          onClick={call(view, 'onClickRefresh')}
        />
        <node x={180} height={44}>
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <LoadedPicture ref={parts.consumeicon} width={44} height={44} />
          <Text ref={parts.lbTaskCounsume} size={26} color={colors.value} />
        </node>
      </node>
    </node>
  );
};
