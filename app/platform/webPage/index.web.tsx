import { View } from 'react-native';
import type { WebPageProps } from './types';

export const WebPage = ({ uri, label, style }: WebPageProps) => (
  <View style={style}>
    <iframe src={uri} title={label} style={{ flex: 1, border: 0 }} />
  </View>
);
