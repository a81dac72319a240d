import { createHash, randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { cookieOf } from '../server/cookies.ts';
import { transaction } from '../server/transaction.ts';
import type { Customer, ShopRequest } from '../types.ts';

/** Carries the refresh token where no header can: on uploads of the phone, and on logout. */
export const SESSION_COOKIE = 'RTC';

const MINUTE = 60_000;
const ACCESS_LIFETIME = 60 * MINUTE;
const REFRESH_LIFETIME = 90 * 24 * 60 * MINUTE;

export const sessionTables = `
  CREATE TABLE IF NOT EXISTS sessions (
    sessionId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL REFERENCES customers ON DELETE CASCADE
  );
  CREATE TABLE IF NOT EXISTS tokens (
    tokenId INTEGER PRIMARY KEY AUTOINCREMENT,
    digest TEXT NOT NULL UNIQUE,
    kind TEXT NOT NULL,
    sessionId INTEGER NOT NULL REFERENCES sessions ON DELETE CASCADE,
    expiresAt INTEGER NOT NULL
  );
`;

type Kind = 'access' | 'refresh';

interface Session extends Customer {
  sessionId: number;
  tokenId: number;
}

export interface TokenPair {
  accessToken: { token: string; expiresAt: number };
  refreshToken: { token: string; expiresAt: number };
}

// Only digests are stored: whoever reads the database can't log in with what stands there.
const digestOf = (token: string) => createHash('sha256').update(token).digest('base64url');

function addToken(db: DatabaseSync, sessionId: number, kind: Kind, lifetime: number) {
  const token = randomBytes(32).toString('base64url');
  const expiresAt = Date.now() + lifetime;
  db.prepare('INSERT INTO tokens (digest, kind, sessionId, expiresAt) VALUES (?, ?, ?, ?)').run(
    digestOf(token),
    kind,
    sessionId,
    expiresAt,
  );
  return { token, expiresAt };
}

function addTokens(db: DatabaseSync, sessionId: number): TokenPair {
  return {
    accessToken: addToken(db, sessionId, 'access', ACCESS_LIFETIME),
    refreshToken: addToken(db, sessionId, 'refresh', REFRESH_LIFETIME),
  };
}

export function startSession(db: DatabaseSync, customerId: number): TokenPair {
  return transaction(db, () => {
    const { lastInsertRowid } = db
      .prepare('INSERT INTO sessions (customerId) VALUES (?)')
      .run(customerId);
    return addTokens(db, Number(lastInsertRowid));
  });
}

export function findSession(
  db: DatabaseSync,
  kind: Kind,
  token: string | undefined,
): Session | undefined {
  if (!token) return undefined;
  return db
    .prepare(
      `SELECT customerId, roleId, coalesce(email, '') AS email, firstName, lastName,
              sessionId, tokenId
       FROM tokens JOIN sessions USING (sessionId) JOIN customers USING (customerId)
       WHERE digest = ? AND kind = ? AND expiresAt > ?`,
    )
    .get(digestOf(token), kind, Date.now()) as Session | undefined;
}

export const sessionOfCookie = ({ db, headers }: Pick<ShopRequest, 'db' | 'headers'>) =>
  findSession(db, 'refresh', cookieOf(headers, SESSION_COOKIE));

const md5 = (text: string) => createHash('md5').update(text).digest('hex');

/** Whose login the app wrote into a link: a digest of the customer's id, and the refresh token. */
export function sessionOfLink(db: DatabaseSync, token: string): Session | undefined {
  const session = findSession(db, 'refresh', token.slice(32));
  return session && token.startsWith(md5(String(session.customerId))) ? session : undefined;
}

/** The same for a link that ends: at its end stands a digest of the moment, in Greenwich. */
export function sessionOfEndingLink({
  db,
  query,
}: Pick<ShopRequest, 'db' | 'query'>): Session | undefined {
  const token = query.get('ext_token') ?? '';
  const expiration = Number(query.get('ext_token_expiration_ts')) * 1000;
  if (!(expiration > Date.now() && expiration <= 8.64e15)) return undefined;
  const written = `${new Date(expiration).toISOString().slice(0, 19)}+0000`;
  return token.endsWith(md5(written)) ? sessionOfLink(db, token.slice(0, -32)) : undefined;
}

/**
 * New tokens for a session. The refresh token that was used stays good until one of the new ones
 * is used: an answer that gets lost on its way must not cost the customer the login.
 */
export function refreshSession(db: DatabaseSync, { sessionId, tokenId }: Session): TokenPair {
  return transaction(db, () => {
    db.prepare(
      `DELETE FROM tokens WHERE sessionId = ?
       AND (expiresAt <= ? OR (kind = 'refresh' AND tokenId < ?))`,
    ).run(sessionId, Date.now(), tokenId);
    return addTokens(db, sessionId);
  });
}

export function endSession(db: DatabaseSync, sessionId: number): void {
  db.prepare('DELETE FROM sessions WHERE sessionId = ?').run(sessionId);
}

export function endAllSessions(db: DatabaseSync, customerId: number): void {
  db.prepare('DELETE FROM sessions WHERE customerId = ?').run(customerId);
}
