/*
 * Holds one frozen layout, a single bleeding cell without padding, findable by name.
 */
import { schemaFinder, toLayoutSchemas } from './tableRows';

export const STUDIO_SELECTION_SCHEMAS = toLayoutSchemas([['ss_i1_1', '1x1', 0, 0, '1x1', true]]);

export const findStudioSelectionScheme = schemaFinder(STUDIO_SELECTION_SCHEMAS);
export const getDefaultStudioSelectionName = 'ss_i1_1';
