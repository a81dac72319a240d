/*
 * Draws one button for each value of a product attribute and marks the active one. Both come from
 * the store by attribute, and a press dispatches a change of format with the attribute and value.
 * The mark is not set here but follows once the store has the new active item.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';
import type { Attributes } from '../../products/Attributes';
import { changeAbstractProductFormat } from '../../services/design/variants/changeAbstractProductFormat';
import {
  activeItemSelectorAttribute,
  catalogItemProductAttributes,
} from '../../state/appLandingSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { OptionButton } from '../product/OptionButton';

/** What else of the product can be chosen beside its layouts, such as where a mug is printed. */
export function AttributeTray({ attribute }: { attribute: Attributes }) {
  const dispatch = useDispatch();
  const options = useSelector(catalogItemProductAttributes(attribute)) ?? [];
  const active = useSelector(activeItemSelectorAttribute(attribute));
  // With no values the tray is left out altogether, so its padding leaves no empty strip.
  if (options.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.tray}
      contentContainerStyle={styles.row}
    >
      {options.map(({ value, name }) => (
        <OptionButton
          key={value}
          title={name}
          selected={value === active?.value}
          testID={`${attribute}_${value}_button`}
          onPress={() =>
            dispatch(changeAbstractProductFormat({ selection: { typeName: attribute, value } }))
          }
        />
      ))}
    </ScrollView>
  );
}

/**
 * Without flexGrow 0 the scroll view could stretch to fill the height left in its parent.
 */
const styles = StyleSheet.create({
  tray: { flexGrow: 0, backgroundColor: colors.white },
  row: { gap: 10, paddingHorizontal: 10, paddingTop: 10 },
});
