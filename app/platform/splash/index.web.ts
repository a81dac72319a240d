import type { Splash } from './types';

export type * from './types';

const FADE = 200;

/** The page itself brings the splash, an element with the id "splash". */
export const splash = {
  keep() {},
  async hide() {
    const element = document.getElementById('splash');
    if (!element) return;
    // The first screen is drawn below it meanwhile, and takes the first touch.
    element.style.pointerEvents = 'none';
    element.style.transition = `opacity ${FADE}ms`;
    element.style.opacity = '0';
    setTimeout(() => element.remove(), FADE);
  },
} satisfies Splash;
