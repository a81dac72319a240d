import { useState } from 'react';
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { tr } from '../../../localisation/tr';
import { CanvasThickness } from '../canvasThickness';
import { type PriceDifference, PricedOption } from './PricedOption';

const OPTIONS = [
  {
    thickness: CanvasThickness.SLIM,
    title: 'canvas.thickness.slim',
    picture: require('../../../../image/canvas/thickness/slim.png'),
  },
  {
    thickness: CanvasThickness.PREMIUM,
    title: 'canvas.thickness.premium',
    picture: require('../../../../image/canvas/thickness/premium.png'),
  },
] as const;

export interface CanvasThicknessModalProps {
  visible: boolean;
  onRequestClose: () => void;
  onChangeThickness: (thickness: CanvasThickness) => void;
  onConfirmButtonPress: () => void;
  /** What the thick canvas costs more than the slim one. */
  difference?: PriceDifference;
  currency: string;
  initialSelectedThickness?: CanvasThickness;
}

/** How thick a canvas is. */
export function CanvasThicknessModal({
  visible,
  onRequestClose,
  onChangeThickness,
  onConfirmButtonPress,
  difference,
  currency,
  initialSelectedThickness = CanvasThickness.SLIM,
}: CanvasThicknessModalProps) {
  const [selected, setSelected] = useState(initialSelectedThickness);
  const sign = selected === CanvasThickness.SLIM ? 1 : -1;
  return (
    <OptionListModal
      isVisible={visible}
      title={tr('common.thickness')}
      items={OPTIONS}
      onPress={onRequestClose}
      onApply={onConfirmButtonPress}
      renderItem={({ thickness, title, picture }) => (
        <PricedOption
          title={tr(title)}
          testID={title}
          picture={picture}
          isSelected={thickness === selected}
          difference={
            difference && { price: sign * difference.price, initial: sign * difference.initial }
          }
          currency={currency}
          onPress={() => {
            setSelected(thickness);
            onChangeThickness(thickness);
          }}
        />
      )}
    />
  );
}
