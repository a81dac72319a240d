/*
 * Holds the sheets in which the options of a design are picked. A single flag, shownModal, lives
 * with the parent and says which one is open; the sheet helper turns it into the visibility, title
 * and close handler that most of them share. A pick is wrapped by one of the choose functions and
 * passed to page.choose, and what is marked as selected is read from page again. The pick handlers
 * don't close the sheet; that goes through onPress or the other dismiss handlers. The only state
 * kept here is which modal should follow the frames picker.
 */
import { useState } from 'react';
import { OptionListModal } from '../../common/modals/OptionListModal';
import { nameOfColour } from '../../localisation/nameOfColour';
import { tr } from '../../localisation/tr';
import type { AbstractProductItem, SelectorOption } from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import { findItemInAbstractProductWithSelector } from '../../products/abstractProductItems';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { isPhoneCaseTypeId } from '../../products/productTypePredicates';
import type { TextKey } from '../../translations/en-XX';
import { ColorSwatch } from '../catalogue/ColorSwatch';
import { FilterItem } from '../catalogue/FilterItem';
import { FoilSwatch } from '../catalogue/FoilSwatch';
import { AbstractFramesPicker } from '../product/AbstractFramesPicker';
import { NotebookPatternItem } from '../product/NotebookPatternItem';
import { ProductPickerModal } from '../product/ProductPickerModal';
import { QuantityModal } from '../product/QuantityModal';
import { ReadyToHangModal } from '../product/ReadyToHangModal';
import { SizeChartButton } from '../product/SizeChartButton';
import { nameOfChosen } from './composeProductName';
import {
  chooseDesign,
  chooseFinish,
  chooseFrame,
  chooseQuantity,
  chooseVariant,
} from './DesignChoices';
import { findInFamily } from './describeDesignPage';
import { ReadyToHangLink } from './ReadyToHangLink';
import type { DesignPage } from './useDesignPage';

/** What opens above the page, one at a time. */
export type ModalFlag =
  | 'showFormatsModal'
  | 'showSizesModal'
  | 'showTrimsModal'
  | 'showFramesModal'
  | 'showThicknessModal'
  | 'showPatternsModal'
  | 'showColorsModal'
  | 'showProductsModal'
  | 'showSpotFinishesModal'
  | 'showQuantityModal'
  | 'showReadyToHangModal';

interface SheetsProps {
  page: DesignPage;
  /** What every sheet is told, by the flag that opens it. */
  sheet: (
    flag: ModalFlag,
    title: TextKey,
  ) => { isVisible: boolean; title: string; onPress: () => void };
}

/** Other variants, and designs of the same family. */
function VariantSheets({ page, sheet }: SheetsProps) {
  // The variant sheets work from two sources: variants of the product, chosen with chooseVariant,
  // and designs of the family, chosen with chooseDesign. Formats and colours can come from either.
  const { choose, design, lists, productTypeId, variant } = page;
  const { variants, selectors } = page.page;
  // Accepts undefined because the lookup in selectOption may find no variant for an option; the
  // choices then stay as they are.
  const selectVariant = (each: AbstractProductItem | undefined) =>
    each && choose(chooseVariant(each, productTypeId));
  // The current variant goes into the search along with the one attribute that was pressed, so a
  // pressed size is looked up as GarmentSize plus its value, starting from what is chosen now.
  const selectOption = (typeName: string, { value }: SelectorOption) =>
    selectVariant(findItemInAbstractProductWithSelector(variants, variant, { typeName, value }));
  // Takes just the property that was pressed, a format or a colour. The page itself is passed to
  // findInFamily as the state to start from, and if no design of the family fits, nothing is
  // chosen.
  const selectDesign = (wanted: Partial<Pick<CatalogueDesign, 'paperFormatId' | 'color'>>) => {
    const found = findInFamily(page.family, wanted, page);
    if (found) choose(chooseDesign(found));
  };
  // Shared by the three product pickers below, which differ mainly in the attribute they let the
  // customer choose. They all end in selectVariant, so a pick there replaces the whole variant and
  // not a single attribute.
  const picker = {
    products: variants,
    abstractProduct: {
      products: variants,
      productPageSelectors: selectors,
      categoryId: page.categoryId,
    },
    product: variant,
    isStudioSelection: page.isStudio,
    onSelectProduct: selectVariant,
  };
  // One flag serves two modals. With an active format among the variants the product picker opens,
  // and without one the list of paper formats does. Both spread this object first and then narrow
  // isVisible with isFormatOption, so the overrides must stay after the spread or both would open
  // together.
  const formats = sheet('showFormatsModal', 'view_design_family.format');
  const isFormatOption = !!page.activeFormat;
  const renderSizeChart = () => <SizeChartButton uri={page.content?.productSizeDetailsImage} />;
  // The list of colours mixes option objects from the variants with plain values from the family.
  // The typeof test in renderItem tells them apart, and each kind goes back the way it came:
  // objects through selectOption, plain values through selectDesign. In the format list,
  // nameOfChosen may give an empty text, which is why its fallback uses || and not ??.
  return (
    <>
      <ProductPickerModal
        {...sheet('showProductsModal', 'view_design_family.product')}
        {...picker}
        attribute={Attributes.ProductType}
      />
      <ProductPickerModal
        {...sheet('showThicknessModal', 'common.thickness')}
        {...picker}
        attribute={Attributes.CanvasThicknessType}
      />
      <ProductPickerModal
        {...formats}
        {...picker}
        isVisible={formats.isVisible && isFormatOption}
        title={tr('view_design_family.sizes')}
        attribute={page.formatTypeName ?? ''}
        hasFrame={page.frames.productId > 0}
        groupingAttribute={
          isPhoneCaseTypeId(productTypeId) ? Attributes.PhonecaseSubstrate : Attributes.Orientation
        }
      />
      <OptionListModal
        {...formats}
        isVisible={formats.isVisible && !isFormatOption}
        items={page.paperFormatIds}
        description={nameOfChosen(page, true) || lists.formatName(design.paperFormatId)}
        renderBottomItem={renderSizeChart}
        renderItem={(id) => (
          <FilterItem
            role="radio"
            image={lists.formatIcon(id)}
            accessibilityLabel={lists.formatName(id)}
            isSelected={id === design.paperFormatId}
            onPress={() => selectDesign({ paperFormatId: id })}
          />
        )}
      />
      <OptionListModal
        {...sheet('showSizesModal', 'view_design_family.sizes')}
        items={page.sizes}
        renderBottomItem={renderSizeChart}
        renderItem={(option) => (
          <ColorSwatch
            isNotCircle
            text={option.name}
            selected={option.value === page.activeSize?.value}
            onPress={() => selectOption(Attributes.GarmentSize, option)}
          />
        )}
      />
      <OptionListModal
        {...sheet('showColorsModal', 'view_design_family.colour')}
        items={[...page.colorOptions, ...page.designColors]}
        description={page.activeColor?.name}
        renderItem={(color) =>
          typeof color === 'object' ? (
            <ColorSwatch
              color={color.hexColor}
              color2={color.hexColor2}
              accessibilityLabel={color.name}
              selected={color.value === page.activeColor?.value}
              onPress={() => selectOption(Attributes.GarmentColor, color)}
            />
          ) : (
            <ColorSwatch
              color={String(color)}
              accessibilityLabel={nameOfColour(String(color))}
              selected={color === design.color}
              onPress={() => selectDesign({ color })}
            />
          )
        }
      />
    </>
  );
}

/** Paper, foil and corners of the same design. */
function FinishSheets({ page, sheet }: SheetsProps) {
  // These choices stay within the same design, so they go through chooseFinish with one property
  // at a time and need no search among variants or the family.
  const { choose, design, lists } = page;
  // Foils and trims are filtered by their own lookup first, so an id that the lists don't know
  // gets no swatch. The optional chaining after the same lookup covers the description, where the
  // current id may be unknown.
  return (
    <>
      <OptionListModal
        {...sheet('showPatternsModal', 'view_design_family.paper')}
        items={page.patterns}
        renderItem={(pattern) => (
          <NotebookPatternItem
            pattern={String(pattern)}
            selected={pattern === page.notebookPattern}
            onPress={() => choose(chooseFinish({ notebookPattern: pattern }))}
          />
        )}
      />
      <OptionListModal
        {...sheet('showSpotFinishesModal', 'filters.foil')}
        items={page.spotFinishes.filter(lists.foilOf)}
        description={lists.foilOf(design.spotFinishId)?.tagTr}
        renderItem={(id) => (
          <FoilSwatch
            spotFinishId={id}
            color={lists.foilOf(id)?.color}
            accessibilityLabel={lists.foilOf(id)?.tagTr}
            selected={id === design.spotFinishId}
            onPress={() => choose(chooseFinish({ spotFinishId: id }))}
          />
        )}
      />
      <OptionListModal
        {...sheet('showTrimsModal', 'card_editor.trim')}
        items={page.trims.filter(lists.trimOf)}
        description={lists.trimOf(design.trimId)?.tagTr}
        renderItem={(id) => (
          <FilterItem
            role="radio"
            image={lists.trimIcon(id)}
            accessibilityLabel={lists.trimOf(id)?.tagTr}
            isSelected={id === design.trimId}
            onPress={() => choose(chooseFinish({ trimId: id }))}
          />
        )}
      />
    </>
  );
}

interface OptionModalsProps {
  page: DesignPage;
  shownModal: ModalFlag | null;
  /**
   * Null closes whatever is open.
   */
  onOpen: (flag: ModalFlag | null) => void;
}

export function OptionModals({ page, shownModal, onOpen }: OptionModalsProps) {
  const { choose, frames } = page;
  const close = () => onOpen(null);
  // Builds the props for one sheet. Since shownModal holds one flag, asking for 'showTrimsModal'
  // while 'showSizesModal' is open gives isVisible false. Callers may override a property by
  // placing it after the spread.
  const sheet: SheetsProps['sheet'] = (flag, title) => ({
    isVisible: shownModal === flag,
    title: tr(title),
    onPress: close,
  });
  /** Opens once the sheet before is gone. */
  const [next, setNext] = useState<ModalFlag | null>(null);
  // Runs when the frames picker reports that it has closed. After an ordinary close next is null
  // and nothing opens. It is cleared afterwards, or the same modal would come back the next time
  // the picker closes.
  const openNext = () => {
    if (next) onOpen(next);
    setNext(null);
  };
  // The id is looked up among the bundle's items by productId first and then among the options by
  // id, because the picker is given both. An id of 0 skips the search and passes undefined, which
  // removes the frame; an id found in neither list ends the same way.
  const picker = {
    onPress: close,
    currentBindingProductId: frames.productId,
    // "No frame" is one of them, and has no id.
    onSelectBinding: (id: number) =>
      choose(
        chooseFrame(
          id
            ? (frames.bundle?.items?.find(({ productId }) => productId === id) ??
                frames.options.find((option) => option.id === id))
            : undefined,
        ),
      ),
  };
  // The quantity modal gets the price rows of the page and marks the one whose q is in the current
  // row. Without a row nothing is marked.
  return (
    <>
      <VariantSheets page={page} sheet={sheet} />
      <FinishSheets page={page} sheet={sheet} />
      <AbstractFramesPicker
        {...picker}
        isVisible={shownModal === 'showFramesModal'}
        onClosed={openNext}
        bundleGroup={frames.bundle}
        items={frames.options}
        renderBottomItem={() =>
          frames.bundle &&
          page.isReadyToHang && (
            <ReadyToHangLink
              onPress={() => {
                // Remembers what comes next and only closes the picker. Opening the other modal
                // happens in openNext, once onClosed fires, so that the two don't overlap.
                setNext('showReadyToHangModal');
                close();
              }}
            />
          )
        }
      />
      <ReadyToHangModal isVisible={shownModal === 'showReadyToHangModal'} dismissAction={close} />
      <QuantityModal
        visible={shownModal === 'showQuantityModal'}
        onRequestClose={close}
        quantities={page.rows}
        selectedQuantity={page.row?.q}
        onSelect={(quantity) => choose(chooseQuantity(quantity))}
        currency={page.currency}
      />
    </>
  );
}
