import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { PreviewParams } from '../../navigation/RouteParams';

type Step = () => unknown;

/**
 * For the button that buys: while its way to the next screen takes time, and until somebody is back from
 * there, a press does nothing.
 */
export function usePurchase({ shouldDisplayAccountPlusUpsell, upsellData }: PreviewParams = {}) {
  const navigation = useNavigation();
  const [isBusy, setIsBusy] = useState(false);
  // The state comes too late for a second tap within one drawing.
  const isHeld = useRef(false);
  const running = useRef(0);

  const hold = useRef((isOn: boolean) => {
    isHeld.current = isOn;
    setIsBusy(isOn);
  }).current;
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (running.current === 0) hold(false);
      }),
    [navigation, hold],
  );

  async function run(step: Step) {
    hold(true);
    running.current++;
    try {
      await step();
    } finally {
      running.current--;
      if (running.current === 0 && navigation.isFocused()) hold(false);
    }
  }

  return {
    isBusy,
    press: (step: Step) => (isHeld.current ? undefined : run(step)),
    /** Offers the membership first, where the editor asked for it. */
    passMembership(step: Step) {
      if (!shouldDisplayAccountPlusUpsell) return step();
      navigation.navigate('AccountPlusUpsellModal', {
        navigateCallback: () => run(step),
        upsellData,
      });
    },
  };
}
