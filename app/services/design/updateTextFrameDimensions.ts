import { fitTextFrameToContent } from '../../design/structure/pages/textFrames';
import type { PageRecord, Size } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import { replaceAt } from '../../design/structure/record/records';
import { adjustPages } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { rememberPage } from './findAgain';

interface Report {
  findPage: ReturnType<typeof rememberPage>;
  textFrameIndex: number;
  /** What the text measures on the screen, in pixels. */
  layout: Size;
  /** Pixels per millimetre. */
  scale: number;
  fitFrameIntoPageConstraints: boolean;
  forceFrameFixedWidth: boolean;
}

/** Millimetres by which measurements differ without a reason. */
const NOISE = 0.25;
const SETTLING_TIME = 500;

function hasNewSize(page: PageRecord, old: PageRecord, textFrameIndex: number) {
  const frame = getTextFrames(page)[textFrameIndex];
  const oldFrame = getTextFrames(old)[textFrameIndex];
  return (
    !!frame &&
    !!oldFrame &&
    (Math.abs(frame.width - oldFrame.width) >= NOISE ||
      Math.abs(frame.height - oldFrame.height) >= NOISE)
  );
}

let reports: Report[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

/** Frames take the size that their texts were measured with, where these are still in the design. */
export const fitMeasuredTexts = (): AppThunk => (dispatch, getState) => {
  clearTimeout(timer);
  const measured = reports;
  reports = [];
  const design = getState().designStructure;
  let { pages } = design;
  for (const report of measured) {
    const pageIndex = report.findPage(design);
    const page = pages[pageIndex];
    if (!page) continue;
    const { textFrameIndex, layout, scale } = report;
    const { fitFrameIntoPageConstraints, forceFrameFixedWidth } = report;
    const fitted = fitTextFrameToContent(
      page,
      textFrameIndex,
      layout,
      scale,
      fitFrameIntoPageConstraints,
      forceFrameFixedWidth,
    );
    if (hasNewSize(fitted, page, textFrameIndex)) pages = replaceAt(pages, pageIndex, fitted);
  }
  if (pages !== design.pages) dispatch(adjustPages(pages));
};

/**
 * Reports how large a text came out. Its frame follows once all texts have settled, or as soon as the
 * design is left.
 */
export const updateTextFrameDimensions =
  (
    pageNumber: number,
    textFrameIndex: number,
    layout: Size,
    scale: number,
    fitFrameIntoPageConstraints = false,
    forceFrameFixedWidth = false,
  ): AppThunk =>
  (dispatch, getState) => {
    reports.push({
      findPage: rememberPage(getState().designStructure, pageNumber),
      textFrameIndex,
      layout,
      scale,
      fitFrameIntoPageConstraints,
      forceFrameFixedWidth,
    });
    clearTimeout(timer);
    timer = setTimeout(() => dispatch(fitMeasuredTexts()), SETTLING_TIME);
  };
