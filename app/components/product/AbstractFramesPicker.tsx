import {
  type FrameProduct,
  mapAbstractProductProductItemsToDesignFrames,
} from '../../products/frameChoices';
import { FramesModal, type FramesModalProps } from './FramesModal';

export interface AbstractFramesPickerProps extends Omit<FramesModalProps, 'title'> {
  /** Of the variant on the page: see `getAbstractBundleGroup`. Until it is known, `items` are shown. */
  bundleGroup?: { label?: unknown; items?: readonly FrameProduct[] } | null;
}

/** The frames that are sold with a variant of an abstract product. */
export const AbstractFramesPicker = ({
  bundleGroup,
  items,
  ...sheet
}: AbstractFramesPickerProps) => (
  <FramesModal
    {...sheet}
    title={bundleGroup?.label ? String(bundleGroup.label) : undefined}
    items={
      bundleGroup ? mapAbstractProductProductItemsToDesignFrames(bundleGroup.items ?? []) : items
    }
  />
);
