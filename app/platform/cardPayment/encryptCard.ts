import { sha256 } from 'js-sha256';
import { randomText } from '../randomText';

/** RSA with OAEP and SHA-256, as every payment service reads it. Phones have no Web Crypto. */
const HASH_BYTES = 32;

const toNumber = (bytes: number[]) =>
  BigInt(`0x${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`);

const toBytes = (number: bigint, length: number) => {
  const text = number.toString(16).padStart(length * 2, '0');
  return Array.from({ length }, (_, i) => Number.parseInt(text.slice(2 * i, 2 * i + 2), 16));
};

function power(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n;
  let square = base % modulus;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % modulus;
    square = (square * square) % modulus;
  }
  return result;
}

/** The first bytes of an endless row that follows from the seed. */
function maskOf(seed: number[], length: number): number[] {
  const mask: number[] = [];
  for (let i = 0; mask.length < length; i++) mask.push(...sha256.array([...seed, 0, 0, 0, i]));
  return mask.slice(0, length);
}

const mix = (bytes: number[], mask: number[]) => bytes.map((byte, i) => byte ^ mask[i]!);

function pad(message: number[], length: number): number[] {
  const zeros = Array<number>(length - 2 * HASH_BYTES - 2 - message.length).fill(0);
  const block = [...sha256.array(''), ...zeros, 1, ...message];
  const seed = sha256.array(randomText() + randomText() + randomText());
  const hidden = mix(block, maskOf(seed, block.length));
  return [0, ...mix(seed, maskOf(hidden, HASH_BYTES)), ...hidden];
}

function toBase64(bytes: number[]) {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

/** A text that only the owner of the key can read. What is too long for one piece comes in several. */
export function encryptText(text: string, publicKey: string): string {
  const [exponent, modulus] = publicKey.split('|').map((part) => BigInt(`0x${part}`));
  if (!exponent || !modulus) throw new Error('There is no key to encrypt to');
  const length = Math.ceil(modulus.toString(16).length / 2);
  const longest = length - 2 * HASH_BYTES - 2;
  const bytes = Array.from(new TextEncoder().encode(text));
  const pieces: string[] = [];
  for (let at = 0; at < bytes.length; at += longest) {
    const block = toNumber(pad(bytes.slice(at, at + longest), length));
    pieces.push(toBase64(toBytes(power(block, exponent, modulus), length)));
  }
  return pieces.join('.');
}
