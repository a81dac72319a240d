import { loadClipArtCategory } from '../../services/design/loadClipArtCategory';
import { categorySelector, isLoadingClipArtsSelector } from '../../state/clipArts';
import { useDispatch, useSelector } from '../../state/hooks';
import { useLoad } from '../useLoad';

/** All categories of clip-arts, for the design that is edited. The editor has mostly loaded them. */
export function useClipArtCatalogue() {
  const dispatch = useDispatch();
  const productCategoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  const root = useSelector(categorySelector());
  const isLoading = useSelector(isLoadingClipArtsSelector);
  const { answer: hasAsked, retry } = useLoad(async () => {
    await dispatch(loadClipArtCategory(undefined, productCategoryId));
    return true;
  });
  return { root, retry, isLoading: !root && (isLoading || !hasAsked) };
}
