import { tr } from '../localisation/tr';
import { EmptyListView } from './catalogue/EmptyListView';

interface LoadFailedProps {
  onRetry: () => void;
  testID?: string;
}

/** In the place of what did not come. */
export const LoadFailed = ({ onRetry, testID }: LoadFailedProps) => (
  <EmptyListView
    infoText={tr('errorBoundary.main_text')}
    buttonText={tr('common.try_again')}
    onButtonPress={onRetry}
    testID={testID}
  />
);
