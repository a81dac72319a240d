import { AppRegistry, Platform } from 'react-native';
import { crashReports } from '../platform/crashReports';
import { AppRoot } from './AppRoot';
import { setUp } from './setUp';

setUp();

const Root = crashReports.wrapRoot(AppRoot);
AppRegistry.registerComponent('Brightmoor', () => Root);

if (Platform.OS === 'web') {
  AppRegistry.runApplication('Brightmoor', { rootTag: document.getElementById('root')! });
}
