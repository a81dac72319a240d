/*
 * Builds a page from the template spread of a public design: the document is fetched, its template
 * spread gets the default inner page schema and sample text, and the result is turned into a page
 * record. The callers with a design at hand differ in how they fail: `fetchTemplatePageOf`
 * rejects, the last function gives undefined.
 */
import {
  buildPageFromSpreadPage,
  mergeSpreadIntoFirstPage,
} from '../../design/formats/spread/buildPageFromSpreadPage';
import { applySchemaToSpread, DEFAULT_TEXT_STYLE } from '../../design/layouts/applySchemaToSpread';
import {
  DEFAULT_SCHEMA_NAME_INNER_PAGE,
  findSchemaByName,
} from '../../design/layouts/tables/photobookSchemas';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { getPublicDesignV3 } from './getPublicDesignV3';

/** A new inner page as the template wants it, with its own boxes and artwork. */
export async function fetchTemplatePage(
  encPublicDesignId: string | number | undefined,
  pageCount: number | undefined,
  pagesLength: number,
): Promise<PageRecord> {
  const { designStructure } = await getPublicDesignV3(encPublicDesignId, pageCount);
  // The spreads come in nested lists; the first one marked as a template counts, wherever it lies.
  const template = designStructure.spreads.flat().find(({ isTemplate }) => isTemplate);
  if (!template) throw new Error(`Design ${encPublicDesignId} has no template for new pages`);
  const spread = applySchemaToSpread(
    template,
    findSchemaByName(DEFAULT_SCHEMA_NAME_INNER_PAGE)!,
    DEFAULT_TEXT_STYLE,
    tr('editor-new-text-sample'),
    0,
  );
  // The number of existing pages is the index behind the last: with pages 0 to 9 it is 10.
  return buildPageFromSpreadPage(pagesLength, mergeSpreadIntoFirstPage(spread.pages, spread), []);
}

/**
 * The encoded id goes first; the plain one serves when that is null or undefined.
 */
export const fetchTemplatePageOf = (design: DesignStructure) =>
  fetchTemplatePage(
    design.encPublicDesignId ?? design.publicDesignId,
    design.pageCount,
    design.pages.length,
  );

/** Like `fetchTemplatePageOf`, but resolves with undefined if the page can't be loaded. */
export const fetchTemplatePageFromDesignStructure = (design: DesignStructure) =>
  fetchTemplatePageOf(design).catch(() => undefined);
