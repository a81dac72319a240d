// Loads the scripts of later screens. Only the first import of all is sure to run before them.
import 'expo/src/async-require/index';
import { AppRegistry, Platform, type RootTag } from 'react-native';
import { followMouse } from '../platform/followMouse';
import { AppRoot } from './AppRoot';
import { preloadScreens } from './screens';
import { setUp } from './setUp';

setUp();
followMouse();

// The phones' projects, which Expo makes, ask for "main".
for (const name of ['Brightmoor', 'main']) AppRegistry.registerComponent(name, () => AppRoot);

if (Platform.OS === 'web') {
  // In the browser the tag is the page's element; the types know the phone's alone.
  const rootTag = document.getElementById('root') as unknown as RootTag;
  AppRegistry.runApplication('Brightmoor', { rootTag, initialProps: {} });
}

// Not before the first screen has all that it needs.
setTimeout(preloadScreens, 3000);
