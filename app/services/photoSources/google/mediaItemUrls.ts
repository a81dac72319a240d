import { PixelRatio } from 'react-native';
import { getOriginalUrl, getPreviewUrl } from './getPreviewUrl';

/** The addresses of a photo in the customer's cloud library. They expire after an hour. */
export interface MediaItemUrls {
  spi: string;
  uri: string;
  originalUri: string;
  thumbnailUri: string;
  createdAt?: number;
}

/** For a photo that is shown `size` points wide and high. */
export const makeMediaItemUrls = (id: string, baseUrl: string, size: number): MediaItemUrls => ({
  spi: id,
  uri: getPreviewUrl(baseUrl, size * PixelRatio.get()),
  originalUri: getOriginalUrl(baseUrl),
  thumbnailUri: getPreviewUrl(baseUrl, size / 2),
});
