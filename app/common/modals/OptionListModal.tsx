import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { tr } from '../../localisation/tr';
import { NavBarButton } from '../header/NavBarButton';
import { MaterialIcon } from '../icons/MaterialIcon';
import { CloseButton } from '../theme/CloseButton';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';
import { BottomSheet } from './BottomSheet';

interface ChoiceSheetProps {
  isVisible: boolean;
  title: string;
  /** The sheet wants to be closed. */
  onPress: () => void;
  /** It is gone, and another one may open. */
  onClosed?: () => void;
  /** For the tick; without it the tick only closes. */
  onApply?: () => void;
}

/** A sheet in which something is chosen, with a cross and a tick above it. */
export const ChoiceSheet = ({
  onPress,
  onApply = onPress,
  ...sheet
}: ChoiceSheetProps & { children: ReactNode }) => (
  <BottomSheet
    {...sheet}
    onClose={onPress}
    dimming={0.2}
    left={<CloseButton onPress={onPress} />}
    right={
      <NavBarButton
        accessibilityLabel={tr('common.confirm')}
        onPress={onApply}
        iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />}
      />
    }
  />
);

export interface OptionListModalProps<Item> extends ChoiceSheetProps {
  items: readonly Item[];
  /** Draws the tile of one option. */
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Under the row: the chosen option's name. */
  description?: string | null;
  renderBottomItem?: () => ReactNode;
}

/** A product's options of one kind, side by side in a sheet. */
export const OptionListModal = <Item,>({
  items,
  renderItem,
  description,
  renderBottomItem,
  ...sheet
}: OptionListModalProps<Item>) => (
  <ChoiceSheet {...sheet}>
    <FlatList
      horizontal
      data={items}
      keyExtractor={(_item, index) => String(index)}
      renderItem={({ item, index }) => renderItem(item, index)}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.row}
    />
    {description ? (
      <ThemeText small center style={styles.description}>
        {description}
      </ThemeText>
    ) : null}
    {renderBottomItem?.()}
  </ChoiceSheet>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, marginBottom: 20 },
  // A few stand in the middle; many scroll.
  row: { flexGrow: 1, justifyContent: 'center', gap: 10, paddingHorizontal: 20 },
  description: { paddingHorizontal: 20, paddingBottom: 20 },
});
