/*
 * Downloads the bytes of a picture from an address that the caller names, either from the shop
 * itself or over https from a host that matches PICTURE_HOSTS. The address is judged before
 * anything is asked.
 */
import { ShopError, type ShopRequest } from '../types.ts';

/** Where the networks keep their customers' pictures. */
const PICTURE_HOSTS = /\.(googleusercontent|fbcdn|cdninstagram)\.(com|net)$/;
const TIME = 30_000;

const notAvailable = (reason: string) =>
  new ShopError('PICTURE_NOT_AVAILABLE', `The picture could not be fetched: ${reason}`);

/** An address from outside could point anywhere, so only known places are asked. */
export async function fetchPicture(
  address: string,
  { origin, ownAddress, world }: ShopRequest,
  largest: number,
): Promise<Uint8Array> {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  const isOwn = url?.host === new URL(origin).host;
  if (!url || !(isOwn || (url.protocol === 'https:' && PICTURE_HOSTS.test(url.hostname)))) {
    throw new ShopError('BAD_REQUEST', 'Pictures are not fetched from there', 400);
  }
  try {
    // Of an own address only path and query survive: "/s/a.jpg?w=200" is asked under ownAddress,
    // with X-World naming the world.
    const place = isOwn ? new URL(url.pathname + url.search, ownAddress) : url;
    // A redirect counts as a failure, since its target would not have passed the check above.
    const response = await fetch(place, {
      headers: isOwn ? { 'X-World': world } : {},
      redirect: 'error',
      signal: AbortSignal.timeout(TIME),
    });
    if (!response.ok) throw new Error(`answered ${response.status}`);
    if (Number(response.headers.get('content-length')) > largest) throw new Error('too large');
    return new Uint8Array(await response.arrayBuffer());
  } catch (error) {
    throw notAvailable((error as Error).message);
  }
}
