import { createLayoutSchema } from '../../../design/layouts/LayoutSchema';
import { WALL_ART_LAYOUT_SCHEMAS } from '../../../design/layouts/tables/wallArtSchemas';

/** The grids of the wall art, with the photos side by side and a narrow edge around them. */
export const PHONE_CASE_LAYOUT_SCHEMAS = WALL_ART_LAYOUT_SCHEMAS.map(
  ({ name, params: { cols, rows, shiftSteps, useBleed }, frameRows }) =>
    createLayoutSchema(
      name.replace('wa_', 'pc_'),
      cols,
      rows,
      shiftSteps,
      0,
      useBleed ? 0 : 3,
      0,
      undefined,
      1,
      frameRows,
      useBleed,
    ),
);
