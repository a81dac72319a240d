import { Component } from 'react';
import { Image, type ImageProps, Platform } from 'react-native';
import { pictures } from '../../platform/pictures';
import type { PictureSource } from '../../platform/pictures/types';

export type PreloadableSource = PictureSource | number;

export interface PreloadableImageProps extends Omit<ImageProps, 'source'> {
  /** A remote picture's record or a picture that ships with the app; nothing is drawn without. */
  source?: PreloadableSource | null;
}

interface DrawnImage {
  setNativeProps?: (props: object) => void;
}

/** An image that comes from the cache when it was seen or preloaded before. */
export class PreloadableImage extends Component<PreloadableImageProps> {
  private image: DrawnImage | null = null;
  private readonly keepImage = (image: DrawnImage | null) => {
    this.image = image;
  };

  static preload(sources?: readonly PictureSource[] | null) {
    if (sources) pictures.preload(sources.filter(({ uri }) => uri && uri !== 'undefined'));
  }

  setNativeProps(props: object) {
    this.image?.setNativeProps?.(props);
  }

  override render() {
    const { source, ...rest } = this.props;
    if (!source) return null;
    // Only the platform's own element can read the photo library of an iPhone.
    return isInPhotoLibrary(source) ? (
      <Image {...rest} source={source} ref={this.keepImage} />
    ) : (
      <pictures.CachedImage {...rest} source={source} ref={this.keepImage} />
    );
  }
}

const isInPhotoLibrary = (source: PreloadableSource): source is PictureSource =>
  Platform.OS === 'ios' &&
  typeof source === 'object' &&
  /assets-library:\/\/|photos:\/\//.test(source.uri ?? '');
