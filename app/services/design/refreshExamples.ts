import { listElements } from '../../design/formats/shortKey/ShortKeyPage';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import { mapChanged, withFields } from '../../design/structure/record/records';
import { setSagaData } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { getPublicDesign } from './getPublicDesign';
import { rememberLoad } from './loading/latestLoad';

const PLANNER_NAME = 'variabletext_family_planner';

/** Texts that the template had, with an example that nobody should leave. Those of the customer's own have ids. */
const mapExamples = (
  pages: PageRecord[],
  change: (name: string, example: string) => string | undefined,
) =>
  mapChanged(pages, (page) => {
    const frames = getTextFrames(page);
    const frameTextMap = mapChanged(page.frameTextMap, (text, index) => {
      const { name } = frames[index] ?? {};
      const { defaultContent: example } = text;
      if (!name || !example || name.startsWith('text_frame_')) return text;
      return withFields(text, { defaultContent: change(name, example) });
    });
    return withFields(page, { frameTextMap });
  });

/**
 * Up to version 5.4 a template's greeting, its year and the shop's own mark counted as examples, too: they
 * were printed, but no preview showed them. Which words are some, the template knows.
 */
export const refreshExamples = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isWanted = rememberLoad();
  const { pages, encPublicDesignId, calendarStartDate } = getState().designStructure;
  if (!encPublicDesignId || mapExamples(pages, () => undefined) === pages) return;
  const { structure } = await getPublicDesign(encPublicDesignId, calendarStartDate);
  const texts = Object.values(structure)
    .flatMap(listElements)
    .filter(({ t }) => t === 'text');
  const examples = new Map(texts.map(({ n, dv }) => [n ?? '', dv ?? undefined]));
  if (!isWanted()) return;
  // Other examples are written in the language in which the design was begun.
  const refreshed = mapExamples(getState().designStructure.pages, (name, example) =>
    name.startsWith(PLANNER_NAME) ? examples.get(name) : examples.get(name) && example,
  );
  dispatch(setSagaData({ pages: refreshed }));
};
