import { domElementOf } from '../../platform/domElementOf';

/**
 * The `ref` of a page that may lie beside the one in view: then neither a finger that comes while the pages
 * still glide nor the keyboard gets to what is on it.
 */
export const outOfReach = (isBeside: boolean) => (view: unknown) => {
  domElementOf(view)?.toggleAttribute('inert', isBeside);
};
