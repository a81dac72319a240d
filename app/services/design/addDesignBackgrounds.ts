import type { PageRecord } from '../../design/structure/record/DesignStructure';
import type { EditorScene } from '../../design/structure/record/EditorScene';
import { DAY } from '../../helpers/timeUnits';
import { cachedAnswer } from '../api/cachedAnswer';
import { fetchDesignBackgroundsRequest } from './requests/fetchDesignBackgroundsRequest';

interface NamedScene extends EditorScene {
  name?: string;
}

/** The scene that belongs to a page. With `force`, one that it had before doesn't count. */
export function findDesignBackgroundForPage(
  scenes: readonly NamedScene[],
  { designBackground, groups }: Pick<PageRecord, 'designBackground' | 'groups'>,
  force = false,
) {
  if (designBackground && !force) return designBackground;
  const name = groups?.extraMobileParam?.name;
  return name ? scenes.find((scene) => scene.name === name) : undefined;
}

/**
 * The pages with the product around them, such as a shirt or a frame. They stay as they are when
 * the scenes can't be had.
 */
export async function addDesignBackgrounds(
  pages: readonly PageRecord[],
  productUid: string,
  { force = false, bundledUid }: { force?: boolean; bundledUid?: string } = {},
): Promise<PageRecord[]> {
  const answer = await cachedAnswer(
    `design-backgrounds-${productUid}-${bundledUid}-live`,
    7 * DAY,
    () => fetchDesignBackgroundsRequest(productUid, bundledUid),
  ).catch(() => undefined);
  if (!answer) return [...pages];
  const scenes = answer.scenes ?? [];
  return pages.map((page) => ({
    ...page,
    designBackground: findDesignBackgroundForPage(scenes, page, force),
  }));
}
