import { type ComponentRef, useEffect, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { isMotionReduced } from '../../platform/isMotionReduced';
import type { OrderItemRecord } from '../../services/orders/orderRecords';

/** The rows have their last height by then. */
const SETTLING_TIME = 100;

/** Scrolls to a product once, when all pictures are there, unless the customer scrolled before. */
export function useScrollToItem(items: OrderItemRecord[] = [], orderItemId?: number | string) {
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  const place = useRef({
    section: 0,
    list: 0,
    rows: [] as number[],
    loaded: new Set<number>(),
    isDone: false,
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const wanted = items.findIndex((item) => String(item.orderItemId) === String(orderItemId));
  const withPicture = items.filter(({ previewEditorMedium }) => previewEditorMedium?.[0]).length;
  return {
    page,
    onScroll() {
      place.current.isDone = true;
    },
    /** Where the products' section lies in the page, their list in it, and a row in the list. */
    onSectionLayout({ nativeEvent }: LayoutChangeEvent) {
      place.current.section = nativeEvent.layout.y;
    },
    onListLayout({ nativeEvent }: LayoutChangeEvent) {
      place.current.list = nativeEvent.layout.y;
    },
    onItemLayout(index: number, { nativeEvent }: LayoutChangeEvent) {
      place.current.rows[index] = nativeEvent.layout.y;
    },
    onImageLoaded(index: number) {
      const { loaded } = place.current;
      loaded.add(index);
      if (wanted < 0 || loaded.size < withPicture) return;
      timer.current = setTimeout(() => {
        const { section, list, rows, isDone } = place.current;
        const y = section + list + (rows[wanted] ?? 0);
        if (!isDone) page.current?.scrollTo({ y, animated: !isMotionReduced() });
        place.current.isDone = true;
      }, SETTLING_TIME);
    },
  };
}
