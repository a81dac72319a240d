/*
 * Numbers the shared wall-art grids as print layouts, with fullSheetFirst set for landscape,
 * portrait and square alike.
 */
import { numberedSchemas } from './tableRows';
import { LANDSCAPE_GRIDS, PORTRAIT_GRIDS, SQUARE_GRIDS } from './wallArtGrids';

export const landscapeSchemas = numberedSchemas('landscape_print', LANDSCAPE_GRIDS, {
  fullSheetFirst: true,
});
export const portraitSchemas = numberedSchemas('portrait_print', PORTRAIT_GRIDS, {
  fullSheetFirst: true,
});
export const squareSchemas = numberedSchemas('squared_print', SQUARE_GRIDS, {
  fullSheetFirst: true,
});
