/*
 * Runs a support chat whose agent is a script. openChat finds the customer's session, stores a
 * chat with a greeting and returns a page that holds a random key; the later requests send that
 * key in the header x-chat, by which findChat finds the chat again. takeMessage stores the
 * customer's message and at once the agent's replies, dated a little into the future. listMessages
 * holds back what is not due yet, so the page has to ask repeatedly and no timer runs on the
 * server.
 */
import { createHash, randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { sessionOfCookie, sessionOfLink } from '../accounts/sessions.ts';
import { pageOf } from '../pages/pageOf.ts';
import { requiredText } from '../server/input.ts';
import { type Route, type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';
import { ARTICLE_NUMBERS, articleOf, type HelpLanguage, languageOfCode } from './articles.ts';
import { CHAT_WORDS } from './chatWords.ts';

/** A chat ends with the login with which it began. */
export const chatTables = `
  CREATE TABLE IF NOT EXISTS chats (
    chatId INTEGER PRIMARY KEY AUTOINCREMENT,
    digest TEXT NOT NULL UNIQUE,
    sessionId INTEGER NOT NULL REFERENCES sessions ON DELETE CASCADE,
    language TEXT NOT NULL
  );
  CREATE TABLE IF NOT EXISTS chatMessages (
    messageId INTEGER PRIMARY KEY AUTOINCREMENT,
    chatId INTEGER NOT NULL REFERENCES chats ON DELETE CASCADE,
    isAgent INTEGER NOT NULL,
    text TEXT NOT NULL,
    article TEXT,
    at INTEGER NOT NULL
  );
`;

const AGENT = 'Maya';
/**
 * The first three articles by position; reordering ARTICLES changes what the chat offers and can
 * answer.
 */
const QUESTIONS = ARTICLE_NUMBERS.slice(0, 3);

/** Milliseconds: an agent reads, thinks and writes. */
const PACE = { greeting: 800, reply: 1500, answer: 5000 };

interface Chat {
  chatId: number;
  language: HelpLanguage;
}

const digestOf = (text: string) => createHash('sha256').update(text).digest('base64url');

/** Messages of the agent are there at once, and shown when their time has come. */
function say({ db }: ShopRequest, chatId: number, text: string, late = 0, article?: string) {
  // The delay also tells who speaks: zero is the customer, anything above it the agent. A message
  // of the agent therefore needs a positive delay, however short.
  const isAgent = late > 0 ? 1 : 0;
  db.prepare(
    'INSERT INTO chatMessages (chatId, isAgent, text, article, at) VALUES (?, ?, ?, ?, ?)',
  ).run(chatId, isAgent, text, article ?? null, Date.now() + late);
}

function openChat(request: ShopRequest): ShopAnswer {
  const { db, query } = request;
  const token = query.get('token');
  const customer = token ? sessionOfLink(db, token) : sessionOfCookie(request);
  if (!customer) return { ...pageOf('403', []), status: 403 };
  const language = languageOfCode(query.get('locale') ?? '');
  // The key itself goes only into the page; the table gets its digest. A lost key cannot be read
  // back from the database.
  const key = randomBytes(24).toString('base64url');
  const { lastInsertRowid } = db
    .prepare('INSERT INTO chats (digest, sessionId, language) VALUES (?, ?, ?)')
    .run(digestOf(key), customer.sessionId, language);
  const words = CHAT_WORDS[language];
  const greeting = customer.firstName ? words.helloTo : words.hello;
  const text = greeting.replace('{name}', customer.firstName).replace('{agent}', AGENT);
  say(request, Number(lastInsertRowid), text, PACE.greeting);
  const questions = QUESTIONS.flatMap((number) => articleOf(number, language)?.title ?? []);
  const chat = JSON.stringify({ key, agent: AGENT, words, questions }).replaceAll('<', '\\u003c');
  // The chat goes in through a function, because a replacement string would treat '$&' in it as a
  // pattern. The quotes around CHAT are replaced too, which leaves an object and not a string.
  const page = readFileSync(new URL('chat.html', import.meta.url), 'utf8')
    .replace('lang="en"', `lang="${language}"`)
    .replace('{agent}', AGENT)
    .replace('"CHAT"', () => chat);
  return {
    bytes: Buffer.from(page),
    type: 'text/html; charset=utf-8',
    headers: { 'Cache-Control': 'no-store' },
  };
}

function findChat({ db, headers }: ShopRequest): Chat {
  const chat = db
    .prepare('SELECT chatId, language FROM chats WHERE digest = ?')
    .get(digestOf(headers['x-chat'] ?? '')) as Chat | undefined;
  if (!chat) throw new ShopError('CHAT_IS_OVER', 'There is no such chat', 404);
  return chat;
}

function listMessages(request: ShopRequest): ShopAnswer {
  const { chatId, language } = findChat(request);
  // Sorted by due time, so a customer's message sent while the agent still 'writes' comes before
  // the pending answer. The messageId settles equal times.
  const rows = request.db
    .prepare('SELECT * FROM chatMessages WHERE chatId = ? ORDER BY at, messageId')
    .all(chatId) as {
    messageId: number;
    isAgent: number;
    text: string;
    article: string | null;
    at: number;
  }[];
  // After a known question at time 0, the rows are due at 0, 1500 and 5000. At 2000 two of three
  // are shown, and isWriting is true.
  const said = rows.filter(({ at }) => at <= Date.now());
  return {
    data: {
      isWriting: said.length < rows.length,
      messages: said.map(({ messageId, isAgent, text, article }) => ({
        messageId,
        isAgent: isAgent === 1,
        text,
        article: article && {
          title: articleOf(article, language)?.title,
          address: `${request.origin}/outside/help-centre/hc/${language}/articles/${article}`,
        },
      })),
    },
  };
}

function takeMessage(request: ShopRequest): ShopAnswer {
  const { chatId, language } = findChat(request);
  const text = requiredText(request.body, 'text', 2000);
  say(request, chatId, text);
  const { moment, replies } = CHAT_WORDS[language];
  // Only the exact title in the chat's language counts as a question; other messages go on to the
  // replies below.
  const number = QUESTIONS.find((each) => articleOf(each, language)?.title === text);
  const answer = number && articleOf(number, language)?.paragraphs[0];
  if (answer) {
    say(request, chatId, moment, PACE.reply);
    say(request, chatId, answer, PACE.answer, number);
    return { data: {} };
  }
  // Counts the replies given so far, including those not yet due, to choose the next: 0, 1 and 2
  // give the three in order, and 3 % 3 starts again at the first. The three placeholders require
  // exactly three replies for each language.
  const { count } = request.db
    .prepare('SELECT count(*) AS count FROM chatMessages WHERE chatId = ? AND text IN (?, ?, ?)')
    .get(chatId, ...replies) as { count: number };
  say(request, chatId, replies[count % replies.length] as string, PACE.reply);
  return { data: {} };
}

export const chatRoutes: Route[] = [
  { method: 'GET', path: '/chat', handle: openChat },
  { method: 'GET', path: '/chat/messages', handle: listMessages },
  { method: 'POST', path: '/chat/messages', handle: takeMessage },
];
