/*
 * Shows what is chosen for a design as two columns of buttons, and reports which sheet a pressed
 * button wants opened. The buttons change nothing themselves: onOpen gets a flag, and OptionModals
 * shows the sheet that belongs to it. Whether a button appears depends on how many options the
 * page offers, on the product type, and for foil and trim on each other.
 */
import { View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { nameOfColour } from '../../localisation/nameOfColour';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import { isFrameTypeId, isWallpaperTypeId } from '../../products/productTypePredicates';
import { getNotebookPatternImage } from '../product/getNotebookPatternImage';
import { OptionPickerButton } from '../product/OptionPickerButton';
import { OptionSelectorButton } from '../product/OptionSelectorButton';
import { productPageStyles } from '../product/productPageStyles';
import { SizeSelectorButton } from '../product/SizeSelectorButton';
import type { ModalFlag } from './OptionModals';
import type { DesignPage } from './useDesignPage';

interface OptionButtonsProps {
  page: DesignPage;
  onOpen: (flag: ModalFlag) => void;
}

/** One button for each thing that can be chosen. What has one option has no button. */
export function OptionButtons({ page, onOpen }: OptionButtonsProps) {
  const { productTypeId, design, formats, frames, lists, isTrimWithSpotEnabled } = page;
  // A chosen product without an id, such as "no frame" with id 0, falls through to the chosen
  // option. If that has no id either, the result is falsy and the button shows the general frame
  // icon.
  const frameUri = frames.chosenProduct?.productId
    ? frames.chosenProduct.previews?.[0]
    : frames.chosenOption?.id && frames.chosenOption.thumbnailUrl;
  // Foil and trim shut each other out unless isTrimWithSpotEnabled is set: a chosen foil hides the
  // trim button and a chosen trim hides the foil button. The button of the one that is chosen
  // stays, so it can still be changed back. The comparison is strict, so "none" has to arrive as
  // UNDEFINED; an absent id would count as chosen.
  const hasFoil = design.spotFinishId !== SpotFinishEnum.UNDEFINED;
  const hasTrim = design.trimId !== TrimIdEnum.UNDEFINED;
  // Sizes and notebook patterns get a button from one entry on, most others from two. A frame
  // bundle is enough by itself, while loose frame options need two and a product that isn't a
  // frame. Colours are counted over both sources, so one variant colour and one family colour
  // together make a button. The format button also counts two lists, but either must reach two
  // alone, and wallpaper never has it.
  return (
    <View style={productPageStyles.buttonsContainer}>
      <View style={productPageStyles.changeButtonsLeft}>
        {page.sizes.length > 0 && (
          <SizeSelectorButton item={page.activeSize} onPress={() => onOpen('showSizesModal')} />
        )}
        {!isWallpaperTypeId(productTypeId) &&
          (page.paperFormatIds.length > 1 || formats.length > 1) && (
            <OptionSelectorButton
              item={{}}
              title="view_design_family.format"
              source={page.activeFormat ? ICONS.formatWide : undefined}
              uri={lists.formatIcon(design.paperFormatId)}
              chosen={page.activeFormat?.name ?? lists.formatName(design.paperFormatId)}
              onPress={() => onOpen('showFormatsModal')}
              testID="view_design_family.format"
            />
          )}
        {page.trims.length > 1 && (!hasFoil || isTrimWithSpotEnabled) && (
          <OptionSelectorButton
            item={{}}
            title="card_editor.trim"
            uri={lists.trimIcon(design.trimId)}
            chosen={lists.trimOf(design.trimId)?.tagTr}
            onPress={() => onOpen('showTrimsModal')}
            testID="filters.trim"
          />
        )}
      </View>
      <View style={productPageStyles.changeButtonsRight}>
        {(frames.bundle || (frames.options.length > 1 && !isFrameTypeId(productTypeId))) && (
          <OptionPickerButton
            titleKey="view_design_family.frames"
            source={frameUri ? { uri: frameUri } : ICONS.frame}
            chosen={frames.chosenOption?.name}
            onPress={() => onOpen('showFramesModal')}
          />
        )}
        {page.thicknesses.length > 1 && page.activeThickness && (
          <OptionPickerButton
            titleKey="common.thickness"
            source={ICONS.thicknessIcon}
            chosen={page.activeThickness.name}
            onPress={() => onOpen('showThicknessModal')}
          />
        )}
        {page.patterns.length > 0 && (
          <OptionSelectorButton
            item={{ name: '' }}
            title="view_design_family.paper"
            source={getNotebookPatternImage(page.notebookPattern)}
            onPress={() => onOpen('showPatternsModal')}
            testID="view_design_family.paper"
          />
        )}
        {page.colorOptions.length + page.designColors.length > 1 && (
          <OptionPickerButton
            titleKey="view_design_family.colour"
            source={ICONS.colour}
            chosen={
              page.activeColor?.name ?? (design.color ? nameOfColour(String(design.color)) : null)
            }
            onPress={() => onOpen('showColorsModal')}
          />
        )}
        {page.products.length > 1 && (
          <OptionPickerButton
            titleKey="view_design_family.product"
            source={ICONS.productType}
            chosen={page.activeProduct?.name}
            onPress={() => onOpen('showProductsModal')}
          />
        )}
        {page.spotFinishes.length > 1 && (!hasTrim || isTrimWithSpotEnabled) && (
          <OptionPickerButton
            titleKey="filters.foil"
            source={ICONS.foil}
            chosen={lists.foilOf(design.spotFinishId)?.tagTr}
            onPress={() => onOpen('showSpotFinishesModal')}
          />
        )}
      </View>
    </View>
  );
}
