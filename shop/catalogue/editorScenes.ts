import { artAddress, artScale } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { FRAME_COLORS, isShirt, type Product } from './products.ts';

const CLOTH: Record<string, string> = { white: 'f1efea', grey: '9b9c9e', navy: '2a3a56' };
const CASE = 178;
/** Millimetres of wood around a poster. */
const FRAME = 18;

/** A drawing of `w` by `h` millimetres, in which a page has its place. */
function sceneOf(
  name: string,
  art: string,
  [w, h]: [number, number],
  [x, y, width, height]: [number, number, number, number],
  origin: string,
) {
  const scale = artScale(w, h);
  return {
    name,
    url: artAddress(origin, art, w, h),
    left: x * scale,
    top: y * scale,
    width: width * scale,
    height: height * scale,
  };
}

/** What the editor draws around a product's pages: the garment, the phone, the frame of a poster. */
export function editorScenes(
  product: Product,
  frame: Product | undefined,
  { origin }: Pick<ShopRequest, 'origin'>,
) {
  const { width: w, height: h, productTypeId, productUid } = product;
  if (isShirt(product)) {
    const art = `garment/${CLOTH[productUid.split('_')[1] ?? 'white']}`;
    const place: [number, number, number, number] = [230, 170, w, h];
    return ['Front', 'Back'].map((name) => sceneOf(name, art, [760, 780], place, origin));
  }
  if (productTypeId === CASE) {
    const size: [number, number] = [w + 10, h + 10];
    const scene = sceneOf('Front', 'phone/3a3a38', size, [5, 5, w, h], origin);
    return [{ ...scene, frontUrl: artAddress(origin, 'lenses/3a3a38', ...size) }];
  }
  if (!frame) return [];
  const color = FRAME_COLORS.find(({ word }) => frame.productUid.includes(word)) ?? FRAME_COLORS[0];
  const art = `${frame.productTypeId === 101 ? 'hanger' : 'framed'}/${color.color.slice(1)}`;
  const size: [number, number] = [w + 2 * FRAME, h + 2 * FRAME];
  return [sceneOf('Front', art, size, [FRAME, FRAME, w, h], origin)];
}
