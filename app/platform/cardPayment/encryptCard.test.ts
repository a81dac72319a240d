/*
 * Encrypts with a fresh RSA key and decrypts with Node's own crypto, so the hand-written padding
 * is checked against an independent implementation.
 */
import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { encryptText } from './encryptCard';

test('only the key’s owner reads what was encrypted, and no two encryptions are alike', () => {
  const { privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const { n, e } = privateKey.export({ format: 'jwk' });
  // A JWK holds its numbers in base64url; encryptText takes them in hexadecimal.
  const hex = (value?: string) => Buffer.from(value!, 'base64url').toString('hex').toUpperCase();
  const publicKey = `${hex(e)}|${hex(n)}`;
  const read = (encrypted: string) =>
    Buffer.concat(
      encrypted.split('.').map((piece) =>
        privateDecrypt(
          {
            key: privateKey,
            padding: constants.RSA_PKCS1_OAEP_PADDING,
            oaepHash: 'sha256',
          },
          Buffer.from(piece, 'base64'),
        ),
      ),
    ).toString();
  // With 256 key bytes a piece holds 256 - 64 - 2 = 190. The second text has 640 bytes, so four
  // pieces, and the first cut falls inside the flower: read must join the bytes before decoding.
  for (const text of ['4111 1111 1111 1111', 'Zoë Øyen 🌷 '.repeat(40)]) {
    const encrypted = encryptText(text, publicKey);
    expect(read(encrypted)).toBe(text);
    expect(encryptText(text, publicKey)).not.toBe(encrypted);
  }
  expect(() => encryptText('4111 1111 1111 1111', '')).toThrow();
});
