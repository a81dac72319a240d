import { useCallback, useEffect, useRef, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { useLatest } from '../../helpers/useLatest';
import type { ViewPhotobookParams } from '../../navigation/RouteParams';
import { appState } from '../../platform/appState';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { replaceOvertakenDraft } from '../../services/design/loading/replaceOvertakenDraft';
import { isLatestBookOpened, startLatestBookAgain } from '../../services/photobook/startBook';
import { useDispatch, useSelector, useStore } from '../../state/hooks';

/**
 * The book that the screen shows: one that the shop keeps, one that is still being made, or the one
 * that is open already. After a failure `retry` begins again; what takes too long counts as one until the
 * book comes after all.
 */
export function useBook(params: ViewPhotobookParams = {}) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const hasPages = useSelector(({ designStructure }) => designStructure.pages.length > 0);
  const [hasFailed, setHasFailed] = useState(false);
  const latest = useRef(0);
  const [round, setRound] = useState(0);
  const isLate = useIsLate(hasPages || hasFailed ? null : String(round));
  const asked = useLatest(params);

  const load = useCallback(
    async (isRetry: boolean) => {
      const own = ++latest.current;
      setRound(own);
      setHasFailed(false);
      const { customerDesignId, isLoaded, reorder = false, ...rest } = asked.current;
      const open = getState().designStructure;
      let isOpened = true;
      const isOpen = open.pages.length > 0 && open.customerDesignId === customerDesignId;
      if (customerDesignId && !(isLoaded && isOpen)) {
        const { newestTimestamp, isPersonalized, productTypeId, quantity } = rest;
        const { applyCaptionLayoutIssueFixes } = rest;
        isOpened = await dispatch(
          loadCustomerDesign({
            customerDesignId,
            reorder,
            newestTimestamp,
            isPersonalized,
            productTypeId: productTypeId ?? undefined,
            quantity: quantity ?? undefined,
            applyCaptionLayoutIssueFixes,
          }),
        ).then(
          () => true,
          () => false,
        );
      } else if (open.pages.length > 0 || open.draftId) {
        // A draft's pages may be hidden while its photos get new addresses.
        dispatch(replaceOvertakenDraft()).catch(() => {});
      } else {
        if (isRetry) dispatch(startLatestBookAgain()).catch(() => {});
        isOpened = await isLatestBookOpened();
      }
      if (own === latest.current) setHasFailed(!isOpened);
    },
    [dispatch, getState],
  );
  useEffect(() => {
    load(false);
    return () => {
      latest.current += 1;
    };
  }, [load]);

  // It may have been changed on another phone meanwhile.
  useEffect(
    () =>
      appState.onReturn(() => {
        dispatch(replaceOvertakenDraft(true)).catch(() => {});
      }),
    [dispatch],
  );

  return { hasPages, hasFailed: (hasFailed || isLate) && !hasPages, retry: () => load(true) };
}
