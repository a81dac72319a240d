/*
 * Offers trims for a card in a tray under its preview, then goes straight to the next purchase
 * step. It asks for no further finish, since the foil offer, where there is one, comes before this
 * screen.
 */
import { TrimTray } from '../../components/finishTrays/TrimTray';
import { EDITOR_ROUTES } from '../../components/preview/backToEditor';
import {
  goToNextPurchaseStep,
  shouldShowCardUpsellScreenSelector,
} from '../../components/preview/purchaseStep';
import { UpsellPreview } from '../../components/preview/UpsellPreview';
import { usePurchase } from '../../components/preview/usePurchase';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { RouteName } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { useDispatch } from '../../state/hooks';
import type { RootState } from '../../state/types';

/**
 * Puts the foil screen ahead of the editor routes while the foil offer applies. The list is built
 * anew, so the shared EDITOR_ROUTES stays unchanged.
 */
const backRoutes = (state: RootState): RouteName[] =>
  shouldShowCardUpsellScreenSelector(state) ? ['FoilCardUpsell', ...EDITOR_ROUTES] : EDITOR_ROUTES;

export default function TrimCardUpsell({ navigation, route }: ScreenProps<'TrimCardUpsell'>) {
  const { shouldBeginCheckout, preview } = route.params ?? {};
  const dispatch = useDispatch();
  const { isBusy, press } = usePurchase();

  // The back target is handed over as a function of the state, not as a fixed list, because
  // whether the foil offer applies depends on the design in the store.
  useScreenFrame({
    title: tr('select_trim'),
    back: preview ? { isCloseButton: true } : { backActionRoute: backRoutes },
    tabBar: 'hidden',
  });

  return (
    <UpsellPreview
      nextButtonTextID="trim_card_upsell_next"
      isBusy={isBusy}
      onPressNext={() =>
        press(() => dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout)))
      }
    >
      <TrimTray />
    </UpsellPreview>
  );
}
