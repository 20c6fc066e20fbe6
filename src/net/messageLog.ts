import { log } from '#engine';
import { cmsg, gamedef, ProtoBufId } from '#proto';
import type { ProtoVO } from './protoVO.ts';

/** A line ends about here: some messages hold all that a player owns. */
const MOST_CHARACTERS = 300;

const secret = <M>(type: { $type: string; fromPartial(fields: object): M }, ...fields: (keyof M)[]) =>
  [type.$type, fields] as const;

/** What never reaches the log, by the type of the message or record that holds it, however deep that lies. */
const SECRETS = new Map<unknown, readonly PropertyKey[]>([
  secret(cmsg.CReqSendSmsCode, 'phone_number'),
  secret(cmsg.CRespSendSmsCode, 'phone_number'),
  secret(cmsg.CReqAccountAuth, 'account', 'token', 'mac_key', 'anti_addiction_token'),
  secret(cmsg.CRespAccountAuth, 'account', 'token'),
  secret(cmsg.CReqSetRealName, 'id_num'),
  secret(cmsg.CRespPayCreateOrder, 'result'),
  secret(cmsg.CReqTableCreate, 'table_pwd'),
  secret(cmsg.CReqTableJoin, 'table_pwd'),
  secret(gamedef.TableSetting, 'pw'),
  // These come from a search box.
  secret(cmsg.CReqFriendSearch, 'user_id'),
  secret(cmsg.CReqGuildQueryInfo, 'guild_id'),
]);

/** What players write, in whatever record it stands: it may be private, or a phone number in the wrong box. */
const WRITTEN: ReadonlySet<string> = new Set([
  'content',
  'guild_name',
  'intro',
  'msg',
  'name',
  'nickname',
  'notice',
  'spell_desc',
  'subject',
]);

export function logSent(id: number, message: object) {
  log.info(`--------[Send] name: ${ProtoBufId.GetProtoName(id)} : ${describe(message, MOST_CHARACTERS)}`);
}

export function logReceived({ protoID, protoName, protoData }: ProtoVO) {
  log.info(`--------[Recv] ID:${protoID} name:${protoName}: ${describe(protoData, MOST_CHARACTERS)}`);
}

/** Writes a value in about so many characters, and doesn't look at the rest of it. */
function describe(value: unknown, room: number): string {
  if (typeof value === 'string') return JSON.stringify(value.length > room ? `${value.slice(0, room)}…` : value);
  if (typeof value !== 'object' || !value) return String(value);
  if (value instanceof Uint8Array) return `(${value.length} bytes)`;
  const isList = Array.isArray(value);
  let text = '';
  for (const [name, part] of isList ? value.entries() : fieldsToShow(value)) {
    if (text) text += ', ';
    if (text.length >= room) {
      text += '…';
      break;
    }
    text += (isList ? '' : `${name}: `) + describe(part, room - text.length);
  }
  return isList ? `[${text}]` : `{${text}}`;
}

/** As on the wire, what is 0, false or empty is left out. */
function fieldsToShow(record: { $type?: string }) {
  const hidden = SECRETS.get(record.$type);
  return Object.entries(record).filter(([name, value]) => {
    return name !== '$type' && !WRITTEN.has(name) && !hidden?.includes(name) && value && value.length !== 0;
  });
}
