/*
 * Wraps its children in a light green View that grows by default; the caller's style comes last
 * and can undo that.
 */
import { View, type ViewProps } from 'react-native';
import { colors } from '../../common/theme/colors';

export const MemberFrame = ({ style, ...view }: ViewProps) => (
  <View {...view} style={[{ flexGrow: 1, backgroundColor: colors.lightGreen }, style]} />
);
