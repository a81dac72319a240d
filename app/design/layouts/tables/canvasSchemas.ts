/*
 * Numbers the shared wall-art grids as canvas layouts, one table for each orientation, with the
 * same foldedAreaSize in all three.
 */
import { numberedSchemas } from './tableRows';
import { LANDSCAPE_GRIDS, PORTRAIT_GRIDS, SQUARE_GRIDS } from './wallArtGrids';

export const landscapeSchemas = numberedSchemas('landscape_canvas', LANDSCAPE_GRIDS, {
  foldedAreaSize: 27,
});
export const portraitSchemas = numberedSchemas('portrait_canvas', PORTRAIT_GRIDS, {
  foldedAreaSize: 27,
});
export const squareSchemas = numberedSchemas('squared_canvas', SQUARE_GRIDS, {
  foldedAreaSize: 27,
});
