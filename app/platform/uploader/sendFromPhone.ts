import { File, UploadType } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Asset } from 'expo-media-library';
import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { turns } from '../../helpers/turns';
import { http } from '../http';
import { MOST_BYTES } from '../photoLibrary/limits';
import { importRequest, isToBeShrunk, notesOf, readAnswer, ShopRefusal } from './askGallery';
import type { SendPhoto, UploadItem } from './types';

/** What the shop reads; an iPhone's own format is not among them. */
const KNOWN_KINDS = /\.(jpe?g|png|webp|gif)$/i;
/** Pictures that may be transparent in places. JPEG would fill those. */
const TRANSPARENT = /\.(png|webp|gif)$/i;

async function findFile({ uri }: UploadItem) {
  if (uri.startsWith('file:')) return uri;
  try {
    return await new Asset(uri).getUri();
  } catch (error) {
    // Anything else, such as a failed download from iCloud, may succeed later.
    if (!/^ERR_ASSET_(PROPERTY_)?NOT_FOUND$/.test((error as { code?: string }).code ?? ''))
      throw error;
    throw new ShopRefusal('PHOTO_IS_GONE', 'The photo is no longer on this phone');
  }
}

const inTurn = turns();

/**
 * Draws the photo in the wanted size into a file of its own. One after another: the largest fill 200 MB
 * while they are drawn.
 */
function draw(uri: string, item: UploadItem, quality: number) {
  return inTurn(async () => {
    const bounds = isToBeShrunk(item) ? { maxWidth: item.width } : undefined;
    const context = ImageManipulator.manipulate(uri, bounds);
    try {
      const picture = await context.renderAsync();
      try {
        const format = TRANSPARENT.test(uri) ? SaveFormat.WEBP : SaveFormat.JPEG;
        return new File((await picture.saveAsync({ compress: quality / 100, format })).uri);
      } finally {
        picture.release();
      }
    } finally {
      context.release();
    }
  });
}

/** Goes on for a while when the app is left, as far as the phone allows. */
export const sendFromPhone: SendPhoto = async (item, config, signal) => {
  const headers = { Cookie: config.cookie };
  if (isRemoteUrl(item.uri)) {
    const init = importRequest(item);
    const response = await http.request(config.importFromUrlEndpoint, {
      ...init,
      // The phone's own cookies would take the place of this one.
      credentials: 'omit',
      headers: { ...init.headers, ...headers },
      signal,
    });
    return readAnswer(response.status, await response.text());
  }
  const original = await findFile(item);
  const isTooHeavy = new File(original).size > MOST_BYTES;
  // What can't be drawn goes as it is, and the shop says whether it takes it.
  const drawn =
    isToBeShrunk(item) || isTooHeavy || !KNOWN_KINDS.test(original)
      ? await draw(original, item, config.jpegCompression).catch(() => undefined)
      : undefined;
  try {
    const { status, body } = await (drawn ?? new File(original)).upload(config.uploadEndpoint, {
      uploadType: UploadType.MULTIPART,
      fieldName: 'file',
      parameters: notesOf(item),
      headers,
      sessionType: 'background',
      signal,
    });
    return readAnswer(status, body);
  } finally {
    drawn?.delete();
  }
};
