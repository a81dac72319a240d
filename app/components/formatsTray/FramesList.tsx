/*
 * Turns the frame choices into a horizontal row of tiles, marks the one whose id is chosen and
 * reports a press by its id. It holds no selection itself, so the mark moves when the parent
 * passes a new id.
 */
import { View } from 'react-native';
import { HorizontalItemList } from '../../common/lists/HorizontalItemList';
import type { FrameChoice } from '../../products/frameChoices';
import { FrameChoiceTile } from '../product/FrameChoiceTile';

interface FramesListProps {
  items: readonly FrameChoice[];
  /** Without one, the tile for no frame is the chosen one. */
  posterBindingProductId?: number | null;
  onSelect: (id: number) => void;
}

/**
 * The gap is padding inside each cell: 60 + 10 makes cells of 70, with 10 free on the left and 5
 * above the tile.
 */
const TILE = 60;
const GAP = 10;

export const FramesList = ({ items, posterBindingProductId, onSelect }: FramesListProps) => (
  <HorizontalItemList
    items={items.map((item) => ({
      ...item,
      selected: item.id === (posterBindingProductId ?? 0),
    }))}
    itemWidth={TILE + GAP}
    height={TILE + GAP}
    renderItem={({ item }) => (
      <View style={{ paddingLeft: GAP, paddingTop: GAP / 2 }}>
        <FrameChoiceTile
          item={item}
          selected={item.selected}
          onPress={() => onSelect(item.id)}
          testID={`editor_tray_frame.${item.id}`}
        />
      </View>
    )}
  />
);
