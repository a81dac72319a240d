import { productTypeFromContentName } from '../../products/contentProductNames';
import { dispatch, getState } from '../../runtime';
import {
  flattenRowItems,
  getContentfulCreateRowWithProductType,
} from '../../state/contentfulCreate';
import type { RootState } from '../../state/types';
import { refreshContentfulCreate } from '../catalogue/contentfulCreate';

type Contents = Pick<RootState, 'contentfulCreate'>;

/** The Create tab's first tile for the kind of product that a content product name stands for. */
export function getContentfulRow(name: string | undefined, { contentfulCreate }: Contents) {
  const type = name && productTypeFromContentName(name);
  return type ? getContentfulCreateRowWithProductType(type, contentfulCreate) : undefined;
}

export const getReferenceAppLanding = (name: string | undefined, state: Contents) =>
  getContentfulRow(name, state)?.referenceAppLanding;

export const createTabItems = () => flattenRowItems(getState().contentfulCreate.rows);

/** The last tile whose landing bears the name. */
export const itemWithLanding = (name: string) =>
  name
    ? createTabItems().findLast(({ referenceAppLanding }) => referenceAppLanding?.name === name)
    : undefined;

/** Whoever starts the app for the first time, by a link, has only the few tiles that come with it. */
export async function whenTilesAreKnown() {
  if (!getState().contentfulCreate.updatedAt) await dispatch(refreshContentfulCreate());
}
