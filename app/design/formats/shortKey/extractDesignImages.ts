import type { DesignImage, PhotoPosition } from '../../structure/record/DesignStructure';
import { LayoutType, type ResponsiveLayoutType } from '../../structure/record/LayoutType';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../../structure/record/storageTypes';
import { listImages } from '../listImages';
import { positionFromMedia } from '../positionFromMedia';
import { isBackgroundOrForegroundElement } from './elementKinds';
import { parseElementImage } from './readElement';
import {
  isSet,
  listElements,
  type ShortKeyElement,
  type ShortKeyPage,
  type ShortKeyPages,
} from './ShortKeyPage';
import { unwrapFormattedText } from './textMarkup';

export interface ExtractOptions {
  /** Samples become images too. */
  supportSampleImages?: boolean;
  /** Frames without a picture id become images too. */
  supportImageWithoutId?: boolean;
  /** Photos that have a page for themselves remember how they stand on it. */
  supportAdditionalData?: boolean;
}

const LAYOUT_TYPES: Record<string, ResponsiveLayoutType> = {
  Fit: LayoutType.FIT,
  'inner-custom-layout-fit': LayoutType.FIT,
  Full: LayoutType.FULL,
  'inner-custom-layout-full': LayoutType.FULL,
  Normal: LayoutType.NORMAL,
  'inner-custom-layout-normal': LayoutType.NORMAL,
};

/** The kind of one-photo page; null for all others. */
export const getLayoutTypeByName = ({ layoutName }: Pick<ShortKeyPage, 'layoutName'>) =>
  LAYOUT_TYPES[layoutName ?? ''] ?? null;

/** Drawn behind captions by older versions of the app; it is no photo. */
export const isCaptionBackground = ({ n }: ShortKeyElement) => !!n?.includes('_caption_background');

/** Whether the element says where its picture lies in the frame. */
export const hasPictureBox = ({ px, py, pw, ph, pr }: ShortKeyElement) =>
  !!Number(pw) &&
  !!Number(ph) &&
  ![px ?? undefined, py ?? undefined, pr ?? 0].some((value) => Number.isNaN(Number(value)));

interface PageImageInfo {
  layoutType: LayoutType | null;
  customLocation?: string;
  caption?: string;
  crop?: PhotoPosition;
}

/** What a page tells about its only photo. */
export function getPageImageInfo(page: ShortKeyPage): PageImageInfo {
  const layoutType = getLayoutTypeByName(page);
  if (!layoutType) return { layoutType };
  const elements = listElements(page);
  const textAt = (alignment: string) =>
    elements.find(({ t, ha }) => t === 'text' && ha === alignment);
  const location = textAt('right');
  const caption = textAt('center');
  const image = elements.find(({ t }) => t === 'image');
  return {
    layoutType,
    ...(location && { customLocation: unwrapFormattedText(location.v) }),
    ...(caption && { caption: unwrapFormattedText(caption.v) }),
    ...(image && hasPictureBox(image) && { crop: positionFromMedia(image) }),
  };
}

/** The photos of all pages, each once. `storageTypes` names where those of a source are kept. */
export function extractDesignImages(
  pages: ShortKeyPages,
  options: ExtractOptions = {},
  storageTypes?: Record<string, string> | null,
): DesignImage[] {
  const {
    supportSampleImages = true,
    supportImageWithoutId = false,
    supportAdditionalData = false,
  } = options;

  const isPhoto = (element: ShortKeyElement) =>
    element.t === 'image' &&
    !isCaptionBackground(element) &&
    !isBackgroundOrForegroundElement(element) &&
    (supportSampleImages || !isSet(element.is));
  const storageTypeOf = ({ iu, psi }: ShortKeyElement) =>
    (!isSet(iu) && psi && storageTypes?.[psi]) || STORAGE_TYPE_BRIGHTMOOR_GALLERY;

  return listImages(
    Object.values(pages).flatMap((page) => {
      const info = supportAdditionalData ? getPageImageInfo(page) : undefined;
      return listElements(page)
        .filter(isPhoto)
        .flatMap((element) => {
          const storageType = storageTypeOf(element);
          const image = parseElementImage(element, supportImageWithoutId, true, storageType);
          if (!image) return [];
          // What is written below a photo may have stayed behind when the photo went elsewhere.
          const caption = image.caption ?? info?.caption;
          return [[image.pid, { ...image, ...info, caption }] as const];
        });
    }),
  );
}
