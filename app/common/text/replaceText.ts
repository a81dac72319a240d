import { createElement, Fragment, type ReactNode } from 'react';

/** The text with the component in place of `key`. */
export function replaceTextWithComponent(
  text: string | undefined,
  key: string,
  component: ReactNode,
) {
  const [before = '', ...after] = (text ?? '').split(key);
  return after.length > 0 ? [before, component, after.join(key)] : [before];
}

export interface TextReplacement {
  key: string;
  component: ReactNode;
}

/** What stands between a text's tags, for a `Text` around it: each key becomes its component. */
export const replaceTextWithComponentsArray = (
  text: string | undefined,
  replacements: readonly TextReplacement[],
) =>
  replacements
    .reduce<ReactNode[]>(
      (pieces, { key, component }) =>
        pieces.flatMap((piece) =>
          typeof piece === 'string' ? replaceTextWithComponent(piece, key, component) : [piece],
        ),
      [text ?? ''],
    )
    .map((piece, index) => createElement(Fragment, { key: index }, piece));

/** Fills each "{name}"; one without a value stays. */
export const replaceTextWithData = (
  text: string | undefined,
  data: Record<string, string | number | undefined>,
) => (text ?? '').replace(/\{(\w+)\}/g, (placeholder, name) => String(data[name] || placeholder));
