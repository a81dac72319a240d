import { settings } from '../../../settings';
import { fetchJsonWithRetry } from './fetchJsonWithRetry';
import { getGooglePhotosToken } from './getGooglePhotosToken';
import { signInGooglePhotos } from './signInGooglePhotos';

export interface LibraryError {
  /** "UNAUTHENTICATED", "INVALID_ARGUMENT", … */
  status?: string;
  message?: string;
}

export const libraryUrl = (path: string) => `${settings.googlePhotosUrl}/v1${path}`;

export const withToken = (token: string | null | undefined) => ({
  Authorization: `Bearer ${token}`,
});

/**
 * Looks something up in the library. A refused or failed look-up signs in again, without a word,
 * and only when that didn't help asks the customer. Nothing when all of it failed.
 */
export async function lookUp<T extends { error?: LibraryError }>(
  path: string,
): Promise<T | undefined> {
  const ask = async () => {
    const headers = withToken(await getGooglePhotosToken());
    const answer = await fetchJsonWithRetry<T>(libraryUrl(path), 'GET', {}, headers);
    if (answer.error) throw answer.error;
    return answer;
  };
  const statusOf = (failure: unknown) => (failure as LibraryError | undefined)?.status;

  try {
    return await ask().catch(async (failure) => {
      if (statusOf(failure) === 'INVALID_ARGUMENT') throw failure;
      await signInGooglePhotos(true);
      return ask().catch(async (again) => {
        if (statusOf(again) !== 'UNAUTHENTICATED') throw again;
        await signInGooglePhotos();
        return ask();
      });
    });
  } catch {
    return undefined;
  }
}
