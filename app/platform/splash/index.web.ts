import type { Splash } from './types';

export type * from './types';

const FADE = 200;

/** The page itself shows a splash, an element with the id "splash", until the app takes it away. */
export const splash = {
  keep() {},
  async hide() {
    const element = document.getElementById('splash');
    if (!element) return;
    element.style.transition = `opacity ${FADE}ms`;
    element.style.opacity = '0';
    await new Promise((resolve) => setTimeout(resolve, FADE));
    element.remove();
  },
} satisfies Splash;
