import { addToQueue, registerQueue } from '../../design/structure/pages/namedQueue';
import { TEXT_FRAME_DIMENSIONS_QUEUE } from '../../design/structure/pages/textFrameDimensionsQueue';
import { fitTextFrameToContent } from '../../design/structure/pages/textFrames';
import type { PageRecord, Size } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import { replaceAt } from '../../design/structure/record/records';
import { adjustPages } from '../../state/designStructure';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';

interface Report {
  pageNumber: number;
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

function fitTextFrames(reports: Report[], dispatch: AppDispatch, getState: () => RootState) {
  const old = getState().designStructure.pages;
  let pages = old;
  for (const report of reports) {
    const pageNumber = Number(report.pageNumber);
    const textFrameIndex = Number(report.textFrameIndex);
    const page = pages[pageNumber];
    if (!page) continue;
    const fitted = fitTextFrameToContent(
      page,
      textFrameIndex,
      report.layout,
      Number(report.scale),
      report.fitFrameIntoPageConstraints,
      report.forceFrameFixedWidth,
    );
    if (hasNewSize(fitted, page, textFrameIndex)) {
      pages = replaceAt(pages, pageNumber, fitted);
    }
  }
  if (pages !== old) dispatch(adjustPages(pages));
}

registerQueue(TEXT_FRAME_DIMENSIONS_QUEUE, fitTextFrames);

/** Reports how large a text came out. Its frame follows once all texts have settled. */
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
    const report: Report = {
      pageNumber,
      textFrameIndex,
      layout,
      scale,
      fitFrameIntoPageConstraints,
      forceFrameFixedWidth,
    };
    addToQueue(TEXT_FRAME_DIMENSIONS_QUEUE, report, dispatch, getState);
  };
