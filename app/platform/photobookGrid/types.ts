import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Box } from '../../helpers/Box';

/** Pages are named by their index in the design, photos by the frame in which they are. */
interface GridEvents {
  onPressItem: { index: number };
  /** A page was dropped on another one. */
  onSwapItems: { source: number; destination: number };
  /** A photo was dropped on another one, … */
  onSwapImages: {
    sourcePageIndex: number;
    sourceImageIndex: number;
    destinationPageIndex: number;
    destinationImageIndex: number;
  };
  /** … on another page, … */
  onAddImage: { sourcePageIndex: number; sourceImageIndex: number; destinationPageIndex: number };
  /** … before the page that stands at `pageIndexTo`, … */
  onAddNewPage: { pageIndexFrom: number; pageIndexTo: number; imageIndex: number };
  /** … or beside the pages. */
  onRemoveItem: { pageIndex: number; imageIndex: number };
  /** Other items have come into view, from one to the other; the first has number 0. */
  onRenderBlock: { upper: number; lower: number };
  onScrollStop: { scrollY: number };
}

export type GridEventName = keyof GridEvents;
export type GridEvent<Name extends GridEventName> = GridEvents[Name];

type Handlers = {
  [Name in GridEventName]?: (event: { nativeEvent: GridEvent<Name> }) => void;
};

export interface PageGridHandle {
  /** Counted from the first inner page. */
  scrollToPage(page: number): void;
}

/** What the shell's grid finds out by itself. */
export interface GridMeasures {
  rowHeight: number;
  rowsCount: number;
  itemsPerRow: 1 | 2;
  /** Beside the pages. */
  margin: number;
}

export interface PageGridProps extends Handlers {
  ref?: Ref<PageGridHandle>;
  style?: StyleProp<ViewStyle>;
  initialScrollY?: number;
  /** In pixels of the screen, like the next. */
  paddingBottom?: number;
  /** While something is dragged at the edge: for each frame. */
  dragScrollSpeed?: number;
  interactionEnabled?: boolean;
  allowFrameAddition?: boolean;
  allowFrameRemoval?: boolean;
  measures: GridMeasures;
  testID?: string;
  children?: ReactNode;
}

export interface PhotoBox extends Box {
  /** Shows a photo, and no sample. */
  isFilled: boolean;
}

export interface GridPageProps {
  /** In the design. */
  index: number;
  /** There is room for one more photo. */
  allowFrameAddition: boolean;
  /** The shell's grid finds the photos by itself. */
  photos: readonly PhotoBox[];
  /** Its place among the items. */
  box: Box;
  style?: StyleProp<ViewStyle>;
  nativeID?: string;
  accessibilityLabel?: string;
  testID?: string;
  children?: ReactNode;
}

/** Holds all that belongs to the pages, below the grid's header. */
export interface GridItemsProps {
  style?: StyleProp<ViewStyle>;
  nativeID?: string;
  children?: ReactNode;
}
