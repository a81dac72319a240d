/*
 * Labels a quantity, giving the count to trCount both as an argument and among the values for the
 * text.
 */
import { trCount } from '../../localisation/trCount';

export const getQuantityButtonLabel = (count: number) =>
  trCount('quantity.items', count, { count });
