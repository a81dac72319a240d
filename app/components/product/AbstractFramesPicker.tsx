import {
  type FrameProduct,
  mapAbstractProductProductItemsToDesignFrames,
} from '../../products/frameChoices';
import { FramesModal, type FramesModalProps } from './FramesModal';

export interface AbstractFramesPickerProps extends Omit<FramesModalProps, 'items' | 'title'> {
  /** Of the variant on the page: see `getAbstractBundleGroup`. */
  bundleGroup?: { label?: unknown; items?: readonly FrameProduct[] } | null;
}

/** The frames that are sold with a variant of an abstract product. */
export const AbstractFramesPicker = ({ bundleGroup, ...sheet }: AbstractFramesPickerProps) =>
  bundleGroup ? (
    <FramesModal
      {...sheet}
      title={bundleGroup.label ? String(bundleGroup.label) : undefined}
      items={mapAbstractProductProductItemsToDesignFrames(bundleGroup.items ?? [])}
    />
  ) : null;
