import { inchesToCm } from '../../localisation/UnitType';
import { BABY_ORIENTATIONS } from '../structure/record/BABY_ORIENTATIONS';
import type {
  DesignImage,
  LayoutFrame,
  PageRecord,
  PhotoPosition,
  TextFrameSettings,
} from '../structure/record/DesignStructure';
import { mm2px } from '../structure/record/mm2px';
import { replaceAt } from '../structure/record/records';
import { BABY_IMAGE, type BabyData, type BabySide, isLengthInInches } from './BabyData';
import { buildBabyData } from './buildBabyData';
import { parseNumber } from './readBabyTexts';
import { birthPosterFieldText } from './writeBabyTexts';

// A page on which nothing changes stays the same record.

type Fields = NonNullable<TextFrameSettings['birthPosterTextFields']>;

/** A template's text. What stood beside an empty field goes with it. */
function fillTemplate(template: string, fields: Fields) {
  const filled = fields.reduce(
    (line, { key, value }) => line.replace(`{{ ${key} }}`, () => String(value ?? '')),
    template,
  );
  const isWhole = fields.every(({ value }) => value !== '');
  return isWhole ? filled : filled.replace(/^ *[·|] *| *[·|] *$/gm, '');
}

/** Gives the page's texts other fields. */
export function changeFields(
  page: PageRecord,
  change: (key: string, value: unknown) => unknown,
): PageRecord {
  let frameTextMap = page.frameTextMap;
  for (const [index, text] of page.frameTextMap.entries()) {
    const { birthPosterTextFormat: template, birthPosterTextFields: fields } = text ?? {};
    if (!template || !fields?.length) continue;
    const written = fields.map(({ key, value }) => ({ key, value: change(key, value) }));
    const content = fillTemplate(String(template), written);
    const isSame =
      content === text.content && written.every(({ value }, at) => value === fields[at]!.value);
    if (isSame) continue;
    frameTextMap = replaceAt(frameTextMap, index, {
      ...text,
      content,
      birthPosterTextFields: written,
    });
  }
  return frameTextMap === page.frameTextMap ? page : { ...page, frameTextMap };
}

/**
 * Puts the babies' data into the page's texts. What is not known leaves a text as it was, and so does
 * what the page says already: in another country it would be written in another way.
 */
export function writeBabiesOnPage(
  page: PageRecord,
  babies: readonly BabyData[],
  is24h: boolean,
  onPage: readonly BabyData[] = buildBabyData(babies.length, { pages: [page] }),
): PageRecord {
  return changeFields(page, (key, value) => {
    const text = birthPosterFieldText(babies, key, is24h);
    const isSaid = !key.startsWith('time_') && text === birthPosterFieldText(onPage, key, is24h);
    return isSaid ? value : (text ?? value);
  });
}

interface BabyOnPage {
  image: DesignImage;
  /** Of the drawing in its frame. */
  position: PhotoPosition;
  frame: LayoutFrame;
}

/** Changes the drawing of one baby, with its frame and its place in it. */
function changeBaby(
  page: PageRecord,
  index: number,
  change: (baby: BabyOnPage) => Partial<BabyOnPage> | undefined,
): PageRecord {
  const name = `${BABY_IMAGE}${index + 1}`;
  const imageIdx = page.images.findIndex((image) => image?.name === name);
  const frameIdx = page.layout?.frames.findIndex((frame) => frame.name === name) ?? -1;
  const placementIdx = page.frameImageMap.findIndex((each) => each?.imageIdx === imageIdx);
  const placement = page.frameImageMap[placementIdx];
  if (imageIdx < 0 || frameIdx < 0 || !placement?.position) return page;
  const { image, position, frame } =
    change({
      image: page.images[imageIdx]!,
      position: placement.position,
      frame: page.layout!.frames[frameIdx]!,
    }) ?? {};
  return {
    ...page,
    ...(image && { images: replaceAt(page.images, imageIdx, image) }),
    ...(position && {
      frameImageMap: replaceAt(page.frameImageMap, placementIdx, { ...placement, position }),
    }),
    ...(frame && {
      layout: { ...page.layout!, frames: replaceAt(page.layout!.frames, frameIdx, frame) },
    }),
  };
}

/** About its own middle. */
function resize(frame: LayoutFrame, width: number, height: number): LayoutFrame {
  return {
    ...frame,
    width,
    height,
    left: frame.left + (frame.width - width) / 2,
    top: frame.top + (frame.height - height) / 2,
  };
}

/** Draws each baby as long as it is. A length that can't be read leaves its drawing alone. */
export const scaleBabiesOnPage = (page: PageRecord, babies: readonly BabyData[]): PageRecord =>
  babies.reduce((scaled, baby, index) => {
    const { heightInCMs, heightInInches } = baby;
    const isImperial = isLengthInInches(baby);
    const typed = parseNumber(isImperial ? heightInInches : heightInCMs);
    if (!typed) return scaled;
    const height = mm2px(10 * (isImperial ? inchesToCm(typed) : typed));
    return changeBaby(scaled, index, ({ image, position, frame }) => {
      const ratio = height / position.height;
      if (!(ratio > 0 && Number.isFinite(ratio))) return undefined;
      return {
        image: {
          ...image,
          birthPosterData: {
            ...image.birthPosterData,
            unit: isImperial ? 'i' : 'm',
            length: isImperial ? `${heightInInches} inch` : `${heightInCMs} cm`,
          },
        },
        position: { ...position, height, width: position.width * ratio },
        frame: resize(frame, frame.width * ratio, height),
      };
    });
  }, page);

export interface IllustrationPicture {
  /** Its address, its id and its kind. */
  v: string;
  cpi: number | string;
  spt?: number;
  /** Pixels. */
  spw: number;
  sph: number;
}

/** A drawing of a baby, for posters of both orientations, looking to each side. */
export interface BirthPosterIllustration {
  key: string;
  thumbnailUrl?: string;
  imageHorLeft?: IllustrationPicture;
  imageHorRight?: IllustrationPicture;
  imageVerLeft?: IllustrationPicture;
  imageVerRight?: IllustrationPicture;
}

export function pickIllustrationImage(
  illustration: BirthPosterIllustration,
  side: BabySide | undefined,
  orientation: unknown,
) {
  const isLeft = side === 'left';
  if (!isLeft && side !== 'right') return undefined;
  switch (Number(orientation)) {
    case BABY_ORIENTATIONS.HORIZONTAL:
      return isLeft ? illustration.imageHorLeft : illustration.imageHorRight;
    case BABY_ORIENTATIONS.VERTICAL:
      return isLeft ? illustration.imageVerLeft : illustration.imageVerRight;
    default:
      return undefined;
  }
}

/** The place of the baby whose drawing has this name. */
export function babyIndexFromImageName(name: string | null | undefined) {
  const number = name?.startsWith(BABY_IMAGE) ? Number(name.slice(BABY_IMAGE.length)) : 0;
  return number > 0 ? number - 1 : undefined;
}

/** Draws the babies in another way, each looking to its side, as long as they were. */
export function drawBabiesOnPage(
  page: PageRecord,
  illustration: BirthPosterIllustration,
  sides: readonly BabySide[],
): PageRecord {
  const images = page.images.map((image): DesignImage => {
    const side = sides[babyIndexFromImageName(image?.name) ?? -1];
    const data = image?.birthPosterData;
    const picture = data && pickIllustrationImage(illustration, side, data.orientation);
    if (!picture) return image;
    return {
      ...image,
      uri: picture.v,
      previewUrl: picture.v,
      // What a saved design is shown by when it is opened again.
      spu: picture.v,
      pid: picture.cpi,
      width: picture.spw,
      height: picture.sph,
      isSample: false,
      birthPosterData: {
        ...data,
        sketchKey: illustration.key,
        imageFacingRight: side === 'right',
      },
    };
  });
  const first = pickIllustrationImage(
    illustration,
    sides[0],
    page.images[0]?.birthPosterData?.orientation,
  );
  const drawn = { ...page, images };
  if (!first) return drawn;
  const aspect = first.spw / first.sph;
  return sides.reduce<PageRecord>(
    (next, _side, index) =>
      changeBaby(next, index, ({ position, frame }) => {
        const width = position.height * aspect;
        return {
          position: { ...position, width },
          frame: resize(frame, width, frame.height),
        };
      }),
    drawn,
  );
}
