import type { DesignPhoto } from '../../../state/designPhotos';
import * as designPhotos from '../../../state/designPhotos';
import type { PageAnswer } from '../../../state/paginatable';
import type { AppThunk } from '../../../state/types';
import { designPhotosGet } from '../../upload/designPhotosGet';

interface PageActions<T> {
  setIsFetching(isFetching: boolean): { type: string };
  setData(answer: PageAnswer<T>): { type: string };
  setItemsCurrentPage(page: number): { type: string };
}

/**
 * Loads one page of a paged list. Resolves with the answer, or with null when there was none: then
 * the list stays as it was. An answer that comes when `isWanted` no longer holds is not stored.
 */
export const getPage =
  <T>(
    pageSize: number,
    pageIndex: number,
    fetchPage: (limit: number, offset: number) => Promise<PageAnswer<T>>,
    { setIsFetching, setData, setItemsCurrentPage }: PageActions<T>,
    isWanted = () => true,
  ): AppThunk<Promise<PageAnswer<T> | null>> =>
  async (dispatch) => {
    dispatch(setIsFetching(true));
    const answer = (await fetchPage(pageSize, pageSize * pageIndex).catch(() => null)) ?? null;
    if (!isWanted()) return answer;
    if (answer) {
      dispatch(setData(answer));
      dispatch(setItemsCurrentPage(pageIndex));
    }
    dispatch(setIsFetching(false));
    return answer;
  };

const PHOTOS_ON_PAGE = 200;

/** The design whose photos the list holds. */
let listedDesignId: number | string | undefined;

/** Loads photos of a design from the shop's gallery. Page 0 starts the list anew. */
export const fetchDesignPhotos =
  (designId: number | string, page: number): AppThunk<Promise<PageAnswer<DesignPhoto> | null>> =>
  (dispatch) => {
    listedDesignId = designId;
    if (page === 0) dispatch(designPhotos.actions.reset());
    const isWanted = () => listedDesignId === designId;
    return dispatch(
      getPage(PHOTOS_ON_PAGE, page, designPhotosGet(designId), designPhotos.actions, isWanted),
    );
  };
