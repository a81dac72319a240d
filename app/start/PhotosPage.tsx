import { useEffect } from 'react';
import { NavigationService } from '../navigation/NavigationService';
import { whenStackIsMounted } from '../navigation/whenStackIsMounted';
import { whenStoreIsReady } from '../runtime';
import { goToFlipbookCreator } from '../services/design/opening/photoSelection';
import { getLayflat, getPhotobookPaperFormats } from '../services/paperFormats/getPaperFormat';
import { useDispatch, useStore } from '../state/hooks';
import { paperFormatsSelector } from '../state/paperFormats';
import { TabNavigator } from './TabNavigator';

/**
 * The app, at the choice of photos. "?book=80" begins a photo book of that type; else the query is
 * what the pickers are told, such as "?returnRoute=Editor&singlePhotoSelection=1".
 */
const { book, ...params } = Object.fromEntries(new URLSearchParams(globalThis.location?.search));

export function PhotosPage() {
  const dispatch = useDispatch();
  const { getState } = useStore();

  useEffect(() => {
    async function open() {
      await whenStoreIsReady();
      await Promise.all([whenStackIsMounted(), getPhotobookPaperFormats(), getLayflat()]);
      const format = paperFormatsSelector(getState()).find(
        ({ productTypeId }) => productTypeId === Number(book),
      );
      if (format) dispatch(goToFlipbookCreator(format));
      else NavigationService.navigate('SelectPhotoAlbum', params);
    }
    open();
  }, [dispatch, getState]);

  return <TabNavigator />;
}
