import { isRemoteUrl } from '../../../helpers/isRemoteUrl';
import { numberOf } from '../numberOf';
import { getRendererUrl } from '../rendererServices';
import { isBackgroundOrForegroundElement, isSampleImageElement } from './elementKinds';
import { isSet, type ShortKeyElement } from './ShortKeyPage';

/** Pictures are asked for this much larger than they are shown. */
const IMAGE_ELEMENT_SCALE_RESERVE = 1.5;

/** The address under which an element's picture is shown. Samples come cropped to their frame. */
export function buildImageRenderUrl(
  element: ShortKeyElement,
  scale: number,
  preferPreview = false,
): string | null | undefined {
  const isArtwork = isBackgroundOrForegroundElement(element);
  const isSample = isSampleImageElement(element);
  const { v, w, h, px, py, pw, ph, r, it } = element;
  if (!isArtwork && !isSample && !isSet(element.iu)) return element.spu;
  if (preferPreview && v && isRemoteUrl(v)) return v;

  const rotation = numberOf(r);
  const query = {
    src: v,
    keep_ratio: 1,
    w: isSample ? w : pw,
    h: isSample ? h : ph,
    pw,
    ph,
    px: isSample ? px : 0,
    py: isSample ? py : 0,
    rotate: rotation % 360 === 0 ? 0 : rotation,
    format: isSample ? 'jpg' : it,
    compress: it === 'jpg' || isArtwork ? 1 : 0,
    scale_rate: scale * IMAGE_ELEMENT_SCALE_RESERVE,
    zoom_scale: 1,
    unit: 'mm',
  };
  const fields = Object.entries(query).map(
    ([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`,
  );
  return `${getRendererUrl('image')}?${fields.join('&')}`;
}

/** The picture that such an address draws. */
export const getRenderedPicture = (url?: string | null) =>
  new URLSearchParams(url?.split('?')[1]).get('src') || undefined;
