/*
 * Finds a design's product type as a number, its format's id first.
 */
import type { DesignStructure } from './DesignStructure';

export function getDesignProductTypeId(design?: Partial<DesignStructure> | null) {
  const id = design?.format?.formatObject?.product_type_id ?? design?.productTypeId;
  return id == null ? null : Number(id);
}
