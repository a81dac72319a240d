import { getRendererUrl } from '../../design/formats/rendererServices';
import type { ShortKeyElement } from '../../design/formats/shortKey/ShortKeyPage';
import { http } from '../../platform/http';
import { buildComposeTextureUrl } from './buildComposeTextureUrl';
import { encodeQuery } from './encodeQuery';
import { getFoilTextureName, isFoilSpotFinish, type SpotFinishId } from './SpotFinish';

/** Texts are asked for this much larger than they are shown. */
export const TEXT_ELEMENT_SCALE_RESERVE = 6;
/** Padding of a rendered text on each side, as a share of the text's own size. */
export const TEXT_ELEMENT_PADDING_COEFFICIENT = 0.2;

/** What the renderer reads of a text as the shop keeps it. */
export type TextElement = Pick<ShortKeyElement, 'v' | 'fw' | 'w' | 'h' | 'r' | 'foil'>;

/** Longer texts are posted: not every server reads such an address. */
const LONGEST_QUERY = 2000;
/** Millimetres in which a turned text is laid out when its frame does not say. */
const TURNED_TEXT_WIDTH = 500;

export function buildTextRenderQuery(
  element: TextElement,
  spotFinishId: SpotFinishId,
  scale: number,
  availableWidth: number,
  availableHeight: number,
  locked?: boolean | null,
) {
  const rotate = Number(element.r) || 0;
  const [ownWidth, available] =
    rotate % 180 === 0 ? [element.w, availableWidth] : [element.h, availableHeight];
  const texture = getFoilTextureName(spotFinishId);
  return {
    sf: texture && `foil,${texture},1.0`,
    text: element.v ?? '',
    width: element.fw ? Number(ownWidth) : available,
    scale: scale * TEXT_ELEMENT_SCALE_RESERVE,
    rotate,
    padding: TEXT_ELEMENT_PADDING_COEFFICIENT,
    locked: locked === false ? false : undefined,
  };
}

/** The address under which the renderer draws a text. */
export const buildTextRenderUrl = (...order: Parameters<typeof buildTextRenderQuery>) =>
  `${getRendererUrl('text')}?${encodeQuery(buildTextRenderQuery(...order))}`;

/** The order for a text of a page; two texts with the same order have the same picture. */
export const buildTextOrder = (
  element: TextElement,
  scale: number,
  availableWidth: number,
  spotFinishId?: SpotFinishId,
  locked?: boolean | null,
) =>
  buildTextRenderUrl(
    element,
    Number(element.foil) ? spotFinishId : undefined,
    scale,
    availableWidth,
    TURNED_TEXT_WIDTH,
    locked,
  );

/** The address of a text's picture; nothing when the renderer could not be asked for it. */
export async function fetchTextRenderUrl(
  element: TextElement,
  scale: number,
  availableWidth: number,
  spotFinishId?: SpotFinishId,
  locked?: boolean | null,
): Promise<string | undefined> {
  const order = buildTextOrder(element, scale, availableWidth, spotFinishId, locked);
  const service = getRendererUrl('text');
  const query = order.slice(service.length + 1);
  const isFoil = !!Number(element.foil) && isFoilSpotFinish(spotFinishId);
  if (query.length < LONGEST_QUERY && !isFoil) return order;
  try {
    const response = await http.request(service, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
      body: query,
    });
    const { url } = await response.json();
    if (typeof url !== 'string' || !url) return undefined;
    // A developer's own server has no certificate; its pictures come the way it was asked.
    const picture = service.startsWith('https:') ? url.replace('http://', 'https://') : url;
    const texture = isFoil && getFoilTextureName(spotFinishId);
    return texture ? buildComposeTextureUrl(picture, texture) : picture;
  } catch {
    return undefined;
  }
}
