import ImageLoader from 'react-native-web/dist/modules/ImageLoader';
import { tryAgainOnline } from '../connectivity/tryAgainOnline';

// The app's own pictures, too, are loaded when they are shown first.
const { load } = ImageLoader;
ImageLoader.load = (uri, onLoad, onError) =>
  load(uri, onLoad, (event) => {
    tryAgainOnline(() => ImageLoader.load(uri, onLoad, onError));
    onError(event);
  });
