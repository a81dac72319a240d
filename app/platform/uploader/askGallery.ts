import type { UploadItem, UploadResult } from './types';

/** Sent again, the photo would be refused again. */
const FINAL_CODES = ['NOT_A_PICTURE', 'PICTURE_TOO_LARGE', 'BODY_TOO_LARGE', 'PHOTO_IS_GONE'];

/** The shop answered, but with no picture. */
export class ShopRefusal extends Error {
  readonly code: string;

  constructor(code: string, message = code) {
    super(message);
    this.code = code;
  }

  get isFinal() {
    return FINAL_CODES.includes(this.code);
  }
  /** Whether the shop rejected the login, which it reports by a code, a status or a text. */
  get isAboutLogin() {
    return /NOT_LOGGED_IN|STATUS_401|not logged in|JWT/.test(`${this.code} ${this.message}`);
  }
}

export function readAnswer(status: number, text: string): UploadResult {
  let answer: { data?: UploadResult; error?: { code?: string; message?: string } | string } = {};
  try {
    answer = JSON.parse(text);
  } catch {}
  const { data, error } = answer ?? {};
  if (data?.id && data.url) return data;
  const { code = `STATUS_${status}`, message } =
    typeof error === 'string' ? { message: error } : (error ?? {});
  throw new ShopRefusal(code, message);
}

/** What the shop notes beside the picture: pages find their photo by the phone's name for it. */
export function notesOf({ spi, sourcePictureId, customerDesignId, uri, name }: UploadItem) {
  const notes = {
    name: name || uri.split(/[?#]/)[0]?.split('/').at(-1),
    sourcePictureId: spi ?? sourcePictureId,
    customerDesignId,
  };
  const given = Object.entries(notes).filter(([, value]) => value !== undefined && value !== null);
  return Object.fromEntries(given.map(([field, value]) => [field, String(value)]));
}

/** A photo of a network or a cloud library: the shop fetches it from there by itself. */
export const importRequest = (item: UploadItem) => ({
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({
    ...notesOf(item),
    url: item.originalUri || item.uri,
    accessToken: item.credentials?.accessToken,
  }),
});

/** Photos are sent as they are unless fewer pixels are wanted than they have. */
export const isToBeShrunk = ({ width, originalWidth }: UploadItem) =>
  !!width && !!originalWidth && width < originalWidth;
