import { horizontalPaperFormats, verticalPaperFormats } from '../../../products/photobookFormats';

type Named = { name?: string } | null | undefined;

const PREFIXES = ['inner-static-layout-', 'cover-static-layout-', 'inner-custom-layout-'];

/** What a layout is called on covers and inner pages alike, such as "4-full-grid". */
export const getLayoutBaseName = (layout: Named) =>
  PREFIXES.reduce((name, prefix) => name.replace(prefix, ''), layout?.name ?? '').toLowerCase();

/** The glyph of the layout in the icon font. */
export function getLayoutIconName(layout: Named, paperFormatId?: number | null) {
  const name = getLayoutBaseName(layout);
  const icon = ['normal', 'fit', 'full'].includes(name) ? `1-${name}` : name;
  let orientation = 'square';
  if (horizontalPaperFormats.includes(paperFormatId as number)) orientation = 'horizontal';
  if (verticalPaperFormats.includes(paperFormatId as number)) orientation = 'vertical';
  return `${orientation}-${icon}`;
}

export const compareLayouts = (a: Named, b: Named) =>
  a?.name === b?.name || getLayoutBaseName(a) === getLayoutBaseName(b);
