/*
 * Reads single fields out of an untyped request body and throws a 400 that names the field when
 * its value doesn't fit. The optional readers take undefined and null for absent; the required
 * readers for texts and integers build on them and refuse that too.
 */
import { ShopError } from '../types.ts';

type Body = Record<string, unknown>;

/** Refuses a field of a request by its name. */
export function badField(name: string, message: string): ShopError {
  // Returned rather than thrown, so that the `throw` stands in the caller and TypeScript narrows
  // the value after it.
  return new ShopError('BAD_REQUEST', `${name} ${message}`, 400, [{ reference: name, message }]);
}

export function optionalText(body: Body, name: string, longest = 1000): string | undefined {
  const value = body[name];
  if (value === undefined || value === null) return undefined;
  if (typeof value !== 'string') throw badField(name, 'must be a text');
  if (value.length > longest) throw badField(name, `must have at most ${longest} characters`);
  return value;
}

export function requiredText(body: Body, name: string, longest?: number): string {
  const value = optionalText(body, name, longest);
  // An empty text passes optionalText but counts as missing here.
  if (!value) throw badField(name, 'is missing');
  return value;
}

/** Form bodies and old clients send numbers as texts. */
export function optionalInteger(body: Body, name: string, least = 0): number | undefined {
  const value = body[name];
  if (value === undefined || value === null || value === '') return undefined;
  // `'12'` becomes 12; `'1.5'` stays a text and fails the next check, as does a number beyond the
  // safe range.
  const number = typeof value === 'string' && /^-?\d+$/.test(value) ? Number(value) : value;
  if (!Number.isSafeInteger(number)) throw badField(name, 'must be a whole number');
  if ((number as number) < least) throw badField(name, `must be at least ${least}`);
  return number as number;
}

export function requiredInteger(body: Body, name: string, least = 0): number {
  const value = optionalInteger(body, name, least);
  if (value === undefined) throw badField(name, 'is missing');
  return value;
}

export function optionalRecord(body: Body, name: string): Body | undefined {
  const value = body[name];
  if (value === undefined || value === null) return undefined;
  // Arrays are objects to `typeof`, so they need a check of their own.
  if (typeof value !== 'object' || Array.isArray(value)) throw badField(name, 'must be a record');
  return value as Body;
}

export function requiredList(body: Body, name: string, longest = 5000): unknown[] {
  const value = body[name];
  // Refuses a missing field as well, while an empty list passes.
  if (!Array.isArray(value)) throw badField(name, 'must be a list');
  if (value.length > longest) throw badField(name, `must have at most ${longest} entries`);
  return value;
}
