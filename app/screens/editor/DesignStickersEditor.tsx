/*
 * Opens the shared EditorScreen with this route's params and a test id of its own.
 */
import type { ScreenProps } from '../../navigation/ScreenProps';
import { EditorScreen } from './EditorScreen';

export default function DesignStickersEditor({ route }: ScreenProps<'DesignStickersEditor'>) {
  return <EditorScreen params={route.params} testID="DesignStickersEditor" />;
}
