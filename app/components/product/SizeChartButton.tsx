import { useState } from 'react';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import type { Size } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { getImageSize } from '../../services/design/requests/loadCustomerClipArts';
import { productSizeDetailsImageSelector } from '../../state/abstractProductDesignSelectors';
import { useSelector } from '../../state/hooks';
import { ImagePreviewModal } from '../photos/ImagePreviewModal';

/** Shows the table of sizes that the page of a variant brings along. */
export function SizeChartButton() {
  const uri = useSelector(productSizeDetailsImageSelector);
  const [size, setSize] = useState<Size | null>(null);
  if (typeof uri !== 'string' || !uri.includes('http')) return null;
  return (
    <>
      <ThemeButton
        secondary
        noBorder
        title={tr('size_chart')}
        onPress={() => getImageSize(uri).then(setSize, () => {})}
      />
      <ImagePreviewModal
        isVisible={size !== null}
        uri={uri}
        size={size ?? undefined}
        backgroundColor={colors.black}
        onClose={() => setSize(null)}
      />
    </>
  );
}
