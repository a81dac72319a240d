/*
 * Lists the frames to choose from in a sheet, and names the chosen one in the description.
 * Whatever it doesn't use itself goes straight on to the sheet.
 */
import type { ReactNode } from 'react';
import { OptionListModal } from '../../common/modals/OptionListModal';
import { tr } from '../../localisation/tr';
import type { FrameChoice } from '../../products/frameChoices';
import { FrameChoiceTile } from './FrameChoiceTile';

export interface FramesModalProps {
  isVisible: boolean;
  title?: string;
  /**
   * Null as a whole means no sheet at all; null entries inside are skipped when drawing.
   */
  items?: readonly (FrameChoice | null | undefined)[] | null;
  /** The chosen frame; nothing and 0 both stand for none. */
  currentBindingProductId?: number | null;
  onSelectBinding: (productId: number) => void;
  /** The sheet wants to be closed. */
  onPress: () => void;
  onClosed?: () => void;
  onApply?: () => void;
  renderBottomItem?: () => ReactNode;
}

export function FramesModal({
  title = tr('filters.frames'),
  items,
  currentBindingProductId,
  onSelectBinding,
  ...sheet
}: FramesModalProps) {
  if (!items) return null;
  // Null and undefined become 0, so the entry with id 0 shows as selected until another frame is
  // chosen. If no entry has the chosen id, the description is undefined.
  const chosen = currentBindingProductId ?? 0;
  return (
    <OptionListModal
      {...sheet}
      title={title}
      items={items}
      description={items.find((item) => item?.id === chosen)?.name}
      renderItem={(item) =>
        item ? (
          <FrameChoiceTile
            item={item}
            selected={item.id === chosen}
            onPress={() => onSelectBinding(item.id)}
          />
        ) : null
      }
    />
  );
}
