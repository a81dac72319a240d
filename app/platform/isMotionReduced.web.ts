/**
 * Asks one live media query at each call, so a setting changed meanwhile counts.
 */
const wish = matchMedia('(prefers-reduced-motion: reduce)');

export const isMotionReduced = () => wish.matches;
