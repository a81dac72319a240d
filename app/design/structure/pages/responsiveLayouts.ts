/*
 * Finds which of the three one-photo types a layout has, if it has one of them.
 */
import type { PageLayout } from '../record/DesignStructure';
import { LayoutType, type ResponsiveLayoutType } from '../record/LayoutType';

type Layout = Pick<PageLayout, 'name' | 'responsiveLayoutType'> | null | undefined;

const TYPES: ResponsiveLayoutType[] = [LayoutType.NORMAL, LayoutType.FIT, LayoutType.FULL];

/**
 * A stored type wins; otherwise the name, in lower case, must equal one of `TYPES`, or the result
 * is null.
 */
export const getResponsiveLayoutType = (layout: Layout): ResponsiveLayoutType | null =>
  layout?.responsiveLayoutType ||
  (TYPES.find((type) => type === layout?.name?.toLowerCase()) ?? null);

/** Whether the layout's one frame takes its shape from the photo. */
export const isResponsiveLayout = (layout: Layout) => getResponsiveLayoutType(layout) !== null;
