import { strFromU8, unzlibSync } from 'fflate';

/** Text that could be Base64 and is too long to be a word of its own. */
const BASE64 = /^[A-Za-z0-9+/=]{20,}$/;
const FIRST_BYTE_OF_ZLIB = 0x78;

function decodeBase64(text: string): string {
  const bytes = Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
  return strFromU8(bytes[0] === FIRST_BYTE_OF_ZLIB ? unzlibSync(bytes) : bytes);
}

/**
 * What a frame of the socket says. It comes as JSON, as JSON in Base64, or compressed with zlib and
 * then in Base64. What is none of these comes back as it is.
 */
export function decodeZlibMessage(frame: unknown): unknown {
  if (typeof frame !== 'string') return frame;
  try {
    return JSON.parse(BASE64.test(frame) ? decodeBase64(frame) : frame);
  } catch {
    return frame;
  }
}
