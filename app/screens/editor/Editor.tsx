/*
 * Hands the route's params to EditorScreen, which does the rest.
 */
import type { ScreenProps } from '../../navigation/ScreenProps';
import { EditorScreen } from './EditorScreen';

export default function Editor({ route }: ScreenProps<'Editor'>) {
  return <EditorScreen params={route.params} />;
}
