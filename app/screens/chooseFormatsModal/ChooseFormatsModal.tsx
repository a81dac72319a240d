/*
 * Draws a bottom sheet with one block for each selector of the abstract product, and changes the
 * open design through `changeAbstractProductFormat`. A picked variant is dispatched at once, while
 * a typed wall size waits in `size` until the customer confirms. `change` carries both kinds and
 * counts what is under way; `confirm` and `leave` share `isLeaving`, so that the sheet goes back
 * once only. The product, quantity and dimensions come from the store, so the blocks follow it
 * after a change.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { Spinner } from '../../common/loading/Spinner';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { AttributeSelector } from '../../components/product/AttributeSelector';
import type { Size } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { Attributes } from '../../products/Attributes';
import { changeAbstractProductFormat } from '../../services/design/variants/changeAbstractProductFormat';
import { abstractProductSelector, productItemSelector } from '../../state/appLandingSelectors';
import {
  orderQuantitySelector,
  posterBindingProductIdSelector,
} from '../../state/designOptionSelectors';
import { hasVariantsSelector } from '../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { CustomSizeInput } from './CustomSizeInput';

/** In which variant the open design is made: a pick changes it at once. */
export default function AbstractFormatsTray({
  navigation,
  route: { params },
}: ScreenProps<'ChooseFormatsModal'>) {
  // `onClose` runs on confirmation only, not when the sheet is dismissed. With `skipGoingBack` the
  // caller's `onClose` has to do the navigating, as `confirm` then leaves the sheet where it is.
  const { onClose, skipGoingBack = false } = params ?? {};
  const dispatch = useDispatch();
  const abstractProduct = useSelector(abstractProductSelector);
  const product = useSelector(productItemSelector);
  // A product page opens the sheet before there is a design: show prices for the shop's default quantity.
  const quantity = useSelector((state) =>
    hasVariantsSelector(state) ? orderQuantitySelector(state) : undefined,
  );
  // Without dimensions the block for the wall size is not drawn, even if the product has that
  // selector.
  const dimensions = useSelector(({ designStructure }) => designStructure.dimensions);
  const hasFrame = Boolean(useSelector(posterBindingProductIdSelector));
  // Undefined until `CustomSizeInput` reports a size, so confirming an untouched wall size changes
  // nothing.
  const [size, setSize] = useState<Size>();
  // A count and not a flag, because picks may overlap: two make it 2, and when the first ends the
  // 1 that is left keeps the spinner in place of the done button.
  const [running, setRunning] = useState(0);
  // A ref, so that `confirm` sees after its `await` that the sheet was dismissed in the meantime;
  // a state value would still be the one from the render in which the button was pressed.
  const isLeaving = useRef(false);

  // Passes on the result of the dispatch, which `confirm` reads as success or failure. A thrown
  // error reaches the caller too.
  async function change(what: Parameters<typeof changeAbstractProductFormat>[0]) {
    setRunning((count) => count + 1);
    try {
      return await dispatch(changeAbstractProductFormat(what));
    } finally {
      // In `finally`, since a failed change would otherwise leave the spinner up and the done
      // button out of reach.
      setRunning((count) => count - 1);
    }
  }

  // A second call does nothing: another `goBack` would also close the screen beneath.
  function leave() {
    if (isLeaving.current) return;
    isLeaving.current = true;
    navigation.goBack();
  }

  async function confirm() {
    // A falsy result keeps the sheet open with the typed size still in it, so the customer can try
    // again.
    if (size && !(await change({ size }))) return;
    // Dismissed while the size was being saved: `onClose` must not run for a sheet that is already
    // going.
    if (isLeaving.current) return;
    onClose?.();
    if (!skipGoingBack) leave();
  }

  // The wall size stays even when it is marked as hidden; other hidden selectors are dropped.
  const selectors = (abstractProduct?.productPageSelectors ?? []).filter(
    ({ isHidden, typeName }) => !isHidden || typeName === Attributes.WallpaperSize,
  );
  // In the same order as `selectors`, as the blocks use their index to cut this list: of three
  // names, the block at index 1 omits the third, the choice that comes after it.
  const names = selectors.map(({ typeName }) => typeName);
  // The last name, the wall size included, and undefined for an empty list. If the wall size comes
  // last, this differs from `priced`, which is then the choice before it.
  const keyAttribute = names.at(-1);
  // The last choice names the prices. A wall is measured, and no choice.
  const priced = names.findLast((name) => name !== Attributes.WallpaperSize);

  return (
    <BottomSheet
      isVisible
      onClose={leave}
      title={tr('editor.formats')}
      testID="formats_tray"
      right={
        running > 0 ? (
          <View style={styles.check}>
            <Spinner color={colors.primary} />
          </View>
        ) : (
          <NavBarButton
            isRight
            accessibilityLabel={tr('common.done')}
            testID="formats_tray.done"
            onPress={confirm}
            iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />}
          />
        )
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {abstractProduct && product
          ? selectors.map((selector, index) =>
              selector.typeName === Attributes.WallpaperSize ? (
                dimensions && (
                  <CustomSizeInput
                    key={selector.typeName}
                    productPageSelector={selector}
                    dimensions={dimensions}
                    onCustomSizeChanged={setSize}
                  />
                )
              ) : (
                <View key={selector.typeName} style={styles.block}>
                  <ThemeText base bold role="heading" style={styles.title}>
                    {selector.name}
                  </ThemeText>
                  <AttributeSelector
                    attribute={selector.typeName}
                    products={abstractProduct.products}
                    abstractProduct={abstractProduct}
                    product={product}
                    onSelect={(variant) => change({ variant })}
                    attributesToOmit={names.slice(index + 1)}
                    keyAttribute={keyAttribute}
                    quantity={quantity}
                    isPriceHidden={selector.typeName !== priced}
                    hasFrame={hasFrame && selector.typeName === priced}
                  />
                </View>
              ),
            )
          : null}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  check: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  content: { gap: 20, paddingBottom: 16 },
  block: { gap: 10 },
  title: { paddingHorizontal: 20 },
});
