// The messages between client and server: what both import as "#proto".
export { decodeWhole } from './decodeWhole.ts';
export * as client from './generated/client.ts';
export * as cmsg from './generated/cmsg.ts';
export * as gameconf from './generated/gameconf.ts';
export * as gamedef from './generated/gamedef.ts';
export * as logicmsg from './generated/logicmsg.ts';
export { type Fields, type MessageId, type MessageOf, type MessageType, ProtoBufId } from './protoBufId.ts';
