/*
 * Draws the round check mark that finishes editing and hands its caller an offer for the next
 * screen. The store supplies the page count, the product type, the photos still to upload and
 * whether a membership is in the basket; two hooks add the free membership state and the upsell
 * data. From these come two results: whether the button can be pressed, and the offer, which is
 * put together on the press. Nothing is saved or opened here, as onDone decides what follows.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { tr } from '../../../localisation/tr';
import { isApparelOrLaterTypeId } from '../../../products/productTypePredicates';
import { useFreeBmPlusEnabled } from '../../../services/membership/useFreeBmPlusEnabled';
import { usePersonalizedBMPlus } from '../../../services/membership/usePersonalizedBMPlus';
import { isBmPlusInTheBasketSelector } from '../../../state/bmPlusSelectors';
import { pagesCountSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { notUploadedImagesForCurrentDesign } from '../../../state/uploadSelectors';
import type { PreviewOffer } from './useLeaveEditor';

/**
 * Only the look changes with isDisabled. Whoever wraps the mark has to block the press itself.
 */
export const DoneMark = ({ isDisabled = false }: { isDisabled?: boolean }) => (
  <View style={[styles.circle, isDisabled && styles.disabled]}>
    <MaterialIcon name="check" size={20} color={colors.white} />
  </View>
);

interface EditorHeaderDoneProps {
  categoryId?: number | null;
  onDone: (offer: PreviewOffer) => void;
}

export function EditorHeaderDone({ categoryId, onDone }: EditorHeaderDoneProps) {
  const productTypeId = useSelector(productTypeIdSelector);
  const hasPages = useSelector(pagesCountSelector) > 0;
  // Made from the photos that the shop has.
  const waitsForPhotos = useSelector(
    (state) =>
      isApparelOrLaterTypeId(productTypeId) && notUploadedImagesForCurrentDesign(state) > 0,
  );
  const isMember = useSelector(isBmPlusInTheBasketSelector);
  const isFree = useFreeBmPlusEnabled();
  // The result may still be empty when the button is pressed. The offer then says no to the upsell
  // and carries no data, and the press does not wait.
  const { result: upsellData } = usePersonalizedBMPlus(categoryId, productTypeId);

  // No pages block every product. Missing photos block only the types that pass
  // isApparelOrLaterTypeId: with 2 photos still to upload such a product waits, while another goes
  // on.
  const isDisabled = !hasPages || waitsForPhotos;
  return (
    <Pressable
      role="button"
      disabled={isDisabled}
      accessibilityLabel={tr('common.done')}
      testID="editor.header.preview"
      onPress={() =>
        onDone({
          shouldDisplayAccountPlusUpsell: !!upsellData?.displayUpsellPopup && !isMember && !isFree,
          upsellData: upsellData ?? undefined,
        })
      }
      style={styles.button}
    >
      <DoneMark isDisabled={isDisabled} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 56, height: 48, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  disabled: { opacity: 0.4 },
});
