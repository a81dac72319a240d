import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { tr } from '../../localisation/tr';
import { NavBarButton } from '../header/NavBarButton';
import { MaterialIcon } from '../icons/MaterialIcon';
import { CloseButton } from '../theme/CloseButton';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';
import { BottomSheet } from './BottomSheet';

export interface OptionListModalProps<Item> {
  isVisible: boolean;
  title: string;
  items: readonly Item[];
  /** Draws the tile of one option. */
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Under the row: the chosen option's name. */
  description?: string | null;
  /** The sheet wants to be closed. */
  onPress: () => void;
  /** It is gone, and another one may open. */
  onClosed?: () => void;
  /** For the tick; without it the tick only closes. */
  onApply?: () => void;
  renderBottomItem?: () => ReactNode;
}

/** A product's options of one kind, side by side in a sheet. */
export const OptionListModal = <Item,>({
  isVisible,
  title,
  items,
  renderItem,
  description,
  onPress,
  onClosed,
  onApply,
  renderBottomItem,
}: OptionListModalProps<Item>) => (
  <BottomSheet
    isVisible={isVisible}
    onClose={onPress}
    onClosed={onClosed}
    dimming={0.2}
    title={title}
    left={<CloseButton onPress={onPress} />}
    right={
      <NavBarButton
        accessibilityLabel={tr('common.confirm')}
        onPress={onApply ?? onPress}
        iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />}
      />
    }
  >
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
  </BottomSheet>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, marginBottom: 20 },
  // A few stand in the middle; many scroll.
  row: { flexGrow: 1, justifyContent: 'center', gap: 10, paddingHorizontal: 20 },
  description: { paddingHorizontal: 20, paddingBottom: 20 },
});
