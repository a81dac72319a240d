/*
 * Lets the customer pick a frame for a design, see the design in it, and then add the frame or go
 * on without one. The parent owns the tapped id and the busy flag: a tap leaves through onSelect
 * and comes back as tappedId. From that, the store's own frame or the first offered one, a single
 * selected id is derived. That id marks the tray, picks the picture and is what onAdd receives, so
 * the three cannot disagree.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { AbstractFramesTray } from '../../components/formatsTray/AbstractFramesTray';
import { UpsellVoucherText } from '../../components/UpsellVoucherText';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import { ProductTypeGroup } from '../../products/ProductType';
import { DesignPreviewType } from '../../services/design/previews/DesignPreviewType';
import { fetchScenePreviewsRequest } from '../../services/design/requests/previewRequests';
import type { UpsellData } from '../../services/upsell/fetchUpsellData';
import { abstractBundleGroupSelector } from '../../state/appLandingSelectors';
import { posterBindingProductIdSelector } from '../../state/designOptionSelectors';
import { useSelector } from '../../state/hooks';

const framesSelector = abstractBundleGroupSelector(ProductTypeGroup.PosterBinding);

/** The shop's picture of the design alone, in that frame. The last one stays until the next is known. */
function useScenePicture(designId: number | undefined, decorateWithProductId: number | undefined) {
  // A missing or zero id leaves the field out of the request altogether, instead of sending it
  // empty.
  const frame = decorateWithProductId ? { decorateWithProductId } : {};
  // The designId! in the request holds only as long as the null key keeps it from being called
  // without a design.
  const { result } = useShopAnswer(
    designId ? String(designId) : null,
    () => fetchScenePreviewsRequest({ designId: designId!, ...frame }),
    String(decorateWithProductId),
  );
  // Undefined while there is no answer, and also when the answer has no item of this scene type.
  return result?.items.find(({ sceneType }) => sceneType === DesignPreviewType.NO_SCENE)?.url;
}

interface VariantFramesProps {
  offer?: UpsellData | null;
  customerDesignId?: number;
  /**
   * Wins over the stored frame as soon as it is set.
   */
  tappedId?: number;
  onSelect: (id: number) => void;
  isBusy: boolean;
  /**
   * Called only with a truthy id, since the button is disabled and its handler stops without one.
   */
  onAdd: (id: number) => void;
  onContinue: () => void;
}

/** The frames that are sold with a variant. The first one is shown, and bought only when one says so. */
export function VariantFrames({
  offer,
  customerDesignId,
  tappedId,
  onSelect,
  isBusy,
  onAdd,
  onContinue,
}: VariantFramesProps) {
  // The picture's box takes the window height less 400, kept between 160 and 400: a window of 700
  // gives 300, one of 500 gives 160, one of 900 gives 400. It has that height without a picture
  // too, so the buttons don't jump when one arrives.
  const { height } = useWindowDimensions();
  const { bottom } = useInsets();
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  const ownId = useSelector(posterBindingProductIdSelector);
  const firstId = useSelector((state) => framesSelector(state)?.items?.[1]?.productId);
  // The stored id is tested with ||, so that 0 counts as no frame and falls through to the first
  // one.
  const selectedId = tappedId ?? (ownId || firstId);
  const picture = useScenePicture(customerDesignId, selectedId);
  return (
    <ScrollView
      bounces={false}
      contentContainerStyle={[styles.page, { paddingBottom: Math.max(10, bottom) }]}
    >
      <UpsellVoucherText data={offer} />
      <View style={styles.tray}>
        <AbstractFramesTray
          productTypeGroup={ProductTypeGroup.PosterBinding}
          categoryId={categoryId}
          selectedId={selectedId}
          onSelect={onSelect}
        />
      </View>
      <View style={[styles.picture, { height: Math.max(160, Math.min(400, height - 400)) }]}>
        {picture && (
          <PreloadableImage source={{ uri: picture }} resizeMode="contain" style={styles.whole} />
        )}
      </View>
      <View style={styles.buttons}>
        <ThemeButton
          title={tr('abstract_frames.checkout')}
          disabled={!selectedId}
          isLoading={isBusy}
          onPress={() => selectedId && onAdd(selectedId)}
          testID="abstract_frames.checkout"
        />
        <ThemeButton
          secondary
          title={tr('abstract_frames.continue')}
          disabled={isBusy}
          onPress={onContinue}
          testID="abstract_frames.continue"
        />
      </View>
    </ScrollView>
  );
}

/**
 * The page grows to fill the screen and the buttons take the free space above them, which puts
 * them at the bottom when the content is short.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, backgroundColor: colors.white },
  tray: { paddingHorizontal: 24, paddingTop: 24 },
  picture: { margin: 24 },
  whole: { width: '100%', height: '100%' },
  buttons: { gap: 10, marginHorizontal: 24, marginTop: 'auto' },
});
