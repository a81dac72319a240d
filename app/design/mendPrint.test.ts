/*
 * Checks mendPrint by itself on pages that hold nothing but a type: a repair is compared by value,
 * an untouched design by identity.
 */
import { mendPrint } from './mendPrint';
import type { DesignStructure } from './structure/record/DesignStructure';

test('a canvas says on which product it is made, and its sheet is no larger than that', () => {
  const format = { formatName: 'canvas_40x60', formatObject: {} };
  const sound = {
    productTypeId: 88,
    productUid: 'canvas_40x60',
    format,
    pages: [{ type: 'canvas' }],
  };
  const design = sound as never as DesignStructure;
  const saved = { ...design, productUid: 'canvas_20x30', pages: [{ type: 'inner' }] };
  expect(mendPrint(saved as DesignStructure)).toEqual(design);
  expect(mendPrint(design)).toBe(design);
  // A missing format ends the repair before uid or page types are looked at.
  const template = { ...saved, productTypeId: 54, format: null } as DesignStructure;
  expect(mendPrint(template)).toBe(template);
});
