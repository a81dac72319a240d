import { StyleSheet, View, type ViewProps } from 'react-native';
import { FontText } from '../../canvas/text/FontText';

/** On the screen, however thick the book is. */
export const displayedSpineWidth = 22;

interface SpineViewProps extends Pick<ViewProps, 'style'> {
  title?: string;
  dateOnSpine?: string;
  width: number;
  height: number;
  fontSize?: number;
}

const text = { fontFamily: 'OpenSans-Regular', numberOfLines: 1 };

/** The back of a book as it stands on the shelf. What is written on it runs down. */
export function SpineView({
  title = '',
  dateOnSpine = '',
  width,
  height,
  fontSize = 9,
  style,
}: SpineViewProps) {
  const lying = {
    width: height,
    height: width,
    left: (width - height) / 2,
    top: (height - width) / 2,
  };
  return (
    <View style={[{ width, height }, style]}>
      <View style={[styles.texts, lying]}>
        <FontText {...text} style={[styles.text, styles.title, { fontSize }]}>
          {title}
        </FontText>
        <FontText {...text} style={[styles.text, { fontSize }]}>
          {dateOnSpine}
        </FontText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  texts: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingHorizontal: 10,
    transform: [{ rotate: '90deg' }],
  },
  text: { color: '#000000' },
  /** A long one leaves the date its room. */
  title: { flexShrink: 1 },
});
