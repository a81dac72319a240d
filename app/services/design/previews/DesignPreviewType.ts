/** What the shop can picture of a saved design. Scenes may have other names, too. */
export enum DesignPreviewType {
  MUG_LEFT_SIDE = 'preview_mug_left_side_medium',
  MUG_RIGHT_SIDE = 'preview_mug_right_side_medium',
  MUG_CENTER = 'preview_mug_center_medium',
  DEFAULT = 'design_preview_default',
  DEFAULT_SCENE = 'default',
  MODEL_3D = '3d-model',
  /** The address of a page on which the product can be turned around. */
  VIEWER_3D = 'ar-viewer',
  /** The design alone, in its frame when it has one. */
  NO_SCENE = 'noscene',
  CAMERA_3D = '3d-camera-viewer',
}
