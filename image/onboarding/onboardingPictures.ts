/**
 * Names the intro's pictures by literal paths, which Metro needs for bundling.
 */
export const onboardingPictures = {
  print: require('./print.webp'),
  personalise: require('./personalise.webp'),
  products: require('./products.webp'),
  notifications: require('./notifications.webp'),
};
