import type { TextInputInstance } from 'react-native';

/** Phones do it by themselves. */
export function keepCaret(
  _input: TextInputInstance | null,
  _typed: string,
  _shown: string,
  _toShown: (typed: string) => string,
) {}
