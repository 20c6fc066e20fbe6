import { BinaryReader } from '@bufbuild/protobuf/wire';
import type { MessageType } from './protoBufId.ts';

/** Decodes a body to its last byte or throws: the generated decoders take a zero for the end of a message. */
export function decodeWhole<M>(type: MessageType<M>, body: Uint8Array): M {
  const reader = new BinaryReader(body);
  const message = type.decode(reader);
  if (reader.pos !== reader.len) throw new Error(`it ends after ${reader.pos} bytes`);
  return message;
}
