import { getRendererUrl } from '../../design/formats/rendererServices';

/** Asks a cloud library for its picture in this size. */
export const withCloudSize = (url: string, width: number, height: number) =>
  url.replace(/=w\d+-h\d+/gi, `=w${width}-h${height}`);

/**
 * Asks for a preview of this height. To the service that draws pictures for designs, "ph" is the
 * height of the photo in its frame, and another one would show another part of it.
 */
export const withPreviewHeight = <U>(url: U, height: number) =>
  typeof url === 'string' && !url.startsWith(getRendererUrl('image'))
    ? url.replace(/ph=[^&]*&/, `ph=${height}&`)
    : url;
