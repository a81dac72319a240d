import { Image, type ImageProps } from 'expo-image';
import type { Ref } from 'react';
import type { CachedImageProps } from './types';
import { useAttempts } from './useAttempts';

const PRIORITIES = { low: 'low', medium: 'normal', high: 'high' } as const;

/** "repeat" has no counterpart, and no picture of the shop is a pattern. */
const FITS = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  none: 'none',
  repeat: 'cover',
} as const;

/** Takes what the system's image element takes, and answers with the same events. */
export function CachedImage({
  source,
  resizeMode,
  onLoad,
  onError,
  alt = '',
  ref,
  ...props
}: CachedImageProps) {
  const isRecord = typeof source === 'object';
  const { attempt, fail } = useAttempts();
  return (
    <Image
      key={attempt}
      // A picture without a name only decorates: screen readers pass it over.
      accessibilityLabel={alt}
      accessible={alt !== ''}
      {...(props as ImageProps)}
      ref={ref as Ref<Image>}
      source={source}
      contentFit={resizeMode && FITS[resizeMode]}
      priority={isRecord && source.priority ? PRIORITIES[source.priority] : undefined}
      onLoad={
        onLoad &&
        (({ source: { url, width, height } }) =>
          onLoad({ nativeEvent: { source: { uri: url, width, height } } } as Parameters<
            typeof onLoad
          >[0]))
      }
      onError={({ error }) => {
        fail();
        onError?.({ nativeEvent: { error } } as Parameters<typeof onError>[0]);
      }}
    />
  );
}
