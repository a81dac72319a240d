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
import { SpotFinishEnum } from '../../products/finishes';
import * as designStructure from '../../state/designStructure';
import { useStore } from '../../state/hooks';
import { preselectFinish, useOfferedFinish } from './useOfferedFinish';

/** Offers a card's foil once more, before its paper. */
export default function FoilCardUpsell({ navigation, route }: ScreenProps<'FoilCardUpsell'>) {
  const { shouldBeginCheckout, preview } = route.params ?? {};
  const { dispatch, getState } = useStore();
  const { isBusy, press } = usePurchase();
  const { shown, choose, take } = useOfferedFinish(
    preselectFinish(getState().designStructure.spotFinishes, SpotFinishEnum.FOIL_GOLD),
    (spotFinishId) => dispatch(designStructure.setData({ spotFinishId })),
  );

  useScreenFrame({
    title: tr('select_foil'),
    back: preview ? { isCloseButton: true } : { backActionRoute: EDITOR_ROUTES },
    tabBar: 'hidden',
  });

  function goOn() {
    take();
    return shouldShowTrimUpsellScreenSelector(getState())
      ? navigation.navigate('TrimCardUpsell', { shouldBeginCheckout })
      : dispatch(goToNextPurchaseStep(navigation, shouldBeginCheckout));
  }

  return (
    <UpsellPreview
      spotFinishId={shown}
      nextButtonTextID="foil_card_upsell_next"
      isBusy={isBusy}
      onPressNext={() => press(goOn)}
    >
      <SpotFinishTray selected={shown} onSelect={choose} />
    </UpsellPreview>
  );
}
