import { findSession } from '../accounts/sessions.ts';
import { cookieOf } from '../server/cookies.ts';
import {
  badField,
  optionalInteger,
  optionalText,
  requiredList,
  requiredText,
} from '../server/input.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { fetchPicture } from './fetchPicture.ts';
import { keepPicture, type PictureNote } from './keepPicture.ts';

const MOST_BYTES = 80 * 1024 * 1024;

/** The uploader sends requests of its own, with the refresh token as their cookie. */
function uploaderOf({ db, headers, query }: ShopRequest): Customer {
  if (!['1', '2'].includes(query.get('clientInfo[platform]') ?? '')) {
    throw badField('clientInfo[platform]', 'must be 1 or 2');
  }
  const customer = findSession(db, 'refresh', cookieOf(headers, 'RTC'));
  if (!customer) throw new ShopError('NOT_LOGGED_IN', 'Error! Customer is not logged in', 401);
  return customer;
}

const NOTES = ['name', 'sourcePictureId', 'customerDesignId'];

const readNote = (fields: ShopRequest['body']): PictureNote => ({
  name: optionalText(fields, 'name', 300),
  sourcePictureId: optionalText(fields, 'sourcePictureId', 2000),
  customerDesignId: optionalInteger(fields, 'customerDesignId'),
});

/** A form with the file and what the phone knows of it. */
async function readForm({ rawBody, headers }: ShopRequest) {
  const type = headers['content-type'] ?? '';
  try {
    const message = new Response(new Uint8Array(rawBody), { headers: { 'Content-Type': type } });
    // The compiler takes it for the phone's forms, which can't be read.
    const form = (await message.formData()) as unknown as Map<string, string | Blob>;
    const file = form.get('file');
    const fields = Object.fromEntries(NOTES.map((name) => [name, form.get(name)]));
    if (!(file instanceof Blob)) throw badField('file', 'is missing');
    return { bytes: new Uint8Array(await file.arrayBuffer()), fields };
  } catch (error) {
    if (error instanceof ShopError) throw error;
    throw new ShopError('BAD_REQUEST', 'The picture must come in a form', 400);
  }
}

/** Those of the wanted pictures that the customer's gallery has. */
function listGallery({ db, body, customer }: ShopRequest) {
  const wanted = requiredList(body, 'customerPictureIds', 10_000);
  const { customerId } = customer as Customer;
  const find = db.prepare('SELECT photoId AS id FROM photos WHERE photoId = ? AND customerId = ?');
  const photos = wanted.map((id) => find.get(Number(id), customerId)).filter(Boolean);
  const offset = optionalInteger(body, 'offset') ?? 0;
  const limit = optionalInteger(body, 'limit', 1) ?? photos.length;
  return { data: { photos: photos.slice(offset, offset + limit) } };
}

export const routes: Route[] = [
  {
    method: 'POST',
    path: '/api/customer/gallery/v1/list',
    access: 'customer',
    handle: listGallery,
  },
  {
    method: 'POST',
    path: '/api/customer/gallery/v1/upload',
    maxBodyBytes: MOST_BYTES,
    handle: async (request) => {
      const customer = uploaderOf(request);
      const { bytes, fields } = await readForm(request);
      return { data: await keepPicture(request, customer, bytes, readNote(fields)) };
    },
  },
  {
    method: 'POST',
    path: '/api/customer/gallery/v1/import',
    handle: async (request) => {
      const customer = uploaderOf(request);
      const bytes = await fetchPicture(
        requiredText(request.body, 'url', 5000),
        request,
        MOST_BYTES,
      );
      return { data: await keepPicture(request, customer, bytes, readNote(request.body)) };
    },
  },
];
