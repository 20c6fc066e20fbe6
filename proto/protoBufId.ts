import type { BinaryReader, BinaryWriter } from '@bufbuild/protobuf/wire';
import { messages } from './messages.ts';

/** Writes and reads one type of message; `$type` is its name with the namespace. */
export type MessageType<M = object> = {
  readonly $type: string;
  encode(message: M, writer?: BinaryWriter): BinaryWriter;
  decode(bytes: BinaryReader | Uint8Array): M;
  /** A message with the given fields; all others have their defaults. */
  fromPartial(fields: object): M;
};

type Messages = typeof messages;
type Constants = { [Name in keyof Messages]: Messages[Name][0] };
type MessageById = {
  [Name in keyof Messages as Messages[Name] extends readonly [number, unknown]
    ? Messages[Name][0]
    : never]: Messages[Name] extends readonly [number, MessageType<infer M>] ? M : never;
};

/** The id of a message that a frame can carry. */
export type MessageId = keyof MessageById;
/** The message that travels under an id: `MessageOf<typeof ProtoBufId.CMSG_CRESPLOGIN>` is a `CRespLogin`. */
export type MessageOf<Id extends MessageId> = MessageById[Id];

/** What a sender says of a message or record; the rest has its defaults. */
export type Fields<T> = T extends Uint8Array | string | number | boolean | undefined
  ? T
  : T extends readonly (infer Part)[]
    ? readonly Fields<Part>[]
    : { [Name in Exclude<keyof T, '$type'>]?: Fields<T[Name]> };

const rows: [name: string, row: readonly [id: number, type?: MessageType]][] = Object.entries(messages);

/** The ids by name, such as `ProtoBufId.CMSG_CREQLOGIN`, and once `Init` has run the types by id. */
export const ProtoBufId = {
  ...(Object.fromEntries(rows.map(([name, [id]]) => [name, id])) as Constants),

  ProtocolDict: undefined as Readonly<Record<string, MessageType>> | undefined,

  Init() {
    const types: Record<string, MessageType> = {};
    for (const [, [id, type]] of rows) if (type) types[id] = type;
    ProtoBufId.ProtocolDict = types;
  },

  GetProto(id: number): MessageType | undefined {
    return ProtoBufId.ProtocolDict?.[id];
  },

  /** The type's name without its namespace; the number itself for an id that nobody knows. */
  GetProtoName(id: number): string {
    return ProtoBufId.GetProto(id)?.$type.split('.')[1] ?? String(id);
  },
};
