/*
 * Numbers the shared wall-art grids as poster layouts, one table for each orientation, and asks
 * for fullSheetFirst in all three.
 */
import { numberedSchemas } from './tableRows';
import { LANDSCAPE_GRIDS, PORTRAIT_GRIDS, SQUARE_GRIDS } from './wallArtGrids';

export const landscapeSchemas = numberedSchemas('landscape_poster', LANDSCAPE_GRIDS, {
  fullSheetFirst: true,
});
export const portraitSchemas = numberedSchemas('portrait_poster', PORTRAIT_GRIDS, {
  fullSheetFirst: true,
});
export const squareSchemas = numberedSchemas('squared_poster', SQUARE_GRIDS, {
  fullSheetFirst: true,
});
