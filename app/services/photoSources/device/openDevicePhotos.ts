import { Platform } from 'react-native';
import { actionGrantAccess, actionSetAlbums } from '../../../state/photoAlbums';
import type { AppThunk } from '../../../state/types';
import { fetchDeviceAlbums } from './fetchDeviceAlbums';

/** On an iPhone a first, quick answer comes before the whole one. */
const loadDeviceAlbums = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const load = async (batchCount?: number) =>
    dispatch(
      actionSetAlbums(
        await fetchDeviceAlbums(batchCount ? { batchCount, newestFirst: true } : undefined),
      ),
    );
  if (Platform.OS !== 'ios') await load();
  else {
    if (getState().photoAlbums.albums.length === 0) await load(1);
    await load(-1);
  }
};

/** Asks for the phone's photos with `request`, and reads their albums. */
export const openDevicePhotos =
  (request: () => Promise<boolean>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isGranted = await request();
    dispatch(actionGrantAccess(isGranted));
    if (isGranted) await dispatch(loadDeviceAlbums());
  };
