import { cmsg, logicmsg, type MessageType, ProtoBufId } from '#proto';
import { ByteBuffer } from '#src/net/byteBuffer.ts';
import { ProtoDataEvent } from '#src/net/protoDataEvent.ts';
import { ProtoSocketClient } from '#src/net/protoSocketClient.ts';
import { getPbObj } from '#src/net/protoVO.ts';
import type { Bench } from './bench.ts';

const FRAMES = 100_000;
const ROUNDS = 15;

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

export const bench: Bench = {
  name: '100,000 mixed frames cut, looked up and decoded, against the bare decoder',
  aim: 'at most 1.2 times',
  run() {
    ProtoBufId.Init();
    const frames = HEARD.map(([id, type, message]) => {
      const body = type.encode(type.fromPartial(message)).finish();
      const frame = new ByteBuffer();
      frame.writeUnsignedInt(body.length);
      frame.writeUnsignedInt(id);
      frame.writeBytes(body);
      return { type, body, bytes: frame.bytes };
    });
    const client = new ProtoSocketClient('localhost', 0);
    let decoded = 0;
    client.on(ProtoDataEvent.ON_DATA, (event: ProtoDataEvent) => {
      if (getPbObj(event)) decoded++;
    });
    const all = () => {
      for (let i = 0; i < FRAMES; i++) client.parseData(frames[i % frames.length].bytes);
    };
    const bare = () => {
      for (let i = 0; i < FRAMES; i++)
        if (frames[i % frames.length].type.decode(frames[i % frames.length].body)) decoded++;
    };
    const times: number[][] = [[], []];
    for (let round = 0; round < ROUNDS; round++) {
      for (const [which, run] of [all, bare].entries()) {
        const begun = performance.now();
        run();
        times[which].push(performance.now() - begun);
      }
    }
    if (decoded !== 2 * ROUNDS * FRAMES) throw new Error(`only ${decoded} messages were decoded`);
    const [ours, others] = times.map((each) => Math.min(...each));
    return `${(ours / others).toFixed(2)} times, ${ours.toFixed(0)} ms`;
  },
};
