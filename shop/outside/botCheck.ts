/*
 * Serves a script that defines grecaptcha in the page, and the token that its execute function
 * fetches. Tokens are made and read under the same KIND, so isCheckedToken accepts no token made
 * for another service.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { Route, ShopRequest } from '../types.ts';
import { makeToken, readToken } from './tokens.ts';

const KIND = 'bot-check';
const SECONDS = 120;

export const isCheckedToken = (db: DatabaseSync, token: string) => !!readToken(db, KIND, token);

const scriptOf = ({ origin }: ShopRequest) => `window.grecaptcha = {
  ready: (callback) => callback(),
  execute: (key, { action }) =>
    fetch('${origin}/outside/recaptcha/token?' + new URLSearchParams({ key, action }))
      .then((answer) => answer.json())
      .then(({ token }) => token),
};`;

/** A service that takes everybody for human. */
export const botCheckRoutes: Route[] = [
  {
    method: 'GET',
    path: '/outside/recaptcha/api.js',
    handle: (request) => ({
      bytes: Buffer.from(scriptOf(request)),
      type: 'text/javascript; charset=utf-8',
    }),
  },
  {
    method: 'GET',
    path: '/outside/recaptcha/token',
    // The script runs in pages that may have another origin, where browsers withhold the answer
    // without this header.
    handle: () => ({
      json: { token: makeToken(KIND, SECONDS) },
      headers: { 'Access-Control-Allow-Origin': '*' },
    }),
  },
];
