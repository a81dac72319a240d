import { AppRegistry, Platform } from 'react-native';
import { AppRoot } from './AppRoot';

AppRegistry.registerComponent('Brightmoor', () => AppRoot);

if (Platform.OS === 'web') {
  AppRegistry.runApplication('Brightmoor', { rootTag: document.getElementById('root') });
}
