import { useState } from 'react';
import { OptionListModal } from '../../common/modals/OptionListModal';
import { tr } from '../../localisation/tr';
import type { AbstractProductItem, SelectorOption } from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import { findItemInAbstractProductWithSelector } from '../../products/abstractProductItems';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { ColorSwatch } from '../catalogue/ColorSwatch';
import { FilterItem } from '../catalogue/FilterItem';
import { FoilSwatch } from '../catalogue/FoilSwatch';
import { AbstractFramesPicker } from '../product/AbstractFramesPicker';
import { FramesModal } from '../product/FramesModal';
import { NotebookPatternItem } from '../product/NotebookPatternItem';
import { ProductPickerModal } from '../product/ProductPickerModal';
import { QuantityModal } from '../product/QuantityModal';
import { ReadyToHangModal } from '../product/ReadyToHangModal';
import { SizeChartButton } from '../product/SizeChartButton';
import {
  chooseDesign,
  chooseFinish,
  chooseFrame,
  chooseQuantity,
  chooseVariant,
} from './DesignChoices';
import type { DesignPage } from './DesignPage';
import { findInFamily } from './describeDesignPage';
import { ReadyToHangLink } from './ReadyToHangLink';
import type { FinishLists } from './useFinishLists';

/** What opens above the page, one at a time. */
export type ModalFlag =
  | 'showFormatsModal'
  | 'showSizesModal'
  | 'showTrimsModal'
  | 'showFramesModal'
  | 'showAbstractFramesModal'
  | 'showThicknessModal'
  | 'showPatternsModal'
  | 'showColorsModal'
  | 'showProductsModal'
  | 'showSpotFinishesModal'
  | 'showQuantityModal'
  | 'showReadyToHangModal';

interface OptionModalsProps {
  page: DesignPage;
  lists: FinishLists;
  /** The sheet that is open. */
  shownModal: ModalFlag | null;
  onOpen: (flag: ModalFlag | null) => void;
  /** What is chosen, in words. */
  description?: string;
}

export function OptionModals({ page, lists, shownModal, onOpen, description }: OptionModalsProps) {
  const { choose, design, productTypeId, family, frames, variant } = page;
  const { variants, selectors } = page.page;
  const close = () => onOpen(null);
  /** Opens once the sheet before is gone. */
  const [next, setNext] = useState<ModalFlag | null>(null);
  const openNext = () => {
    if (next) onOpen(next);
    setNext(null);
  };

  const selectVariant = (each: AbstractProductItem | undefined) =>
    each && choose(chooseVariant(each, productTypeId));
  const selectOption = (typeName: string, { value }: SelectorOption) =>
    selectVariant(findItemInAbstractProductWithSelector(variants, variant, { typeName, value }));
  const selectDesign = (wanted: Partial<Pick<CatalogueDesign, 'paperFormatId' | 'color'>>) => {
    const found = findInFamily(family, wanted, page);
    if (found) choose(chooseDesign(found));
  };
  const selectFrame = (id: number) =>
    choose(
      chooseFrame(
        id
          ? (frames.bundle?.items?.find(({ productId }) => productId === id) ??
              frames.options.find((option) => option.id === id))
          : undefined,
      ),
    );

  const picker = {
    onPress: close,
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
  const isFormatOption = !!page.activeFormat;
  const renderSizeChart = () => <SizeChartButton uri={page.content?.productSizeDetailsImage} />;

  return (
    <>
      <ProductPickerModal
        {...picker}
        isVisible={shownModal === 'showProductsModal'}
        title={tr('view_design_family.product')}
        attribute={Attributes.ProductType}
      />
      <ProductPickerModal
        {...picker}
        isVisible={shownModal === 'showThicknessModal'}
        title={tr('common.thickness')}
        attribute={Attributes.CanvasThicknessType}
      />
      <ProductPickerModal
        {...picker}
        isVisible={shownModal === 'showFormatsModal' && isFormatOption}
        title={tr('view_design_family.sizes')}
        attribute={page.formatTypeName ?? ''}
        groupingAttribute={Attributes.Orientation}
      />
      <OptionListModal
        isVisible={shownModal === 'showFormatsModal' && !isFormatOption}
        onPress={close}
        title={tr('view_design_family.format')}
        items={page.paperFormatIds}
        description={description || lists.formatName(design.paperFormatId)}
        renderBottomItem={renderSizeChart}
        renderItem={(id) => (
          <FilterItem
            image={lists.formatIcon(id)}
            accessibilityLabel={lists.formatName(id)}
            isSelected={id === design.paperFormatId}
            onPress={() => selectDesign({ paperFormatId: id })}
          />
        )}
      />
      <OptionListModal
        isVisible={shownModal === 'showSizesModal'}
        onPress={close}
        title={tr('view_design_family.sizes')}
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
        isVisible={shownModal === 'showColorsModal'}
        onPress={close}
        title={tr('view_design_family.colour')}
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
              accessibilityLabel={String(color)}
              selected={color === design.color}
              onPress={() => selectDesign({ color })}
            />
          )
        }
      />
      <OptionListModal
        isVisible={shownModal === 'showPatternsModal'}
        onPress={close}
        title={tr('view_design_family.paper')}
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
        isVisible={shownModal === 'showSpotFinishesModal'}
        onPress={close}
        title={tr('filters.foil')}
        items={page.spotFinishes}
        description={lists.foilOf(design.spotFinishId)?.tagTr}
        renderItem={(id) => {
          const foil = lists.foilOf(id);
          return foil ? (
            <FoilSwatch
              spotFinishId={id}
              color={foil.color}
              accessibilityLabel={foil.tagTr}
              selected={id === design.spotFinishId}
              onPress={() => choose(chooseFinish({ spotFinishId: id }))}
            />
          ) : null;
        }}
      />
      <OptionListModal
        isVisible={shownModal === 'showTrimsModal'}
        onPress={close}
        title={tr('filters.trim')}
        items={page.trims}
        description={lists.trimOf(design.trimId)?.tagTr}
        renderItem={(id) => {
          const trim = lists.trimOf(id);
          return trim ? (
            <FilterItem
              image={lists.trimIcon(id)}
              accessibilityLabel={trim.tagTr}
              isSelected={id === design.trimId}
              onPress={() => choose(chooseFinish({ trimId: id }))}
            />
          ) : null;
        }}
      />
      <AbstractFramesPicker
        isVisible={shownModal === 'showAbstractFramesModal'}
        onPress={close}
        onClosed={openNext}
        bundleGroup={frames.bundle}
        currentBindingProductId={frames.productId}
        onSelectBinding={selectFrame}
        renderBottomItem={() =>
          page.isReadyToHang && (
            <ReadyToHangLink
              onPress={() => {
                setNext('showReadyToHangModal');
                close();
              }}
            />
          )
        }
      />
      <FramesModal
        isVisible={shownModal === 'showFramesModal'}
        onPress={close}
        items={frames.options}
        currentBindingProductId={frames.productId}
        onSelectBinding={selectFrame}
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
