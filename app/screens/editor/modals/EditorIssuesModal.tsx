/*
 * Connects the design issues dialog to the store and to navigation. Every way out hides the error
 * tray; ignoring the issues also leaves the screen, while fixing them stays and turns the
 * postponed issues on.
 */
import { useNavigation } from '@react-navigation/native';
import { DesignIssuesModal } from '../../../components/designIssues/DesignIssuesModal';
import { designIssuesSelector } from '../../../state/designStructureSelectors';
import { setShowPostponedIssues } from '../../../state/editor';
import { setShouldShowErrorTrayOnBack, showErrorTray } from '../../../state/errorTray';
import { useDispatch, useSelector } from '../../../state/hooks';

export default function EditorIssuesModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const close = () => dispatch(showErrorTray(false));
  return (
    <DesignIssuesModal
      designIssues={useSelector(designIssuesSelector)}
      visible={isOpen}
      onRequestClose={close}
      onIgnoreButtonPress={() => {
        close();
        // Both flags are cleared before `goBack`, so whatever reacts to leaving already finds them
        // false.
        dispatch(setShowPostponedIssues(false));
        dispatch(setShouldShowErrorTrayOnBack(false));
        navigation.goBack();
      }}
      onFixButtonPress={() => {
        close();
        // The pages mark them.
        dispatch(setShowPostponedIssues(true));
      }}
    />
  );
}
