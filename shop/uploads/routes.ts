/*
 * Lists a customer's gallery and adds pictures to it, from a form or from an address on the web.
 * The list relies on the customer that its access rule demands, while the other two find theirs
 * through uploaderOf. Both then gather bytes and a PictureNote and hand them to keepPicture, whose
 * result is the answer.
 */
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
import { readForm } from './readForm.ts';

/**
 * For an upload this covers the whole form, 83,886,080 bytes, so the photo itself must be a little
 * smaller.
 */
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

const readNote = (fields: ShopRequest['body']): PictureNote => ({
  name: optionalText(fields, 'name', 300),
  sourcePictureId: optionalText(fields, 'sourcePictureId', 2000),
  customerDesignId: optionalInteger(fields, 'customerDesignId'),
});

/** The file and what the phone knows of it. */
function readUpload(request: ShopRequest) {
  const { file, ...notes } = readForm(request);
  if (!file) throw badField('file', 'is missing');
  // The parts are Buffers; as text they pass the same checks in readNote as the body of an import.
  const fields = Object.fromEntries(
    Object.entries(notes).map(([name, value]) => [name, value.toString()]),
  );
  return { file, note: readNote(fields) };
}

/** Those of the wanted pictures that the customer's gallery has. */
function listGallery({ db, body, customer }: ShopRequest) {
  const wanted = requiredList(body, 'customerPictureIds', 10_000);
  const { customerId } = customer as Customer;
  const find = db.prepare('SELECT photoId AS id FROM photos WHERE photoId = ? AND customerId = ?');
  // Keeps the order of the wanted numbers, and a number given twice comes twice. Unknown photos
  // and those of other customers find no row and drop out before offset and limit count.
  const photos = wanted.map((id) => find.get(Number(id), customerId)).filter(Boolean);
  const offset = optionalInteger(body, 'offset') ?? 0;
  // Without a limit the rest is given: of 5 photos with offset 2, slice(2, 7) returns the last
  // three.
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
      // Comes first, so that a request without a session is refused before its form is taken
      // apart.
      const customer = uploaderOf(request);
      const { file, note } = readUpload(request);
      return { data: await keepPicture(request, customer, file, note) };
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
