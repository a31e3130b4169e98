const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const SINES = Int32Array.from({ length: 64 }, (_, step) =>
  Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32),
);
/** A file is read in pieces of this size, to save memory. It must be a multiple of 64. */
const PIECE_BYTES = 1 << 20;

/** The MD5 digest of a file, in small letters. The server sends no other digest, and browsers don't offer this one. */
export async function md5Of(file: Blob): Promise<string> {
  const ending = new DataView(new ArrayBuffer(((55 - file.size) & 63) + 9));
  ending.setUint8(0, 0x80);
  ending.setBigUint64(ending.byteLength - 8, BigInt(file.size) * 8n, true);
  const padded = new Blob([file, ending]);

  const state = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476);
  for (let start = 0; start < padded.size; start += PIECE_BYTES) {
    const piece = new DataView(await padded.slice(start, start + PIECE_BYTES).arrayBuffer());
    for (let block = 0; block < piece.byteLength; block += 64) mix(state, piece, block);
  }
  return [...new Uint8Array(state.buffer)].map(byte => byte.toString(16).padStart(2, '0')).join('');
}

function mix(state: Int32Array, bytes: DataView, block: number) {
  let [a, b, c, d] = [state[0]!, state[1]!, state[2]!, state[3]!];
  for (let step = 0; step < 64; step++) {
    const round = step >> 4;
    const bits =
      round === 0
        ? (b & c) | (~b & d)
        : round === 1
          ? (d & b) | (~d & c)
          : round === 2
            ? b ^ c ^ d
            : c ^ (b | ~d);
    const word =
      (round === 0 ? step : round === 1 ? 5 * step + 1 : round === 2 ? 3 * step + 5 : 7 * step) & 15;
    const sum = (a + bits + SINES[step]! + bytes.getInt32(block + word * 4, true)) | 0;
    const shift = SHIFTS[round * 4 + (step & 3)]!;
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
  }
  state.set([state[0]! + a, state[1]! + b, state[2]! + c, state[3]! + d]);
}
