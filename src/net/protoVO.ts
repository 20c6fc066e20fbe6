import { BinaryReader } from '@bufbuild/protobuf/wire';
import { log } from '#engine';
import { ProtoBufId } from '#proto';
import type { ProtoDataEvent } from './protoDataEvent.ts';

/** One decoded message of the server. */
export class ProtoVO {
  constructor(
    readonly protoID: number,
    readonly protoData: object,
  ) {}

  get protoName(): string {
    return ProtoBufId.GetProtoName(this.protoID);
  }
}

/** Decodes a frame. One of an unknown type or with a broken body gives nothing; the log tells its size, not its content. */
export function getPbObj({ ProtoID, ProtoData }: ProtoDataEvent): ProtoVO | undefined {
  const type = ProtoBufId.GetProto(ProtoID);
  if (!type) {
    log.warn(`协议包名未找到~~~${ProtoID} (${ProtoData.length} bytes)`);
    return;
  }
  try {
    const reader = new BinaryReader(ProtoData);
    const message = type.decode(reader);
    // The decoder takes a zero for the end of a message.
    if (reader.pos !== reader.len) throw new Error(`it ends after ${reader.pos} bytes`);
    return new ProtoVO(ProtoID, message);
  } catch (error) {
    log.error(`${ProtoBufId.GetProtoName(ProtoID)}: a body of ${ProtoData.length} bytes is broken and dropped`, error);
  }
}
