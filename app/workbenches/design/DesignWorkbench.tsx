import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { useInsets } from '../../common/useInsets';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import { openCanvasEditor } from '../../services/design/opening/openLaidOutEditor';
import { useDispatch, useSelector } from '../../state/hooks';
import { Account } from './components/Account';
import { DraftList } from './components/DraftList';
import { OpenDesign } from './components/OpenDesign';

const TEMPLATES = [
  { title: 'Card', id: 'party-grid-portrait-stone', categoryId: 620 },
  { title: 'Photo book', id: 'photobook-soft-20x20', categoryId: 801 },
  { title: 'Calendar', id: 'calendar-lora-landscape-stone', categoryId: 312 },
];
const CANVAS = 2101;

/** The stored design, changed and saved as the editors do it. */
export function DesignWorkbench() {
  const dispatch = useDispatch();
  const { top, bottom } = useInsets();
  const isLoaded = useSelector((state) => state.global.isStoreLoaded);
  if (!isLoaded) return null;
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: bottom + 48 }]}
    >
      <BMText accessibilityRole="header" fontStyle="headlineMedium" fontWeight="bold" fontSize={24}>
        Designs
      </BMText>
      <Account />
      <View style={styles.templates}>
        {TEMPLATES.map(({ title, id, categoryId }) => (
          <Button
            key={id}
            type="secondary"
            size="small"
            title={title}
            onPress={() =>
              dispatch(loadPublicDesign({ encPublicDesignId: id, categoryId, quantity: 1 }))
            }
          />
        ))}
        <Button
          type="secondary"
          size="small"
          title="Canvas"
          onPress={() => dispatch(openCanvasEditor({ productId: CANVAS }))}
        />
      </View>
      <OpenDesign />
      <DraftList />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.neutral10 },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 16, gap: 16 },
  templates: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
