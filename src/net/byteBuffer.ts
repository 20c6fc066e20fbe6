const FIRST_SIZE = 4096;

/** Reads an unsigned, little-endian number of 32 bits. */
export const readUnsignedInt = (bytes: Uint8Array, at: number): number =>
  (bytes[at] | (bytes[at + 1] << 8) | (bytes[at + 2] << 16) | (bytes[at + 3] << 24)) >>> 0;

/** Collects bytes one after another, in a block that grows and is used again. */
export class ByteBuffer {
  private length = 0;
  private block = new Uint8Array(FIRST_SIZE);

  clear() {
    this.length = 0;
  }

  /** Appends an unsigned number of 32 bits, little-endian. */
  writeUnsignedInt(value: number) {
    this.writeBytes([value, value >>> 8, value >>> 16, value >>> 24]);
  }

  writeBytes(bytes: ArrayLike<number>) {
    const length = this.length + bytes.length;
    if (length > this.block.length) {
      const old = this.block;
      this.block = new Uint8Array(Math.max(length, old.length * 2));
      this.block.set(old);
    }
    this.block.set(bytes, this.length);
    this.length = length;
  }

  /** All that has been written; only good until the next write. */
  get bytes(): Uint8Array<ArrayBuffer> {
    return this.block.subarray(0, this.length);
  }
}
