import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const derive = promisify<string, Buffer, number, Buffer>(scrypt);
const KEY_BYTES = 32;

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  const key = await derive(password, salt, KEY_BYTES);
  return `${salt.toString('base64url')}.${key.toString('base64url')}`;
}

/** Takes as long for an unknown customer as for a known one, so that time tells nothing. */
export async function isPassword(password: string, hash: string | undefined): Promise<boolean> {
  const [salt = '', key = ''] = (hash ?? '').split('.');
  const wanted = Buffer.alloc(KEY_BYTES);
  Buffer.from(key, 'base64url').copy(wanted);
  const given = await derive(password, Buffer.from(salt, 'base64url'), KEY_BYTES);
  return timingSafeEqual(given, wanted) && Boolean(hash);
}

/** The rule that the registration form shows: eight characters, a digit among them. */
export function isStrongPassword(password: string): boolean {
  return password.length >= 8 && /[0-9]/.test(password);
}
