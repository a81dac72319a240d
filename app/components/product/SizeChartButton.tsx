/*
 * Offers a button that measures the picture first and opens the preview once its dimensions are
 * known. One piece of state links the two: a size means open, null means closed.
 */
import { useState } from 'react';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import type { Size } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { getImageSize } from '../../services/design/requests/loadCustomerClipArts';
import { ImagePreviewModal } from '../photos/ImagePreviewModal';

/** Shows a table of sizes, if the shop has one. */
export function SizeChartButton({ uri }: { uri?: string | null }) {
  // A failed measurement is swallowed by the empty handler, so this stays null, the preview stays
  // shut and the button can be pressed again.
  const [size, setSize] = useState<Size | null>(null);
  // Must follow useState, as hooks run at each render. A null, empty or "http"-less address gives
  // no button.
  if (!uri?.includes('http')) return null;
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
