import { decodeWhole, type MessageId, type MessageOf, type MessageType } from '#proto';
import { messages } from '../proto/messages.ts';

type NameOf<Id extends MessageId> = MessageOf<Id> extends { $type: `${string}.${infer Name}` } ? Name : never;

/** Every message that a frame can carry, by its name: `Messages['CReqLogin']`. */
export type Messages = { [Id in MessageId as NameOf<Id>]: MessageOf<Id> };
export type MessageName = keyof Messages;
export type RequestName = Extract<MessageName, `CReq${string}`>;

export type { Fields } from '#proto';

/** A type of message, with the id under which it travels. */
export type Kind = { id: number; name: MessageName; type: MessageType };

const kinds: Kind[] = Object.values(messages).flatMap(([id, type]) =>
  type ? [{ id, name: type.$type.split('.')[1] as MessageName, type }] : [],
);
const byId = new Map(kinds.map((kind) => [kind.id, kind]));
const byName = new Map<string, Kind>(kinds.map((kind) => [kind.name, kind]));

export const kindOfId = (id: number): Kind | undefined => byId.get(id);
export const kindNamed = (name: MessageName): Kind => byName.get(name) as Kind;
/** The type that answers a request; three requests have none. */
export const answerTo = (request: MessageName): Kind | undefined => byName.get(request.replace('CReq', 'CResp'));

const HEADER_BYTES = 8;

/** A frame: the length of its body, the id of its message, the body. */
export function pack({ id, type }: Kind, fields: object): Uint8Array {
  const body = type.encode(type.fromPartial(fields)).finish();
  const frame = new Uint8Array(HEADER_BYTES + body.length);
  const header = new DataView(frame.buffer);
  header.setUint32(0, body.length, true);
  header.setUint32(4, id, true);
  frame.set(body, HEADER_BYTES);
  return frame;
}

/** The id and the body of a frame; nothing if it is malformed. */
export function unpack(frame: Uint8Array): { id: number; body: Uint8Array } | undefined {
  if (frame.length < HEADER_BYTES) return;
  const header = new DataView(frame.buffer, frame.byteOffset);
  const body = frame.subarray(HEADER_BYTES);
  return header.getUint32(0, true) === body.length ? { id: header.getUint32(4, true), body } : undefined;
}

/** Decodes a body; nothing if it is broken. */
export function decode({ type }: Kind, body: Uint8Array): object | undefined {
  try {
    return decodeWhole(type, body);
  } catch {
    return undefined;
  }
}
