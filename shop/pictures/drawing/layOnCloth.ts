import type { Canvas } from '@napi-rs/canvas';
import type { Product } from '../../catalogue/products.ts';

/** A print for clothes has no ground of its own: looked at alone, it lies on its cloth. */
export function layOnCloth(print: Canvas, product?: Product): Canvas {
  const c = print.getContext('2d');
  c.resetTransform();
  c.globalCompositeOperation = 'destination-over';
  c.fillStyle = /^(shirt|organic)_navy_/.test(product?.productUid ?? '') ? '#2a3a56' : '#ffffff';
  c.fillRect(0, 0, print.width, print.height);
  return print;
}
