import { connectivity } from '../connectivity';
import { keyStore } from '../keyStore';
import { onShellEvent, shellModule } from '../shellModule';
import { createUploader } from './createUploader';
import { sendFromPhone } from './sendFromPhone';
import type { Uploader } from './types';

export type * from './types';

const MODULE = 'VeltraUploadManager';

const shell = shellModule<Omit<Uploader, 'onStatus' | 'onAnalytics'>>(MODULE);

/** The shell's uploader goes on while the app is closed. */
export const uploader: Uploader = shell
  ? {
      // It has one customer at a time: a logout empties it.
      configure: ({ customerId: _, guestId: __, renewLogin: ___, ...config }) =>
        shell.configure(config),
      uploadMultiFiles: async (items) => shell.uploadMultiFiles(items),
      cancelUpload: (key) => shell.cancelUpload(key),
      clearState: async () => shell.clearState(),
      removeMultiFromState: (keys) => shell.removeMultiFromState(keys),
      changeThreadsNumber: (count) => shell.changeThreadsNumber(count),
      changeStartDelay: (milliseconds) => shell.changeStartDelay(milliseconds),
      onStatus: (callback) => onShellEvent(MODULE, 'ImageUploadStatus', callback),
      onAnalytics: (callback) => onShellEvent(MODULE, 'SendAnalytics', callback),
    }
  : createUploader({ send: sendFromPhone, keyStore, connectivity });
