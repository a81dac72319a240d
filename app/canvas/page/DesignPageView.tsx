import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { colors } from '../../common/theme/colors';
import type { Size } from '../../design/structure/record/DesignStructure';
import { isPhoneCaseTypeId } from '../../products/productTypePredicates';
import { getImageSize } from '../../services/design/requests/loadCustomerClipArts';
import { DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX } from '../../state/editor';
import { DesignPage } from './DesignPage';
import type { DesignPageProps } from './DesignPageProps';
import { getAutoScale } from './getAutoScale';

export interface DesignPageViewProps extends Omit<DesignPageProps, 'scale' | 'backgroundSize'> {
  /** The space that the page is fitted into. Without any, the window's width. */
  width?: number | null;
  height?: number | null;
  padding?: number;
  /** Fits the scene around the page, too. */
  isScalingBasedOnBackgroundEnabled?: boolean;
  borderRadius?: number;
  borderWidth?: number;
  borderColor?: string;
}

interface Scene {
  url: string;
  size: Size | null;
}

/**
 * Undefined while the picture is being measured, null when that was not possible. The next scene is drawn
 * in the size of the one before until its own is known, so that the page doesn't vanish meanwhile.
 */
function useSceneSize(url?: string) {
  const [measured, setMeasured] = useState<Scene>();
  const isAsked = url !== undefined && measured?.url !== url;
  useEffect(() => {
    if (!isAsked) return;
    let isWanted = true;
    const keep = (size: Size | null) => {
      if (isWanted) setMeasured({ url, size });
    };
    getImageSize(url).then(
      ({ width, height }) => keep(width > 0 && height > 0 ? { width, height } : null),
      () => keep(null),
    );
    return () => {
      isWanted = false;
    };
  }, [isAsked, url]);
  return measured?.size;
}

/** A page of a design, as large as its space allows. */
export function DesignPageView({
  width,
  height,
  padding = 60,
  isScalingBasedOnBackgroundEnabled,
  borderRadius = 0,
  borderWidth = 0,
  borderColor = colors.primary,
  showCoverBinding = true,
  style,
  ...page
}: DesignPageViewProps) {
  const { pageData, designBackground, productTypeId } = page;
  const backgroundSize = useSceneSize(designBackground?.url);
  const waitsForScene =
    designBackground && backgroundSize === undefined && !isPhoneCaseTypeId(productTypeId);
  if (!pageData?.format?.visible_width || waitsForScene) return <View />;

  return (
    <DesignPage
      showCoverBinding={showCoverBinding}
      highlightedPhotoFrameIndex={DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX}
      {...page}
      scale={getAutoScale(
        pageData,
        padding,
        width,
        height,
        designBackground,
        backgroundSize,
        isScalingBasedOnBackgroundEnabled,
      )}
      style={[{ borderRadius, borderWidth, borderColor }, style]}
      backgroundSize={backgroundSize}
      isPhotoOutsideVisibleAreVisible
    />
  );
}
