/*
 * Prepares a fixed set of server messages as encoded frames, ready for timing how they are read.
 * Plain objects in `HEARD` are paired with their message id and type, and are encoded once, when
 * the module is loaded. What is exported for each holds the type and the bare body beside the
 * whole frame, so decoding can be measured with or without the unpacking of the frame.
 */
import { cmsg, logicmsg, type MessageType, ProtoBufId } from '#proto';
import { ByteBuffer } from '#src/net/byteBuffer.ts';

/**
 * Four cards with the ids 300 to 303, one for each suit from 1 to 4. Playing a card uses the
 * first, moving cards uses all four.
 */
const cards = Array.from({ length: 4 }, (_, i) => ({ id: 300 + i, template_id: 100078, suit: 1 + i, num: 7 }));
const friends = Array.from({ length: 20 }, (_, i) => ({
  user_id: 100_001 + i,
  group_type: 1,
  user_base_info: { nickname: `雷霆战神${i}`, level: 30, gender: 1, avatar_data: { head_item_id: 130_001 } },
}));

/** What a client hears in a battle, with a chat line and a list now and then. */
const HEARD: [id: number, type: MessageType, message: object][] = [
  [ProtoBufId.CMSG_CRESPHEARTBEAT, cmsg.CRespHeartBeat, { server_time: 1_900_000_000 }],
  [ProtoBufId.LOGICMSG_CNOTIFYTURN, logicmsg.CNotifyTurn, { role_id: 101, type: 1 }],
  [ProtoBufId.LOGICMSG_CNOTIFYPHASEWAIT, logicmsg.CNotifyPhaseWait, { role_id: 101, wait_time: 30, type: 1 }],
  [
    ProtoBufId.LOGICMSG_CNOTIFYUSECARD,
    logicmsg.CNotifyUseCard,
    { src_role_id: 101, cards: cards.slice(0, 1), targets: [{ target_id: 102 }] },
  ],
  [
    ProtoBufId.LOGICMSG_CNOTIFYMOVECARD,
    logicmsg.CNotifyMoveCard,
    {
      data: { type: 4, from_zone_id: 12, to_zone_id: 3, cards, total_card_count: 4, category_card_count: { 1: 4 } },
      end_mark: true,
    },
  ],
  [
    ProtoBufId.LOGICMSG_CNOTIFYUPDATEHP,
    logicmsg.CNotifyUpdateHp,
    { role_id: 102, src_role_id: 101, cur_hp: 12, change_hp: -3, damage_type: 1, spell_id: 900_000 },
  ],
  [
    ProtoBufId.LOGICMSG_CNOTIFYUPDATEROLETAGS,
    logicmsg.CNotifyUpdateRoleTags,
    { role_id: 101, value: { 2: { iValue: 20 }, 3: { uValue: 20 }, 4: { prop_data: { value: 5, baseValue: 4 } } } },
  ],
  [
    ProtoBufId.CMSG_CNOTIFYCHATMESSAGE,
    cmsg.CNotifyChatMessage,
    {
      chat_message: {
        channel: 1,
        msg_type: 1,
        msg: '有人一起打天梯吗？',
        sender: { user_id: 100_007, nickname: '雷神' },
      },
    },
  ],
  [ProtoBufId.CMSG_CNOTIFYFRIENDDATA, cmsg.CNotifyFriendData, { datas: friends, finish_mark: true }],
];

/**
 * A frame is the length, the id and then the body, in this order. The length counts the body
 * alone, not the two numbers before it. Each frame has a buffer of its own, so none holds bytes of
 * another.
 */
export const frames = HEARD.map(([id, type, message]) => {
  const body = type.encode(type.fromPartial(message)).finish();
  const frame = new ByteBuffer();
  frame.writeUnsignedInt(body.length);
  frame.writeUnsignedInt(id);
  frame.writeBytes(body);
  return { type, body, bytes: frame.bytes };
});
