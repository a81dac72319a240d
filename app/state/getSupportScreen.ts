import type { RootState } from './types';

interface ContentScreen {
  name: string;
  promotions?: unknown[];
}

/** What the shop's editors set for the screen of the help, if they did. */
export const getSupportScreen = ({ contentfulHome: { screens } }: RootState) =>
  Array.isArray(screens)
    ? (screens as ContentScreen[]).find(({ name }) => name === 'App / Support')
    : undefined;
