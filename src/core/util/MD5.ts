const TURNS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

/** The text's bytes, closed with a 1 bit, zeros and the length, as whole blocks of 64 bytes. */
const blocksOf = (text: string): DataView => {
  const bytes = new TextEncoder().encode(text);
  const view = new DataView(new ArrayBuffer(((bytes.length + 72) >> 6) << 6));
  new Uint8Array(view.buffer).set(bytes);
  view.setUint8(bytes.length, 0x80);
  view.setBigUint64(view.byteLength - 8, BigInt(bytes.length) * 8n, true);
  return view;
};

/** The MD5 digest that servers of some channels ask for. It proves nothing about who sends: never guard anything with it. */
export class MD5 {
  /** 32 lower-case hexadecimal characters, over the text in UTF-8. */
  static hex_md5(text: string): string {
    const view = blocksOf(text);
    const sum = new Int32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
    for (let block = 0; block < view.byteLength; block += 64) {
      let [a, b, c, d] = sum;
      for (let i = 0; i < 64; i++) {
        const round = i >> 4;
        const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round];
        const word = [i, 5 * i + 1, 3 * i + 5, 7 * i][round] % 16;
        const value = (a + mixed + SINES[i] + view.getInt32(block + word * 4, true)) | 0;
        const turn = TURNS[round][i % 4];
        [a, d, c, b] = [d, c, b, (b + ((value << turn) | (value >>> (32 - turn)))) | 0];
      }
      sum.set([sum[0] + a, sum[1] + b, sum[2] + c, sum[3] + d]);
    }
    return [...new Uint8Array(sum.buffer)].map((byte) => byte.toString(16).padStart(2, '0')).join('');
  }
  static encrypt(text: string): string {
    return MD5.hex_md5(text);
  }
}
