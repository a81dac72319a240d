export enum LayoutType {
  MAIN = 'main',
  NORMAL = 'normal',
  FIT = 'fit',
  FULL = 'full',
}

/** The one-photo layouts whose frame takes its shape from the photo. */
export type ResponsiveLayoutType = LayoutType.NORMAL | LayoutType.FIT | LayoutType.FULL;
