/*
 * Turns an address in a design into a decoded image without a request over the network: the
 * address is matched against the table of picture routes, and the handler found is called
 * directly. The table is handed back too, so others can use the same one.
 */
import { type Image, loadImage } from '@napi-rs/canvas';
import { createRouteTable, type RouteTable } from '../server/createRouteTable.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';

export type LoadPicture = (address: string | null, request: ShopRequest) => Promise<Image>;

/**
 * Loads pictures that designs name by their address: only this server's own, since an address from
 * outside could point anywhere.
 */
export function createPictureLoader(pictures: Route[]): { load: LoadPicture; table: RouteTable } {
  const table = createRouteTable(pictures);
  const refuse = (message: string) => new ShopError('BAD_REQUEST', message, 400);
  const load: LoadPicture = async (address, request) => {
    const url =
      URL.canParse(address ?? '', request.origin) && new URL(address as string, request.origin);
    const path = url ? decodeURIComponent(url.pathname) : '';
    // Host and route must both match; a known path on another host is refused.
    const found =
      url && url.host === new URL(request.origin).host ? table.find('GET', path) : undefined;
    if (!url || !found) throw refuse('The picture must be one of this server');
    // The rest of the original request goes along, so the handler works for the same customer and
    // database.
    const answer = await found.route.handle({
      ...request,
      method: 'GET',
      path,
      params: found.params,
      query: url.searchParams,
      locale: url.searchParams.get('locale') ?? request.locale,
    });
    if (!('bytes' in answer)) throw refuse('The address leads to no picture');
    return loadImage(Buffer.from(answer.bytes));
  };
  return { load, table };
}
