/*
 * Answers the requests about accounts: guests, login, registration, password recovery, tokens,
 * settings and deletion. Nearly every way in ends in `loginAnswer`, which returns the tokens with
 * the customer and sets the session cookie; `logIn` goes before it where a guest's belongings have
 * to move along. Passwords and recovery codes are stored only as hashes, and hashing is slow and
 * asynchronous. So the order around each `await` matters: what must not be interrupted by another
 * request is done after the last one.
 */
import { randomInt } from 'node:crypto';
import { rowOf } from '../catalogue/words.ts';
import { accountOf, type OutsideAccount } from '../outside/accounts.ts';
import { isCheckedToken } from '../outside/botCheck.ts';
import {
  badField,
  optionalInteger,
  optionalText,
  requiredInteger,
  requiredText,
} from '../server/input.ts';
import { sendLetter } from '../server/sendLetter.ts';
import { textOf } from '../texts.ts';
import {
  type Customer,
  type Route,
  type ShopAnswer,
  ShopError,
  type ShopRequest,
} from '../types.ts';
import {
  addCustomer,
  adoptGuest,
  COMMUNICATION,
  findCustomer,
  findCustomerByEmail,
  GUEST_ROLE,
  takeGuest,
} from './customers.ts';
import { deleteCustomer } from './deleteCustomer.ts';
import { isCpf } from './isCpf.ts';
import { hashPassword, isPassword, isStrongPassword } from './passwords.ts';
import {
  endAllSessions,
  endSession,
  findSession,
  refreshSession,
  SESSION_COOKIE,
  sessionOfCookie,
  startSession,
  type TokenPair,
} from './sessions.ts';

const RECOVERY_MINUTES = 30;
/**
 * Every attempt costs one, the right one too.
 */
const RECOVERY_TRIES = 5;

/**
 * Sends the refresh token twice: in the body for callers that keep it themselves, and as a cookie
 * for browsers. The cookie lives as long as the token: with 3,600,000 ms left, `Max-Age` is 3600.
 */
function loginAnswer(request: ShopRequest, customerId: number, tokens: TokenPair): ShopAnswer {
  const customer = findCustomer(request.db, customerId);
  // A session may outlive its customer's row for a moment; then the caller has to log in afresh.
  if (!customer) throw new ShopError('CUSTOMER_NOT_FOUND', 'This customer is gone', 401);
  const { roleId, email, firstName, lastName, communicationLevel, countryId } = customer;
  const { token, expiresAt } = tokens.refreshToken;
  const seconds = Math.round((expiresAt - Date.now()) / 1000);
  return {
    data: {
      ...tokens,
      customer: {
        customerId,
        roleId,
        email: email ?? '',
        firstName,
        lastName,
        communicationLevel,
        countryId,
      },
    },
    headers: {
      'Set-Cookie': `${SESSION_COOKIE}=${token}; Path=/; Max-Age=${seconds}; HttpOnly; SameSite=Lax`,
    },
  };
}

/**
 * The earlier session is read from the cookie, so a guest who sends only a bearer token brings
 * nothing along. Belongings move only from a guest; a cookie of another full account leaves that
 * account as it is.
 */
function logIn(request: ShopRequest, customerId: number): ShopAnswer {
  const before = sessionOfCookie(request);
  if (before?.roleId === GUEST_ROLE) adoptGuest(request.db, before.customerId, customerId);
  return loginAnswer(request, customerId, startSession(request.db, customerId));
}

async function login(request: ShopRequest): Promise<ShopAnswer> {
  const email = requiredText(request.body, 'email', 254);
  const password = requiredText(request.body, 'password', 200);
  const customer = findCustomerByEmail(request.db, email);
  // Runs for an unknown e-mail too. Refusing earlier would make those answers quicker and so show
  // who has an account. Customers without a password, who came by another service, also fail here.
  const isRight = await isPassword(password, customer?.passwordHash ?? undefined);
  if (!customer || !isRight) {
    throw new ShopError('WRONG_CREDENTIALS', 'Wrong email and password combination');
  }
  return logIn(request, customer.customerId);
}

/** Google, Facebook and Apple have seen that the e-mail is the customer's own, so it is enough. */
function customerOfAccount(request: ShopRequest, type: string, account: OutsideAccount): number {
  const { db, body, country } = request;
  const { id, email } = account;
  // The link by type and id is tried first, so a customer who later changes the e-mail at that
  // service still reaches the same account.
  const linked = db
    .prepare('SELECT customerId FROM externalLogins WHERE type = ? AND token = ?')
    .get(type, id) as { customerId: number } | undefined;
  if (linked) return linked.customerId;
  // An existing account with this e-mail is used as it is, password included. Only a new one takes
  // the names, and those from the form go before those from the service.
  const customerId =
    findCustomerByEmail(db, email)?.customerId ??
    addCustomer(db, {
      email,
      passwordHash: null,
      firstName: optionalText(body, 'firstName', 100) ?? account.firstName,
      lastName: optionalText(body, 'lastName', 100) ?? account.lastName,
      countryId: country.toUpperCase(),
    });
  // From now on the search above finds the customer directly. It found nothing this time, so the
  // pair of type and id is still free.
  db.prepare('INSERT INTO externalLogins VALUES (?, ?, ?)').run(type, id, customerId);
  return customerId;
}

function loginExternal(request: ShopRequest): ShopAnswer {
  const type = requiredText(request.body, 'type', 20);
  const token = requiredText(request.body, 'token', 4000);
  const account = accountOf(request.db, type, token);
  if (!account) throw new ShopError('EXTERNAL_LOGIN_REFUSED', `This shop has no login by ${type}`);
  return logIn(request, customerOfAccount(request, type, account));
}

/**
 * Checks the fields, hashes the password, adds the customer and logs in at once, so that what was
 * made as a guest comes along.
 */
async function register(request: ShopRequest): Promise<ShopAnswer> {
  const { body, db } = request;
  const email = requiredText(body, 'email', 254);
  const password = requiredText(body, 'password', 200);
  const firstName = requiredText(body, 'firstName', 100);
  const lastName = requiredText(body, 'lastName', 100);
  const countryId = optionalText(body, 'countryId', 2) ?? request.country.toUpperCase();
  const cpf = optionalText(body, 'cpf', 20);
  if (!/\S+@\S+\.\S+/.test(email)) throw badField('email', 'is no e-mail address');
  if (!isStrongPassword(password)) {
    throw new ShopError('PASSWORD_NOT_MEET_SECURITY_POLICY', 'The password is too weak');
  }
  // A missing number is refused like a wrong one. The country is the one from the form, or else
  // that of the request.
  if (countryId === 'BR' && !isCpf(cpf ?? '')) {
    throw new ShopError('CPF_VALUE_IS_NOT_VALID', 'CPF inválido');
  }
  const token = optionalText(body, 'token', 4000);
  if (token && !isCheckedToken(db, token)) {
    throw new ShopError('INVALID_RECAPTCHA_TOKEN', 'The bot check is too old');
  }
  // Hashed before the e-mail is looked up. Between the lookup and the insert there is no `await`,
  // so no other request in this process can take the address in between. The other way round, two
  // registrations could both find it free, and the second would fail on the table's `UNIQUE` rule.
  const passwordHash = await hashPassword(password);
  if (findCustomerByEmail(db, email)) {
    throw new ShopError('EMAIL_ALREADY_REGISTERED', 'There is an account with this e-mail already');
  }
  // Only a real `true` counts as consent, not 1 or a text. Both give level 7, e-mail alone 5, SMS
  // alone 6, and neither 1.
  const byEmail = body.optInEmail === true;
  const bySms = body.optInSms === true;
  const customerId = addCustomer(db, {
    email,
    passwordHash,
    firstName,
    lastName,
    countryId,
    cpf,
    communicationLevel:
      COMMUNICATION[
        byEmail && bySms ? 'emailAndSms' : byEmail ? 'email' : bySms ? 'sms' : 'nothing'
      ],
  });
  return logIn(request, customerId);
}

/** In the order of the catalogue's languages. */
const RECOVERY_LETTER = {
  subject:
    'Your recovery code|Je herstelcode|Votre code de récupération|Ihr Wiederherstellungscode|Tu código de recuperación|Il tuo codice di recupero|O seu código de recuperação|Din gendannelseskode|Din återställningskod|Din gjenopprettingskode|Twój kod odzyskiwania|Váš kód pro obnovení',
  text: 'Your code is {code}. It is good for {minutes} minutes.|Je code is {code}. Hij is {minutes} minuten geldig.|Votre code est {code}. Il est valable {minutes} minutes.|Ihr Code ist {code}. Er gilt {minutes} Minuten lang.|Tu código es {code}. Vale durante {minutes} minutos.|Il tuo codice è {code}. È valido per {minutes} minuti.|O seu código é {code}. É válido durante {minutes} minutos.|Din kode er {code}. Den gælder i {minutes} minutter.|Din kod är {code}. Den gäller i {minutes} minuter.|Koden din er {code}. Den gjelder i {minutes} minutter.|Twój kod to {code}. Jest ważny przez {minutes} minut.|Váš kód je {code}. Platí {minutes} minut.',
};

async function requestRecovery({ body, db, folder, locale }: ShopRequest): Promise<ShopAnswer> {
  const email = requiredText(body, 'email', 254);
  const customer = findCustomerByEmail(db, email);
  // The upper bound is exclusive, so codes run from 100000 to 999999. None begins with a zero,
  // which matters because `changePassword` reads the code as an integer.
  const code = String(randomInt(100_000, 1_000_000));
  // Made before it matters whether the customer exists, so an unknown address takes the time of
  // the hashing as well.
  const hash = await hashPassword(code);
  // An unknown address gets the same answer: who has an account is nobody else's business.
  if (customer) {
    // Replaces the customer's earlier code, so only the latest letter works, and the tries start
    // again at five. The end lies 30 × 60,000 = 1,800,000 ms ahead.
    db.prepare('INSERT OR REPLACE INTO recoveryCodes VALUES (?, ?, ?, ?)').run(
      customer.customerId,
      hash,
      RECOVERY_TRIES,
      Date.now() + RECOVERY_MINUTES * 60_000,
    );
    sendLetter(folder, {
      to: email,
      subject: rowOf(RECOVERY_LETTER.subject, locale),
      text: rowOf(RECOVERY_LETTER.text, locale)
        .replace('{code}', code)
        .replace('{minutes}', String(RECOVERY_MINUTES)),
    });
  }
  return { data: {} };
}

/**
 * Spends one try, compares the code, uses it up, and only then stores the new password. A weak
 * password is refused before that and costs no try.
 */
async function changePassword(request: ShopRequest): Promise<ShopAnswer> {
  const { body, db } = request;
  const email = requiredText(body, 'email', 254);
  // Back to text, since it was the text of the code that was hashed.
  const code = String(requiredInteger(body, 'code'));
  const newPassword = requiredText(body, 'newPassword', 200);
  if (!isStrongPassword(newPassword)) {
    throw new ShopError('PASSWORD_NOT_MEET_SECURITY_POLICY', 'The password is too weak');
  }
  const customer = findCustomerByEmail(db, email);
  // Takes a try and fetches the hash in one statement, before the slow comparison, so guesses sent
  // side by side each pay for their own. After five, `triesLeft` is 0 and no row comes back. The
  // same happens when the code is too old or the customer unknown, as ids start at 1 and 0 matches
  // nobody.
  const recovery = db
    .prepare(
      `UPDATE recoveryCodes SET triesLeft = triesLeft - 1
       WHERE customerId = ? AND triesLeft > 0 AND expiresAt > ? RETURNING hash`,
    )
    .get(customer?.customerId ?? 0, Date.now()) as { hash: string } | undefined;
  const isRight = await isPassword(code, recovery?.hash);
  // The last `await` of this function. Everything from the deletion of the code onwards runs
  // without a break.
  const passwordHash = await hashPassword(newPassword);
  // The same code may have come twice at once.
  const isUnused =
    isRight && db.prepare('DELETE FROM recoveryCodes WHERE hash = ?').run(recovery!.hash).changes;
  // Of two requests with the right code, the first deletes one row and goes on; the second deletes
  // none and ends here. Wrong, used, expired and unknown all get the same error.
  if (!customer || !isUnused) {
    throw new ShopError('INVALID_RECOVERY_CODE', textOf('code_not_valid', request.locale) ?? '');
  }
  db.prepare('UPDATE customers SET passwordHash = ? WHERE customerId = ?').run(
    passwordHash,
    customer.customerId,
  );
  // Must come before `logIn`, or the session that is started there would be ended too.
  endAllSessions(db, customer.customerId);
  return logIn(request, customer.customerId);
}

function refresh(request: ShopRequest): ShopAnswer {
  // Read from the header and not from the cookie, which `logout` and `logIn` go by.
  const token = request.headers.authorization?.replace(/^Bearer /, '');
  // Asks for the refresh kind, so an access token is turned down with 401.
  const session = findSession(request.db, 'refresh', token);
  if (!session) throw new ShopError('INVALID_REFRESH_TOKEN', 'Invalid refresh token', 401);
  // Goes straight to `loginAnswer`, as the customer stays the same and nothing has to move. The
  // cookie is renewed along with the tokens.
  return loginAnswer(request, session.customerId, refreshSession(request.db, session));
}

function logout(request: ShopRequest): ShopAnswer {
  const session = sessionOfCookie(request);
  // Without a session this still succeeds, so logging out twice does no harm.
  if (session) endSession(request.db, session.sessionId);
  // `Max-Age=0` makes the browser drop the cookie. Name and path have to match those in
  // `loginAnswer`, or the old cookie would stay.
  return {
    data: {},
    headers: { 'Set-Cookie': `${SESSION_COOKIE}=; Path=/; Max-Age=0; HttpOnly; SameSite=Lax` },
  };
}

function updatePushStatus({ body, db, customer }: ShopRequest): ShopAnswer {
  const status = requiredInteger(body, 'status');
  if (status > 2) throw badField('status', 'must be 0, 1 or 2');
  db.prepare('UPDATE customers SET pushStatus = ? WHERE customerId = ?').run(
    status,
    (customer as Customer).customerId,
  );
  return { data: {} };
}

function profile({ db, customer }: ShopRequest): ShopAnswer {
  const row = findCustomer(db, (customer as Customer).customerId);
  // The hash is taken out, and every other column of the row goes to the customer. A new column in
  // `customers` therefore shows up in this answer unless it is removed here as well.
  const { passwordHash: _, ...personalInfo } = { ...row, email: row?.email ?? '' };
  return { data: { personalInfo } };
}

function updateCommunicationLevel({ body, db, customer }: ShopRequest): ShopAnswer {
  // Leaving the field out means wanting nothing, which is level 1.
  const communicationLevel = optionalInteger(body, 'communicationLevel') ?? COMMUNICATION.nothing;
  // The levels have gaps: 2, 3 and 4 are refused.
  if (!Object.values(COMMUNICATION).includes(communicationLevel)) {
    throw badField('communicationLevel', 'must be 1, 5, 6 or 7');
  }
  db.prepare('UPDATE customers SET communicationLevel = ? WHERE customerId = ?').run(
    communicationLevel,
    (customer as Customer).customerId,
  );
  return { data: { communicationLevel } };
}

function deleteAccount({ db, customer }: ShopRequest): ShopAnswer {
  const { customerId, roleId } = customer as Customer;
  if (roleId === GUEST_ROLE) throw new ShopError('NO_ACCOUNT', 'A guest has no account');
  // Takes the rows from every table with a `customerId` column, so a new table of that kind needs
  // no change here.
  deleteCustomer(db, customerId);
  return { data: {} };
}

/**
 * Handlers that cast `customer` to `Customer` count on `access: 'customer'` in their entry;
 * without it they could meet a request that has none.
 */
export const routes: Route[] = [
  {
    method: 'POST',
    path: '/api/auth/v1/register-guest',
    handle: (request) => {
      // Uses `loginAnswer` rather than `logIn`: a new guest starts empty, even if the cookie still
      // belongs to an earlier one.
      const customerId = takeGuest(request.db);
      return loginAnswer(request, customerId, startSession(request.db, customerId));
    },
  },
  { method: 'POST', path: '/api/auth/v1/login', handle: login },
  { method: 'POST', path: '/api/auth/v1/login-external', handle: loginExternal },
  { method: 'POST', path: '/api/auth/v2/register', handle: register },
  {
    method: 'POST',
    path: '/api/auth/v1/password-recovery/request-recovery',
    handle: requestRecovery,
  },
  {
    method: 'POST',
    path: '/api/auth/v1/password-recovery/change-password',
    handle: changePassword,
  },
  { method: 'POST', path: '/api/auth/v1/refresh-token', handle: refresh },
  { method: 'POST', path: '/api/auth/v1/logout', handle: logout },
  {
    method: 'POST',
    path: '/api/customer/push-notifications/v1/status/update',
    access: 'customer',
    handle: updatePushStatus,
  },
  {
    method: 'POST',
    path: '/api/customer/profile/v1/get',
    access: 'customer',
    handle: profile,
  },
  {
    method: 'POST',
    path: '/api/customer/settings/communication-level/v1/update',
    access: 'customer',
    handle: updateCommunicationLevel,
  },
  {
    method: 'GET',
    path: '/api/customer/settings/profile/v1/delete',
    access: 'customer',
    handle: deleteAccount,
  },
];
