import { onShellEvent, shellModule } from '../shellModule';
import type { Uploader } from './types';

export type * from './types';

const MODULE = 'VeltraUploadManager';

type ShellUploader = Omit<Uploader, 'onStatus' | 'onAnalytics'>;

/** Without the shell's uploader nothing is ever queued, so there is nothing to change or to clear. */
const missingUploader: ShellUploader = {
  configure() {},
  async uploadMultiFiles() {
    throw new Error('Photos cannot be uploaded here yet');
  },
  cancelUpload() {},
  async clearState() {},
  removeMultiFromState() {},
  changeThreadsNumber() {},
  changeStartDelay() {},
};

const getUploader = () => shellModule<ShellUploader>(MODULE) ?? missingUploader;

export const uploader = {
  configure: (config) => getUploader().configure(config),
  uploadMultiFiles: async (items) => getUploader().uploadMultiFiles(items),
  cancelUpload: (key) => getUploader().cancelUpload(key),
  clearState: async () => getUploader().clearState(),
  removeMultiFromState: (keys) => getUploader().removeMultiFromState(keys),
  changeThreadsNumber: (count) => getUploader().changeThreadsNumber(count),
  changeStartDelay: (milliseconds) => getUploader().changeStartDelay(milliseconds),
  onStatus: (callback) => onShellEvent(MODULE, 'ImageUploadStatus', callback),
  onAnalytics: (callback) => onShellEvent(MODULE, 'SendAnalytics', callback),
} satisfies Uploader;
