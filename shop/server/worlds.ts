import { existsSync, mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { prepareTables } from './prepareTables.ts';
import type { Trouble } from './takeTrouble.ts';

export interface LoggedRequest {
  method: string;
  path: string;
  locale: string;
  query: Record<string, string>;
  body: Record<string, unknown>;
  customerId?: number;
  status: number;
  /** Milliseconds since the epoch. */
  at: number;
  /** Of the body. */
  bytes: number;
}

/** One shop with its data. People use "main"; each journey has one of its own. */
export interface World {
  name: string;
  folder: string;
  db: DatabaseSync;
  troubles: Trouble[];
  requests: LoggedRequest[];
  bytesLogged: number;
}

export const MAIN_WORLD = 'main';

const REQUESTS_KEPT = 5000;
const BYTES_KEPT = 50_000_000;

/** The newest requests of a world: with large designs among them, fewer. */
export function logRequest(world: World, request: LoggedRequest): void {
  const { requests } = world;
  requests.push(request);
  world.bytesLogged += request.bytes;
  while (requests.length > REQUESTS_KEPT || world.bytesLogged > BYTES_KEPT) {
    world.bytesLogged -= requests.shift()?.bytes ?? 0;
  }
}

export class Worlds {
  readonly #folder: string;
  readonly #tables: string;
  readonly #open = new Map<string, World>();

  constructor(folder: string, tables: string) {
    this.#folder = folder;
    this.#tables = tables;
  }

  static isName(name: unknown): name is string {
    return typeof name === 'string' && /^[a-z0-9][a-z0-9-]{0,59}$/.test(name);
  }

  /** Nothing for a name that was never created. */
  get(name: string): World | undefined {
    const open = this.#open.get(name);
    if (open) return open;
    if (!Worlds.isName(name)) return undefined;
    const folder = join(this.#folder, name);
    if (name !== MAIN_WORLD && !existsSync(folder)) return undefined;
    return this.#openFolder(name, folder);
  }

  /** A new, empty world; what an earlier one of that name held is gone. */
  create(name: string): World {
    this.#open.get(name)?.db.close();
    this.#open.delete(name);
    const folder = join(this.#folder, name);
    rmSync(folder, { recursive: true, force: true });
    return this.#openFolder(name, folder);
  }

  close(): void {
    for (const { db } of this.#open.values()) db.close();
    this.#open.clear();
  }

  #openFolder(name: string, folder: string): World {
    mkdirSync(folder, { recursive: true });
    const db = new DatabaseSync(join(folder, 'shop.sqlite'));
    db.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA busy_timeout = 2000');
    prepareTables(db, this.#tables);
    const world: World = { name, folder, db, troubles: [], requests: [], bytesLogged: 0 };
    this.#open.set(name, world);
    return world;
  }
}
