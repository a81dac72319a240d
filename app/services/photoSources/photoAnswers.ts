import { cacheRemoveByPrefix } from '../../helpers/expiringCache';

export type ConnectedSource = 'instagram' | 'facebook' | 'google_photos';

const PREFIX = 'photos-of-';

/** The key of a kept answer of a photo service: it shows what only the owner of the account may see. */
export const photoAnswerKey = (source: ConnectedSource, asked: string) =>
  `${PREFIX}${source}-${asked}`;

/** Forgets what a service has answered, or all of them. */
export const forgetPhotoAnswers = (source?: ConnectedSource) =>
  cacheRemoveByPrefix(source ? photoAnswerKey(source, '') : PREFIX).catch(() => {});
