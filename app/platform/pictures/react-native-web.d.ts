/**
 * Types the one function that the web's picture loading replaces.
 */
declare module 'react-native-web/dist/modules/ImageLoader' {
  const ImageLoader: {
    load(uri: string, onLoad: (event: unknown) => void, onError: (event: unknown) => void): number;
  };
  export default ImageLoader;
}
