/*
 * Lists the subcategories found by `categorySelector()` as accordion rows inside `ClipArtsScreen`.
 * Pressing through a row opens `ClipArtsDesignsModal` with that row's `clipArtCategoryId`, so the
 * next screen gets only the id and looks up the rest itself.
 */
import { FlatList } from 'react-native';
import { CategoryAccordionItem } from '../../components/catalogue/CategoryAccordionItem';
import { ClipArtsScreen } from '../../components/clipArts/ClipArtsScreen';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { useSecure } from '../../services/design/requests/useSecure';
import { categorySelector } from '../../state/clipArts';
import { useSelector } from '../../state/hooks';

/** The kinds of clip-arts that can go on the design. */
export default function ChooseDesignModal({ navigation }: ScreenProps<'ChooseDesignModal'>) {
  // `categories` is undefined as long as the selector finds no category; `FlatList` takes that as
  // an empty list, so the frame and its title are drawn without rows.
  const categories = useSelector(categorySelector())?.subCategories;
  useScreenFrame({ title: tr('chooseDesign') });
  return (
    <ClipArtsScreen>
      <FlatList
        data={categories}
        keyExtractor={({ clipArtCategoryId }) => String(clipArtCategoryId)}
        renderItem={({ item: { clipArtCategoryId, title, imageUrl } }) => (
          <CategoryAccordionItem
            item={{ title, imageUrl: imageUrl && useSecure(imageUrl) }}
            doRedirectForParentCategory={() =>
              navigation.navigate('ClipArtsDesignsModal', { clipArtCategoryId })
            }
          />
        )}
      />
    </ClipArtsScreen>
  );
}
