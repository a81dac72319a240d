/*
 * Gives tests control over a separate world of the shop. A journey first creates a world from a
 * named starting state and receives its name in a cookie. Later calls act on the world or database
 * of their own request: they add or clear troubles, change values, order statuses and token
 * expiry, or read back requests and letters. Input is checked before anything is changed, and a
 * bad field is answered with an error naming it.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { isValueList, setValue } from '../configuration/values.ts';
import { setStatus } from '../orders/orders.ts';
import { endTokens } from '../outside/tokens.ts';
import {
  badField,
  optionalInteger,
  optionalRecord,
  optionalText,
  requiredInteger,
  requiredText,
} from '../server/input.ts';
import type { Trouble } from '../server/takeTrouble.ts';
import { MAIN_WORLD, type World, Worlds } from '../server/worlds.ts';
import type { Route, ShopRequest } from '../types.ts';
import { startingStates } from './startingStates.ts';

const TOKENS = ['access', 'refresh', 'google', 'google-pictures', 'facebook', 'instagram'];

/**
 * Turns a request body into a trouble record. Leaving out the failure is allowed, as a trouble may
 * consist of a delay or a refusal instead.
 */
function readTrouble({ body }: ShopRequest): Trouble {
  const { fail } = body;
  if (fail !== undefined && fail !== 'cut' && fail !== 'lost' && typeof fail !== 'number') {
    throw badField('fail', 'must be a status, "cut" or "lost"');
  }
  // A refusal may be a bare code or a record. The bare "SOLD_OUT" becomes a record with that code,
  // so it ends up with "SOLD_OUT" as its message too and an empty list of details.
  const refused =
    typeof body.refuse === 'string' ? { code: body.refuse } : optionalRecord(body, 'refuse');
  const code = refused && requiredText(refused, 'code');
  // Left out, the number of times is unlimited and the interval is 1. The count of requests seen
  // starts at 0 for each trouble posted, even if an equal one is already there.
  return {
    path: requiredText(body, 'path'),
    late: body.late === 'calm' ? body.late : optionalInteger(body, 'late'),
    fail,
    refuse: code
      ? {
          code,
          message: optionalText(refused, 'message') ?? code,
          details: (refused.details as []) ?? [],
        }
      : undefined,
    times: optionalInteger(body, 'times', 1) ?? Number.POSITIVE_INFINITY,
    every: optionalInteger(body, 'every', 1) ?? 1,
    seen: 0,
  };
}

/**
 * Returns the texts in the order of their file names. A missing folder gives an empty list, so a
 * test may ask before any letter exists; a failure on any one file also empties the whole list.
 */
function lettersOf(folder: string): string[] {
  try {
    const letters = join(folder, 'letters');
    const names = readdirSync(letters).sort();
    return names.map((name) => readFileSync(join(letters, name), 'utf8'));
  } catch {
    return [];
  }
}

/** How journeys prepare a world of their own, disturb it, and look at what the app asked. */
export function createTestingRoutes(worlds: Worlds): Route[] {
  // The cast assumes that the request's world is a known one.
  const worldOf = ({ world }: ShopRequest) => worlds.get(world) as World;
  return [
    {
      method: 'POST',
      path: '/testing/worlds',
      handle: async ({ body }) => {
        const { name } = body;
        if (!Worlds.isName(name)) throw badField('name', 'must be small letters, digits and "-"');
        if (name === MAIN_WORLD) throw badField('name', "must not be that of people's own world");
        const from = optionalText(body, 'from') ?? 'empty';
        // Looking at own properties alone keeps inherited names such as "toString" from passing as
        // starting states.
        const fill = Object.hasOwn(startingStates, from) ? startingStates[from] : undefined;
        if (!fill) {
          throw badField('from', `must be one of ${Object.keys(startingStates).join(', ')}`);
        }
        // The world is created only after name and state have been accepted, so a misspelt state
        // leaves no empty world behind. Filling is awaited because some states hash passwords
        // first.
        const state = await fill(worlds.create(name).db);
        return {
          data: { ...state, name, from },
          headers: { 'Set-Cookie': `world=${name}; Path=/; SameSite=Lax` },
        };
      },
    },
    {
      method: 'POST',
      path: '/testing/switches',
      handle: (request) => {
        // Troubles add up in the order posted; an earlier one for the same path is not replaced.
        worldOf(request).troubles.push(readTrouble(request));
        return { data: {} };
      },
    },
    {
      method: 'DELETE',
      path: '/testing/switches',
      handle: (request) => {
        // Emptying the array in place keeps it the same object for whoever else holds it.
        worldOf(request).troubles.length = 0;
        return { data: {} };
      },
    },
    {
      method: 'GET',
      path: '/testing/requests',
      handle: (request) => {
        const path = request.query.get('path');
        const { requests } = worldOf(request);
        // Without a path all requests are returned; with one, only exact matches.
        return { data: { requests: requests.filter((one) => !path || one.path === path) } };
      },
    },
    {
      method: 'POST',
      path: '/testing/values',
      handle: ({ body, db }) => {
        // A value left out is stored as null.
        const { list, value = null } = body;
        if (!isValueList(list)) throw badField('list', 'names no list of values');
        setValue(db, list, requiredText(body, 'key'), value);
        return { data: {} };
      },
    },
    {
      method: 'POST',
      path: '/testing/orders',
      handle: ({ body, db }) => {
        const orderId = requiredInteger(body, 'orderId', 1);
        // The order is looked up first so that an unknown number is reported as a bad field.
        if (!db.prepare('SELECT 1 FROM orders WHERE orderId = ?').get(orderId)) {
          throw badField('orderId', 'names no order');
        }
        setStatus(db, { orderId }, requiredText(body, 'status'));
        return { data: {} };
      },
    },
    {
      method: 'POST',
      path: '/testing/tokens/expire',
      handle: ({ body, db }) => {
        const kind = optionalText(body, 'kind') ?? 'access';
        if (!TOKENS.includes(kind)) throw badField('kind', `must be one of ${TOKENS.join(', ')}`);
        // This reaches the tokens of every customer in this database. With no kind given it
        // expires access tokens and leaves the refresh tokens' rows alone, which lets a test try
        // renewal.
        db.prepare('UPDATE tokens SET expiresAt = 0 WHERE kind = ?').run(kind);
        endTokens(db, kind);
        return { data: {} };
      },
    },
    {
      method: 'GET',
      path: '/testing/letters',
      handle: ({ folder }) => ({ data: { letters: lettersOf(folder) } }),
    },
  ];
}
