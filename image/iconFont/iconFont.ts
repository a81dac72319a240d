/**
 * Bundles the font as an asset; browsers get `iconFont.web.ts` instead.
 */
export const iconFont = require('./icons.ttf');
