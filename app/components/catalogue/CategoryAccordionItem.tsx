/*
 * Shows a category as a header row and, while it is open, a row for each of its subcategories. A
 * press on the header always reports to the parent and also opens or closes a category that has
 * something below it; a press on a subcategory goes to goToCategory. Whether it is open is kept
 * here, and an effect tells the parent when the rows have appeared.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import { useLatest } from '../../helpers/useLatest';
import type { ProductItem } from '../../products/AppLanding';
import {
  ARROW_SIZE,
  getTitleSize,
  isSmallScreen,
  pictureColumn,
  categoryListStyles as styles,
} from './categoryListStyles';

export interface CategoryAccordionItemProps {
  item: ProductItem;
  /** At the start. */
  isExpanded?: boolean;
  /**
   * Gets the pressed subcategory first, then the category it belongs to. Without this callback the
   * rows are still shown, but a press on them does nothing.
   */
  goToCategory?: (subcategory: ProductItem, category: ProductItem) => void;
  /** Called at every press on the category itself. */
  doRedirectForParentCategory: (category: ProductItem) => void;
  /** Its subcategories are there to be seen. */
  onExpandSubcategories?: () => void;
}

const iconOf = (hasSubcategories: boolean, isOpen: boolean): MaterialIconName => {
  // A category without subcategories gets the same arrow as the subcategory rows, as there is
  // nothing to open.
  if (!hasSubcategories) return 'keyboard-arrow-right';
  return isOpen ? 'keyboard-arrow-down' : 'keyboard-arrow-up';
};

/** A category with its picture, which opens to show the categories below it. */
export function CategoryAccordionItem({
  item,
  isExpanded = false,
  goToCategory,
  doRedirectForParentCategory,
  onExpandSubcategories,
}: CategoryAccordionItemProps) {
  const { title = '', imageUrl, productItems } = item;
  const subcategories = productItems ?? [];
  const hasSubcategories = subcategories.length > 0;
  // isExpanded counts only at the first render; a later change of the prop neither opens nor
  // closes the item. A category without subcategories starts closed even if it is set.
  const [isOpen, setIsOpen] = useState(isExpanded && hasSubcategories);

  const letterScale = useLetterScale();
  // Starts with the same value as isOpen, so an item that is open from the start does not call
  // onExpandSubcategories.
  const wasOpen = useRef(isOpen);
  const latestOnExpand = useLatest(onExpandSubcategories);
  // Runs after the rows are rendered and calls back only on the step from closed to open. The
  // callback is read through a ref, so a new function from the parent does not run the effect
  // again.
  useEffect(() => {
    if (isOpen && !wasOpen.current) latestOnExpand.current?.();
    wasOpen.current = isOpen;
  }, [isOpen]);

  function press() {
    doRedirectForParentCategory(item);
    if (hasSubcategories) setIsOpen(!isOpen);
  }

  // The title may take one line more than it has words, up to three: one word gets 2 lines, "Photo
  // gifts" gets 3, and so does a longer title. The place in the key keeps subcategories of the
  // same name apart.
  return (
    <View style={styles.item}>
      <TouchableOpacity
        aria-expanded={hasSubcategories ? isOpen : undefined}
        testID={title}
        accessibilityLabel={title}
        onPress={press}
        style={styles.header}
      >
        {imageUrl ? (
          <View style={pictureColumn(letterScale)}>
            <PreloadableImage
              source={{ uri: imageUrl }}
              resizeMode="contain"
              style={styles.picture}
            />
          </View>
        ) : null}
        <ThemeText
          bold
          adjustsFontSizeToFit
          numberOfLines={Math.min(title.split(/\s+/).length + 1, 3)}
          ellipsizeMode="tail"
          size={getTitleSize(title, letterScale)}
          style={styles.title}
        >
          {title}
        </ThemeText>
        <MaterialIcon
          name={iconOf(hasSubcategories, isOpen)}
          size={ARROW_SIZE}
          color={colors.fontPrimaryLight3}
        />
      </TouchableOpacity>
      {isOpen ? (
        <View style={styles.subcategories}>
          {subcategories.map((subcategory, index) => (
            <TouchableOpacity
              key={`${index} ${subcategory.name}`}
              {...namesOf(`${subcategory.title} subcategory`)}
              onPress={() => goToCategory?.(subcategory, item)}
              style={styles.row}
            >
              <ThemeText
                base
                small={isSmallScreen}
                numberOfLines={3}
                style={styles.subcategoryTitle}
              >
                {subcategory.title}
              </ThemeText>
              <MaterialIcon
                name="keyboard-arrow-right"
                size={24}
                color={colors.fontPrimaryLight3}
              />
            </TouchableOpacity>
          ))}
        </View>
      ) : null}
    </View>
  );
}
