/*
 * Offers background colours for the birth poster and dispatches the tapped one.
 */
import { StyleSheet, View } from 'react-native';
import { ColorOptions } from '../../../../canvas/text/ColorOptions';
import { colors } from '../../../../common/theme/colors';
import { setBirthPosterBackgroundColor } from '../../../../services/design/birthPoster/babyThunks';
import { pagesSelector } from '../../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';

const BIRTH_POSTER_COLORS = [
  '#faf9f5',
  '#f2f2f2',
  '#fdf6ef',
  '#ecf5e9',
  '#e4f2f7',
  '#f9edef',
  '#ffffff',
];

export function BirthPosterColorsTray() {
  const dispatch = useDispatch();
  // The first page stands for the whole poster here; without pages nothing is selected.
  const current = useSelector((state) => pagesSelector(state)[0]?.backgroundColor);
  // A colour outside the list is put in front so that the current choice can still be seen:
  // '#123456' gives eight swatches, '#f2f2f2' the usual seven. The comparison is exact, so
  // '#F2F2F2' would count as a colour of its own.
  const isOwn = !!current && !BIRTH_POSTER_COLORS.includes(current);
  return (
    <View style={styles.tray}>
      <ColorOptions
        colors={isOwn ? [current, ...BIRTH_POSTER_COLORS] : BIRTH_POSTER_COLORS}
        selectedValue={current}
        onSelect={(color) => dispatch(setBirthPosterBackgroundColor(color))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ tray: { paddingVertical: 12, backgroundColor: colors.white } });
