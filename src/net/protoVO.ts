import { log } from '#engine';
import { decodeWhole, ProtoBufId } from '#proto';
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
    return new ProtoVO(ProtoID, decodeWhole(type, ProtoData));
  } catch (error) {
    log.error(`${ProtoBufId.GetProtoName(ProtoID)}: a body of ${ProtoData.length} bytes is broken and dropped`, error);
  }
}
