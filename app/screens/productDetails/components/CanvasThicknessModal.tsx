/*
 * Shows the slim and the thick canvas side by side with the difference in price. It keeps no
 * choice of its own: a press is reported to the parent, which passes the new selection back in.
 */
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { tr } from '../../../localisation/tr';
import { CanvasThickness, THICKNESS_NAMES } from '../canvasThickness';
import { type PriceDifference, PricedOption } from './PricedOption';

/**
 * Each picture needs its own literal path, because the bundler resolves require calls before the
 * app runs.
 */
const OPTIONS = [
  {
    thickness: CanvasThickness.SLIM,
    picture: require('../../../../image/canvas/thickness/slim.png'),
  },
  {
    thickness: CanvasThickness.PREMIUM,
    picture: require('../../../../image/canvas/thickness/premium.png'),
  },
] as const;

export interface CanvasThicknessModalProps {
  visible: boolean;
  onRequestClose: () => void;
  onChangeThickness: (thickness: CanvasThickness) => void;
  /**
   * It is called without the thickness, so the parent must have kept what onChangeThickness
   * reported.
   */
  onConfirmButtonPress: () => void;
  /** What the thick canvas costs more than the slim one. */
  difference?: PriceDifference;
  currency: string;
  selected?: CanvasThickness;
}

/** How thick a canvas is. */
export function CanvasThicknessModal({
  visible,
  onRequestClose,
  onChangeThickness,
  onConfirmButtonPress,
  difference,
  currency,
  selected = CanvasThickness.SLIM,
}: CanvasThicknessModalProps) {
  // The difference is given as thick minus slim. If that is 5, the rows get 5 while slim is
  // selected and -5 while thick is, which is what changing over would cost.
  const sign = selected === CanvasThickness.SLIM ? 1 : -1;
  return (
    <OptionListModal
      isVisible={visible}
      title={tr('common.thickness')}
      items={OPTIONS}
      onPress={onRequestClose}
      onApply={onConfirmButtonPress}
      renderItem={({ thickness, picture }) => (
        <PricedOption
          title={tr(THICKNESS_NAMES[thickness])}
          testID={THICKNESS_NAMES[thickness]}
          picture={picture}
          isSelected={thickness === selected}
          difference={
            difference && { price: sign * difference.price, initial: sign * difference.initial }
          }
          currency={currency}
          onPress={() => onChangeThickness(thickness)}
        />
      )}
    />
  );
}
