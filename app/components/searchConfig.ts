/*
 * Picks, by search mode, the screen that shows the results and the text key of the placeholder.
 */
import type { TextKey } from '../translations/en-XX';

export enum SearchMode {
  global = 0,
  clipArts = 1,
  gettyImages = 2,
}

interface SearchConfig {
  /** The screen that searches. */
  searchResultsName: 'Search' | 'SearchClipArts' | 'GettyImagesResults';
  placeholderName: TextKey;
}

const everywhere: SearchConfig = {
  searchResultsName: 'Search',
  placeholderName: 'search_placeholder',
};

/**
 * The global mode has no entry here, so searchConfig(0) falls back to everywhere, as does a call
 * without a mode.
 */
const configs: Partial<Record<SearchMode, SearchConfig>> = {
  [SearchMode.clipArts]: {
    searchResultsName: 'SearchClipArts',
    placeholderName: 'search_clip_arts_placeholder',
  },
  [SearchMode.gettyImages]: {
    searchResultsName: 'GettyImagesResults',
    placeholderName: 'getty_images_placeholder',
  },
};

export const searchConfig = (mode: SearchMode = SearchMode.global) => configs[mode] ?? everywhere;
