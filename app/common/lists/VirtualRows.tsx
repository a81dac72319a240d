import {
  type ComponentRef,
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  startTransition,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type RefreshControlProps,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useLatest } from '../../helpers/useLatest';

export interface VirtualRow {
  key: string;
  height: number;
}

export interface VirtualRowsHandle {
  /** Brings a row into the middle of the view. */
  scrollToRow(index: number): void;
  scrollToTop(): void;
}

export interface VirtualRowsProps<Row extends VirtualRow> {
  ref?: Ref<VirtualRowsHandle>;
  rows: readonly Row[];
  /** Side by side in their row. Only another function, or another row, draws them anew. */
  renderRow: (row: Row) => ReactNode;
  ListHeaderComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** Rows stand in view, from the first to the last, and are not just flying past. */
  onRowsViewed?: (first: number, last: number) => void;
  /**
   * Less than `endReachedThreshold` visible heights are left below: once for each length of the
   * list, and again, after a pause, when the customer scrolls on and nothing has come.
   */
  onEndReached?: () => void;
  endReachedThreshold?: number;
  refreshControl?: ReactElement<RefreshControlProps>;
  bounces?: boolean;
  showsVerticalScrollIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Rows are ready that far above and below the view, so that a quick finger doesn't outrun them. */
const MARGIN = 500;
/** Milliseconds. */
const RETRY_AFTER = 3000;
const VIEWED_AFTER = 250;

interface RowPlaceProps<Row extends VirtualRow> extends Pick<VirtualRowsProps<Row>, 'renderRow'> {
  row: Row;
  top: number;
}

const RowPlace = memo(({ row, top, renderRow }: RowPlaceProps<VirtualRow>) => (
  <View style={[styles.row, { top, height: row.height }]}>{renderRow(row)}</View>
)) as <Row extends VirtualRow>(props: RowPlaceProps<Row>) => ReactElement;

/**
 * A list that holds only the rows in view, however long it is. The heights of its rows are known, so
 * nothing is measured, and a place in it is found at once.
 */
export function VirtualRows<Row extends VirtualRow>({
  ref,
  rows,
  renderRow,
  ListHeaderComponent,
  ListFooterComponent,
  onRowsViewed,
  onEndReached,
  endReachedThreshold = 2,
  refreshControl,
  bounces,
  showsVerticalScrollIndicator,
  style,
  testID,
}: VirtualRowsProps<Row>) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const view = useRef({ top: 0, height: 0, header: 0 });
  const tops = useMemo(() => {
    const sums = new Float64Array(rows.length + 1);
    for (let index = 0; index < rows.length; index++) {
      sums[index + 1] = sums[index]! + rows[index]!.height;
    }
    return sums;
  }, [rows]);
  const total = tops[rows.length]!;

  /** Asked for before the list was measured. */
  const wanted = useRef<number>(undefined);

  /** The row at that height. */
  const rowAt = useCallback(
    (top: number) => {
      let [low, high] = [0, rows.length];
      while (low < high) {
        const middle = (low + high) >> 1;
        if (tops[middle + 1]! <= top) low = middle + 1;
        else high = middle;
      }
      return low;
    },
    [rows.length, tops],
  );

  const getRange = useCallback(() => {
    const { top, height, header } = view.current;
    return [rowAt(top - header - MARGIN), rowAt(top - header + height + MARGIN) + 1] as const;
  }, [rowAt]);
  const [shown, setShown] = useState<readonly [number, number]>([0, 0]);

  const reported = useRef({ total: -1, at: 0 });
  const latestOnEndReached = useLatest(onEndReached);

  const getViewed = useLatest((): readonly [number, number] => {
    const { top, height, header } = view.current;
    if (height === 0) return [0, -1];
    return [rowAt(top - header), Math.min(rowAt(top - header + height - 1), rows.length - 1)];
  });
  const latestOnViewed = useLatest(onRowsViewed);
  const viewing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const watchViewed = useCallback(() => {
    if (viewing.current || !latestOnViewed.current) return;
    const before = getViewed.current();
    viewing.current = setTimeout(() => {
      viewing.current = undefined;
      const now = getViewed.current();
      const [first, last] = [Math.max(before[0], now[0]), Math.min(before[1], now[1])];
      if (first <= last) latestOnViewed.current?.(first, last);
      if (before[0] !== now[0] || before[1] !== now[1]) watchViewed();
    }, VIEWED_AFTER);
  }, []);
  useEffect(() => () => clearTimeout(viewing.current), []);

  const update = useCallback(() => {
    watchViewed();
    const range = getRange();
    // In small pieces between the frames: the rows are not in view yet.
    startTransition(() => {
      setShown((before) => (before[0] === range[0] && before[1] === range[1] ? before : range));
    });
    const { top, height, header } = view.current;
    const left = header + total - top - height;
    const now = Date.now();
    const isNew = reported.current.total !== total || now - reported.current.at > RETRY_AFTER;
    if (height > 0 && left < endReachedThreshold * height && isNew) {
      reported.current = { total, at: now };
      latestOnEndReached.current?.();
    }
  }, [getRange, total, endReachedThreshold, watchViewed]);

  useEffect(update, [update]);

  const scrollToRow = useCallback(
    (index: number) => {
      const row = Math.min(Math.max(index, 0), rows.length - 1);
      if (row < 0) return;
      const { height, header } = view.current;
      wanted.current = height > 0 ? undefined : index;
      const middle = header + (tops[row]! + tops[row + 1]!) / 2;
      scrollView.current?.scrollTo({ y: Math.max(0, middle - height / 2), animated: false });
    },
    [rows.length, tops],
  );
  useImperativeHandle(
    ref,
    () => ({
      scrollToRow,
      scrollToTop: () => scrollView.current?.scrollTo({ y: 0, animated: false }),
    }),
    [scrollToRow],
  );

  const last = Math.min(shown[1], rows.length);
  const drawn: ReactElement[] = [];
  for (let index = Math.min(shown[0], last); index < last; index++) {
    const row = rows[index]!;
    drawn.push(<RowPlace key={row.key} row={row} top={tops[index]!} renderRow={renderRow} />);
  }

  return (
    <ScrollView
      ref={scrollView}
      style={style}
      testID={testID}
      refreshControl={refreshControl}
      bounces={bounces}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      scrollEventThrottle={1}
      onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const top = nativeEvent.contentOffset.y;
        // Under another screen a browser's list has no height, and tells that it stands at its top.
        if (top === 0 && nativeEvent.layoutMeasurement.height === 0) return;
        view.current.top = top;
        update();
      }}
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.height === 0) return;
        view.current.height = nativeEvent.layout.height;
        if (wanted.current !== undefined) scrollToRow(wanted.current);
        update();
      }}
    >
      {ListHeaderComponent ? (
        <View
          onLayout={({ nativeEvent }) => {
            view.current.header = nativeEvent.layout.height;
            update();
          }}
        >
          {ListHeaderComponent}
        </View>
      ) : null}
      <View style={{ height: total }}>{drawn}</View>
      {ListFooterComponent}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0, flexDirection: 'row' },
});
