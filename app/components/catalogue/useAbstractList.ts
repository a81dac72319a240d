import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useMemo } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import {
  type AbstractListOptions,
  fetchAbstractCategoryDesigns,
  NO_CATEGORY,
} from '../../services/catalogue/fetchAbstractCategoryDesigns';
import { abstractListSelector, closeList, openList } from '../../state/abstractCategory';
import { useSelector, useStore } from '../../state/hooks';

interface AbstractListParams extends AbstractListOptions {
  categoryId: number;
}

/** Visible heights below the finger at which the next page is asked for. */
const READY_FOR = 4;

/**
 * The list of the grid that calls it. It stays as it was left while other grids lie above, and goes
 * with its screen, by whatever way that is left.
 */
export function useAbstractList({ categoryId, filters, sortBy }: AbstractListParams) {
  const { dispatch, getState } = useStore();
  // A link may show another category in the same screen.
  const listId = `${useRoute().key} ${categoryId}`;
  const list = useSelector(useMemo(() => abstractListSelector(listId), [listId]));

  const loadMore = useCallback(() => {
    if (categoryId === NO_CATEGORY) return;
    // Once the shop has answered, its filters say what is chosen.
    const isFirst = !getState().abstractCategory.filters;
    dispatch(fetchAbstractCategoryDesigns(categoryId, isFirst ? { filters } : {}));
  }, [dispatch, getState, categoryId, filters]);

  useFocusEffect(
    useCallback(() => {
      dispatch(openList({ listId, categoryId, sortBy }));
      if (getState().abstractCategory.totalFamiliesCount === undefined) loadMore();
    }, [dispatch, getState, listId, categoryId, sortBy, loadMore]),
  );
  useEffect(() => () => void dispatch(closeList(listId)), [dispatch, listId]);

  // Only who scrolls wants more: `onEndReached` asks for a second page while the first one opens.
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { height } = layoutMeasurement;
    const left = contentSize.height - contentOffset.y - height;
    if (contentOffset.y > 0 && left < READY_FOR * height && !list.hasFailed) loadMore();
  };

  return { list, loadMore, onScroll };
}
