import { useCallback, useEffect, useRef, useState } from 'react';
import type { PageLayout } from '../../design/structure/record/DesignStructure';
import { delay } from '../../helpers/delay';
import { useLatest } from '../../helpers/useLatest';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { applyLayoutToAllExistingPagesAction } from '../../services/photobook/applyLayoutToAllPages';
import { useDispatch } from '../../state/hooks';
import * as photobookEditor from '../../state/photobookEditor';

/** Milliseconds. Two taps on a page mean one editor. */
const BETWEEN_EDITORS = 2000;
/** The screen has come back before all pages change. */
const BEFORE_CHANGE = 1000;

/** The way from the book to the editor of a page, which may give its layout to all of them. */
export function usePageEditor(
  navigation: ScreenProps<'ViewPhotobook' | 'ReviewPhotobook'>['navigation'],
  onAllLaidOut: () => void,
) {
  const dispatch = useDispatch();
  const [isChanging, setIsChanging] = useState(false);
  const latestOnAllLaidOut = useLatest(onAllLaidOut);

  const onApplyToAllPages = useCallback(
    async (layout: unknown) => {
      setIsChanging(true);
      navigation.goBack();
      await delay(BEFORE_CHANGE);
      setIsChanging(false);
      // The customer may have gone on to another design.
      if (!navigation.isFocused()) return;
      const isDone = dispatch(applyLayoutToAllExistingPagesAction(layout as PageLayout));
      if (isDone) latestOnAllLaidOut.current();
    },
    [dispatch, navigation],
  );

  const openEditor = useCallback(
    (pageIndex: number, isFix = false) => {
      const start = photobookEditor.startAt(pageIndex);
      dispatch(photobookEditor.setData({ ...start, ...(isFix && { showPostponedIssues: true }) }));
      const mayLayOutAll = pageIndex > 0 && !isFix;
      navigation.push('PhotobookEditor', {
        pageMode: start.pageMode,
        ...(mayLayOutAll && { onApplyToAllPages }),
      });
    },
    [dispatch, navigation, onApplyToAllPages],
  );

  const openedAt = useRef(Number.NEGATIVE_INFINITY);
  // Whoever is back from a page may want the next one at once.
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        openedAt.current = Number.NEGATIVE_INFINITY;
      }),
    [navigation],
  );
  function openPage(pageIndex: number) {
    const now = performance.now();
    if (now - openedAt.current < BETWEEN_EDITORS) return;
    openedAt.current = now;
    openEditor(pageIndex);
  }

  return { isChanging, openEditor, openPage };
}
