/*
 * Offers foils for a card in a tray under its preview. Going on leads to the trim offer if one
 * still applies, and otherwise to the next purchase step; shouldBeginCheckout is passed along
 * either way.
 */
import { SpotFinishTray } from '../../components/finishTrays/SpotFinishTray';
import { EDITOR_ROUTES } from '../../components/preview/backToEditor';
import {
  goToNextPurchaseStep,
  shouldShowTrimUpsellScreenSelector,
} from '../../components/preview/purchaseStep';
import { UpsellPreview } from '../../components/preview/UpsellPreview';
import { usePurchase } from '../../components/preview/usePurchase';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { useStore } from '../../state/hooks';

export default function FoilCardUpsell({ navigation, route }: ScreenProps<'FoilCardUpsell'>) {
  const { shouldBeginCheckout, preview } = route.params ?? {};
  const { dispatch, getState } = useStore();
  const { isBusy, press } = usePurchase();

  // In preview mode the screen gets a close button; otherwise going back leads to one of the
  // editor routes.
  useScreenFrame({
    title: tr('select_foil'),
    back: preview ? { isCloseButton: true } : { backActionRoute: EDITOR_ROUTES },
    tabBar: 'hidden',
  });

  // Reads the store at the tap and not at render, so a foil picked a moment ago counts. That
  // matters because a foil can rule out trims, in which case this skips the trim screen.
  const goOn = () =>
    shouldShowTrimUpsellScreenSelector(getState())
      ? navigation.navigate('TrimCardUpsell', { shouldBeginCheckout })
      : dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout));

  return (
    <UpsellPreview
      nextButtonTextID="foil_card_upsell_next"
      isBusy={isBusy}
      onPressNext={() => press(goOn)}
    >
      <SpotFinishTray />
    </UpsellPreview>
  );
}
