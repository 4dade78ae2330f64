const isPrime = (value: number) => {
  for (let divisor = 2; divisor * divisor <= value; divisor += 1) {
    if (value % divisor === 0) return false;
  }
  return true;
};

const PRIMES: number[] = [];
for (let value = 2; PRIMES.length < 64; value += 1) if (isPrime(value)) PRIMES.push(value);

/** The first 32 bits behind the point, which is how the standard defines its constants. */
const fractionBits = (value: number) => ((value % 1) * 2 ** 32) | 0;

type State = [number, number, number, number, number, number, number, number];

const INITIAL_STATE = PRIMES.slice(0, 8).map((prime) => fractionBits(Math.sqrt(prime))) as State;
const ROUND_CONSTANTS = PRIMES.map((prime) => fractionBits(Math.cbrt(prime)));

const WORD_BYTES = 4;
const BLOCK_BYTES = 64;

const rotate = (word: number, by: number) => (word >>> by) | (word << (32 - by));

/** The message with its end mark and its length in bits, filled up to whole blocks. */
function pad(message: Uint8Array): DataView {
  const blocks = Math.ceil((message.length + 1 + 2 * WORD_BYTES) / BLOCK_BYTES);
  const padded = new Uint8Array(blocks * BLOCK_BYTES);
  padded.set(message);
  padded[message.length] = 0x80;
  const view = new DataView(padded.buffer);
  view.setUint32(padded.length - 2 * WORD_BYTES, Math.floor(message.length / 2 ** 29));
  view.setUint32(padded.length - WORD_BYTES, message.length << 3);
  return view;
}

/** One word for each round: the block's own sixteen, then mixtures of earlier ones. */
function scheduleOf(message: DataView, block: number): (round: number) => number {
  const words = new DataView(new ArrayBuffer(ROUND_CONSTANTS.length * WORD_BYTES));
  const wordOf = (round: number) => words.getInt32(round * WORD_BYTES);
  const mixtureFor = (round: number) => {
    const far = wordOf(round - 15);
    const near = wordOf(round - 2);
    return (
      wordOf(round - 16) +
      (rotate(far, 7) ^ rotate(far, 18) ^ (far >>> 3)) +
      wordOf(round - 7) +
      (rotate(near, 17) ^ rotate(near, 19) ^ (near >>> 10))
    );
  };
  for (let round = 0; round < ROUND_CONSTANTS.length; round += 1) {
    const word = round < 16 ? message.getInt32(block + round * WORD_BYTES) : mixtureFor(round);
    words.setInt32(round * WORD_BYTES, word);
  }
  return wordOf;
}

function compress(state: State, wordOf: (round: number) => number): State {
  let [a, b, c, d, e, f, g, h] = state;
  ROUND_CONSTANTS.forEach((constant, round) => {
    const first =
      h +
      (rotate(e, 6) ^ rotate(e, 11) ^ rotate(e, 25)) +
      ((e & f) ^ (~e & g)) +
      constant +
      wordOf(round);
    const second = (rotate(a, 2) ^ rotate(a, 13) ^ rotate(a, 22)) + ((a & b) ^ (a & c) ^ (b & c));
    [a, b, c, d, e, f, g, h] = [(first + second) | 0, a, b, c, (d + first) | 0, e, f, g];
  });
  const mixed = [a, b, c, d, e, f, g, h];
  return state.map((word, index) => (word + (mixed[index] ?? 0)) | 0) as State;
}

/** The text's SHA-256 digest (FIPS 180-4) in lower-case hexadecimal. */
export function sha256(text: string): string {
  const message = pad(new TextEncoder().encode(text));
  let state = INITIAL_STATE;
  for (let block = 0; block < message.byteLength; block += BLOCK_BYTES) {
    state = compress(state, scheduleOf(message, block));
  }
  return state.map((word) => (word >>> 0).toString(16).padStart(2 * WORD_BYTES, '0')).join('');
}
