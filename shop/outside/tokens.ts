import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { setValue, valuesOf } from '../configuration/values.ts';

/** What an outside service gives to apps: it holds all that the service knows of it. */
interface Token {
  /** "google code", "google access", … */
  kind: string;
  issuedAt: number;
  expiresAt: number;
  /** What the customer has allowed. */
  scopes: string[];
  /** For codes: what only the app that asked for it can answer. */
  challenge?: string;
}

const END = 'tokens end:';

/** From now on the service refuses the tokens of that kind that it has given out. */
export const endTokens = (db: DatabaseSync, kind: string) =>
  setValue(db, 'outside', END + kind, Date.now());

export const endOf = (db: DatabaseSync, kind: string) =>
  Number(new Map(valuesOf(db, 'outside')).get(END + kind) ?? 0);

export function makeToken(
  kind: string,
  seconds: number,
  scopes: string[] = [],
  challenge?: string,
): string {
  const issuedAt = Date.now();
  const expiresAt = issuedAt + seconds * 1000;
  const token = { kind, issuedAt, expiresAt, scopes, challenge, id: randomUUID() };
  return Buffer.from(JSON.stringify(token)).toString('base64url');
}

/** Nothing for a token that is of another kind, too old or none at all. */
export function readToken(db: DatabaseSync, kind: string, text: unknown): Token | undefined {
  try {
    const token: Token = JSON.parse(Buffer.from(String(text), 'base64url').toString());
    const isGood = token.expiresAt > Date.now() && token.issuedAt > endOf(db, kind);
    return token.kind === kind && isGood ? token : undefined;
  } catch {
    return undefined;
  }
}
