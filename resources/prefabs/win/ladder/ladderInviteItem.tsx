/*
 * Lays out one row of the invite drawer: head, nickname and title, rank picture, then the state
 * text and the invite button. LadderInviteItem receives the refs to these parts, and clicks on the
 * head or the button go to its handlers.
 */
import { call, Label, Layout, Node, ref, Sprite } from '#engine';
import { Avatar, ListRow, LoadedPicture, SmallButton, Text } from '#kit';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LadderInviteItem } from '#src/windows/ladder/ladderInviteItem.ts';

/**
 * The invite drawer takes both its list cell and its list width from this size, so a change here
 * resizes them too.
 */
export const INVITE_ROW = { width: 560, height: 112 };

export default () => {
  const row = ref(LadderInviteItem);
  const parts = {
    details: ref(Node),
    head: ref(UserHeadComp),
    nickname: ref(Label),
    level: ref(Label),
    title: ref(Sprite),
    rankIcon: ref(RuntimeImg),
    state: ref(Label),
    btnInvate: ref(CommonBtn),
  };
  // Places are measured from the row's middle and fit closely: the text column runs from -152 to
  // 44, and the rank picture (x 82, width 76) starts at 44. The state text and the button share x
  // 198, so they would overlap if both were shown.
  return (
    <ListRow name="ladderInviteItem" {...INVITE_ROW}>
      <LadderInviteItem ref={row} {...parts} />
      <node ref={parts.details} name="details">
        <Avatar
          name="head"
          x={-216}
          scaleX={0.85}
          scaleY={0.85}
          head={parts.head}
          level={parts.level}
          onClick={call(row, 'onClickHead')}
        />
        <node x={-152} anchorX={0} width={196} height={92}>
          <Layout kind="column" spacing={0} fit="height" />
          <Text ref={parts.nickname} anchorX={0} widest={196} size={26} />
          <node name="title" anchorX={0} width={133} height={46}>
            <Sprite ref={parts.title} />
          </node>
        </node>
        <LoadedPicture ref={parts.rankIcon} name="rank" x={82} width={76} height={76} />
        <Text ref={parts.state} x={198} size={24} color={GameStyles.text_red} />
        <SmallButton
          ref={parts.btnInvate}
          name="invite"
          x={198}
          width={128}
          height={54}
          label={words_ch.invite_one}
          onClick={call(row, 'onClickInvite')}
        />
      </node>
    </ListRow>
  );
};
