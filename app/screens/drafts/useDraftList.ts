import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { DesignListType } from '../../products/DesignListType';
import { fetchDesignList, refreshDrafts } from '../../services/designLists/fetchDesignList';
import { dropDeletedDrafts } from '../../services/drafts/dropDeletedDrafts';
import { DraftStatusFilter, filteredDraftItemsSelector } from '../../state/draftItems';
import { useSelector, useStore } from '../../state/hooks';
import { isLibrarySyncingSelector, libraryHasNextSelector, stopSync } from '../../state/library';
import type { RootState } from '../../state/types';
import { useSelectorInView } from './components/useSelectorInView';

const status = DesignListType.DRAFTS;
const itemsSelector = filteredDraftItemsSelector([], DraftStatusFilter.Draft);
const isFetchingSelector = isLibrarySyncingSelector(status);
const hasNextSelector = libraryHasNextSelector(status);
/** The shop has said what it has, at least the newest of it. */
const isKnownSelector = ({ library: { [status]: list } }: RootState) =>
  list.pagination.offset > 0 || !list.pagination.hasNext;

/** The customer's drafts: brought up to date whenever they come into view, and loaded page by page. */
export function useDraftList() {
  const { dispatch, getState } = useStore();
  const items = useSelectorInView(itemsSelector);
  const isFetching = useSelector(isFetchingSelector);
  const hasNext = useSelector(hasNextSelector);
  const isKnown = useSelector(isKnownSelector);
  const [hasFailed, setHasFailed] = useState(false);
  const [isPulled, setIsPulled] = useState(false);
  /** The end of the list came into view while it was busy. */
  const isMoreWanted = useRef(false);

  const refresh = useCallback(
    async (isWhole = false) => {
      if (isFetchingSelector(getState())) return;
      setHasFailed(false);
      const hasLoaded = await dispatch(refreshDrafts(isWhole));
      setHasFailed(!hasLoaded);
      if (hasLoaded) dispatch(dropDeletedDrafts()).catch(() => {});
    },
    [dispatch, getState],
  );
  const [round, setRound] = useState(0);
  /** What was asked before the connection was lost may stay without an answer for ever. */
  const restart = useCallback(() => {
    setRound((before) => before + 1);
    dispatch(stopSync(status));
    refresh();
  }, [dispatch, refresh]);
  const loadMore = useCallback(() => {
    // Else a list that ends with what is on this phone would ask a shop that refuses for ever.
    if (!isKnownSelector(getState())) return;
    isMoreWanted.current = isFetchingSelector(getState());
    if (isMoreWanted.current || !hasNextSelector(getState())) return;
    setHasFailed(false);
    dispatch(fetchDesignList(false, true, { status }, (hasLoaded) => setHasFailed(!hasLoaded)));
  }, [dispatch, getState]);

  useFocusEffect(
    useCallback(() => {
      refresh();
    }, [refresh]),
  );
  // Of a page that holds only what lies in the basket, nothing is shown.
  const isEmpty = items.length === 0 && hasNext;
  useEffect(() => {
    if (isFetching || hasFailed) return;
    if (!isKnown) refresh();
    else if (isEmpty || isMoreWanted.current) loadMore();
  }, [isFetching, hasFailed, isKnown, isEmpty, refresh, loadMore]);

  async function pull() {
    setIsPulled(true);
    await refresh(true);
    setIsPulled(false);
  }

  return {
    items,
    /** Nothing can be said yet of what there is. */
    isLoading: !hasFailed && (!isKnown || isEmpty),
    isFetching: isFetching && hasNext,
    hasFailed,
    loadMore,
    retry: () => (isKnown ? loadMore() : refresh()),
    restart,
    round,
    isPulled,
    pull,
  };
}
