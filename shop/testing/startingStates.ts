import type { DatabaseSync } from 'node:sqlite';
import { addCustomer, addGuest } from '../accounts/customers.ts';
import { hashPassword } from '../accounts/passwords.ts';

/** The customer of the starting states; also known to the networks under the token "anna". */
export const ANNA = {
  email: 'anna@example.com',
  password: 'holiday7',
  firstName: 'Anna',
  lastName: 'Peeters',
};

async function addAnna(db: DatabaseSync): Promise<number> {
  const { password, ...names } = ANNA;
  const customerId = addCustomer(db, {
    ...names,
    passwordHash: await hashPassword(password),
    countryId: 'BE',
  });
  const addLogin = db.prepare('INSERT INTO externalLogins VALUES (?, ?, ?)');
  for (const type of ['facebook', 'google', 'apple']) addLogin.run(type, 'anna', customerId);
  return customerId;
}

/**
 * What a journey can start from. Each fills an empty world and answers what the journey needs to
 * know. A guest made here waits for the first app that asks this world for a guest account.
 */
export const startingStates: Record<string, (db: DatabaseSync) => Promise<object> | object> = {
  empty: () => ({}),
  guest: (db) => ({ customerId: addGuest(db, true) }),
  customer: async (db) => ({ ...ANNA, customerId: await addAnna(db) }),
};
