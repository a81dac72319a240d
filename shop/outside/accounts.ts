import type { DatabaseSync } from 'node:sqlite';
import { readToken } from './tokens.ts';

export interface OutsideAccount {
  /** The service's own number for the person. */
  id: string;
  email: string;
  firstName: string;
  lastName: string;
}

/** As whom the pages of the services say that one is signed in. */
const ANNA: OutsideAccount = {
  id: 'anna',
  email: 'anna@example.com',
  firstName: 'Anna',
  lastName: 'Jansen',
};

/** Whose token this is, as a shop would ask the service; nothing when it is not good there. */
export const accountOf = (
  db: DatabaseSync,
  service: string,
  token: string,
): OutsideAccount | undefined =>
  ['google', 'facebook'].includes(service) && readToken(db, service, token) ? ANNA : undefined;
