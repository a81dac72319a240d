/*
 * Picks what the screens need from a stock image: its thumbnail and the parameters for the product
 * choice.
 */
import type { RouteParams } from '../../navigation/RouteParams';
import type { StockImage } from '../../state/studioSelection';

/**
 * Undefined if no size is named `thumb`.
 */
export const thumbnailOf = ({ displaySizes }: StockImage) =>
  displaySizes?.find(({ name }) => name === 'thumb')?.uri;

/** The shop knows images by small letters only. */
export const printParamsOf = ({
  id,
  orientation = '',
}: StockImage): RouteParams['StudioAbstractProductPickModal'] => ({
  orientation: orientation.toLowerCase(),
  imageId: String(id).toLowerCase(),
});
