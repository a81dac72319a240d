/*
 * Shows a link below a poster in the basket that leads to the choice of a frame or hanger. The
 * item alone decides whether the link appears, and a tap hands it to openFrameChoice together with
 * the navigation. While that runs, the link is disabled and shows a spinner.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { Spinner } from '../../../common/loading/Spinner';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { POSTER_FRAME_TYPE_ID, POSTER_HANGER_TYPE_ID } from '../../../products/productTypeIds';
import type { CartItem } from '../../../state/cart';
import { useDispatch } from '../../../state/hooks';
import { openFrameChoice } from '../openFrameChoice';

const FRAMES = [POSTER_FRAME_TYPE_ID, POSTER_HANGER_TYPE_ID];

/**
 * The item needs an order id, must allow a frame or a hanger to be bundled, and may not hold
 * either yet. An item that already has a hanger gets no link, even if a frame is still among its
 * available types. Missing lists count as empty.
 */
const canHaveFrame = ({ orderItemId, availableTypesToBundle, childItems }: CartItem) =>
  Boolean(orderItemId) &&
  FRAMES.some((type) => availableTypesToBundle?.includes(type)) &&
  !childItems?.some(({ productTypeId }) => FRAMES.includes(productTypeId));

export function AddFrameLink({ item, testID }: { item: CartItem; testID: string }) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const [isWorking, setIsWorking] = useState(false);
  // Returns only after the hooks above, which React needs in the same order at each draw, also
  // when the item gains or loses its frame.
  if (!canHaveFrame(item)) return null;

  // The flag is set before the wait, so a second tap can't open the choice twice.
  async function open() {
    setIsWorking(true);
    await dispatch(openFrameChoice(navigation, item));
    setIsWorking(false);
  }

  return (
    <TouchableOpacity
      role="button"
      disabled={isWorking}
      onPress={open}
      testID={testID}
      style={styles.link}
    >
      <MaterialIcon name="add" size={20} color={colors.primary} />
      <ThemeText strong color={colors.primary} style={styles.text}>
        {tr('add_frame')}
      </ThemeText>
      {isWorking ? <Spinner color="gray" /> : null}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 48,
    borderTopWidth: 1,
    borderColor: colors.greyed,
  },
  text: { flex: 1 },
});
