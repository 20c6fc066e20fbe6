/** One frame of the server, not yet decoded. */
export class ProtoDataEvent {
  static readonly ON_DATA = 'on_data';

  constructor(
    readonly ProtoID: number,
    /** The body; nothing writes to it any more. */
    readonly ProtoData: Uint8Array,
  ) {}
}
