import type { HostInstance } from 'react-native';

/** Phones leave out by themselves what stands behind a modal view. */
export const coverRest = (_view: HostInstance | null) => () => {};
