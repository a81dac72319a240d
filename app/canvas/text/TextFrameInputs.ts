import type { LayoutFrame, TextFrameSettings } from '../../design/structure/record/DesignStructure';

/** What a text of a page is drawn from. */
export interface TextFrameInputs {
  /** Among the page's text frames. */
  frameIndex: number;
  frameData: LayoutFrame;
  frameContentData?: TextFrameSettings | null;
  /** Pixels per millimetre. */
  scale: number;
  backgroundColor?: string;
  /** What the text measures, in pixels. */
  onLayout?: (frameIndex: number, size: { width: number; height: number }, scale: number) => void;
}
