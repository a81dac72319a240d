/*
 * Shows the photo book that `useBook` loads from the route's parameters, and leads from a tapped
 * cover or page into the editor. A failed load gives a retry view, a load under way the loading
 * screen, and only a book with pages the book itself. Both ways into the editor meet in
 * `openEditor`, which fills the store before it navigates.
 */
import { useCallback, useEffect, useMemo } from 'react';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { PhotobookNative } from '../../components/PhotobookNative/PhotobookNative';
import { useScreenFrame } from '../../components/useScreenFrame';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { setEditedDesignType } from '../../state/editor';
import { setIsEditorOpened } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';
import * as photobookEditor from '../../state/photobookEditor';
import { PhotobookEditorMode, PhotobookEditorPageMode } from '../../state/photobookEditor';
import { AddToBasketButton } from './components/AddToBasketButton';
import { ExitButton } from './components/ExitButton';
import { PhotobookCoverHeader } from './components/PhotobookCoverHeader';
import { useBook } from './useBook';

/** The whole book, before it goes to the basket. */
export default function ViewPhotobook({
  navigation,
  route,
}: ScreenProps<'ViewPhotobook' | 'ReviewPhotobook'>) {
  const { params } = route;
  // The route may come without parameters; the book then counts as editable, not as a preview.
  const { editedDesignType, preview = false } = params ?? {};
  const dispatch = useDispatch();
  const { hasPages, hasFailed, retry } = useBook(params);

  const { shouldBeginCheckout } = params ?? {};
  useScreenFrame({
    title: tr('view_book.title'),
    // What did not open, and what is only looked at, is left without more ado.
    ...(hasPages &&
      !preview && {
        left: <ExitButton shouldBeginCheckout={shouldBeginCheckout} />,
        right: (
          <AddToBasketButton
            shouldBeginCheckout={shouldBeginCheckout}
            editedDesignType={editedDesignType}
          />
        ),
      }),
    tabBar: 'hidden',
  });
  // Runs on mount and again when the design type changes; without a type, the one in the store
  // stays as it is.
  useEffect(() => {
    dispatch(setIsEditorOpened());
    if (editedDesignType) dispatch(setEditedDesignType(editedDesignType));
  }, [dispatch, editedDesignType]);

  const openEditor = useCallback(
    (pageIndex: number, pageMode: PhotobookEditorPageMode) => {
      // The page is put in the store before the push, because the route carries only `pageMode`:
      // without this, the editor could open on the page chosen before.
      dispatch(photobookEditor.setData({ pageMode, mode: PhotobookEditorMode.DEFAULT, pageIndex }));
      navigation.push('PhotobookEditor', { pageMode });
    },
    [dispatch, navigation],
  );
  // Memoised so that renders share one debounced function; a new one on each render would know
  // nothing of the tap before.
  const openPage = useMemo(
    () =>
      debounceTwoSeconds((pageIndex: number) =>
        openEditor(pageIndex, PhotobookEditorPageMode.INNER),
      ),
    [openEditor],
  );
  // The cover is opened as page 0 in the mode `COVER`, whereas a tapped page brings its own index
  // and the mode `INNER`.
  const editCoverPage = () => {
    if (!preview) openEditor(0, PhotobookEditorPageMode.COVER);
  };

  // Asked before `hasPages`: a failed load without pages would otherwise stay on the loading
  // screen, with no way to retry.
  if (hasFailed) {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={retry}>
        <EmptyListView
          infoText={tr('errorBoundary.main_text')}
          buttonText={tr('common.try_again')}
          onButtonPress={retry}
          testID="view_book.failed"
        />
      </OfflineBannerContainer>
    );
  }
  if (!hasPages) return <LoadingScreen />;
  return (
    <PhotobookNative
      header={<PhotobookCoverHeader editCoverPage={editCoverPage} preview={preview} />}
      onPressItem={openPage}
    />
  );
}
