/** Parameter names of analytics events; like the events, the reports count on these texts. */
export const AnalyticsProperty = {
  STATUS: 'status',
  START_TS: 'start_ts',
  WIDTH: 'width',
  HEIGHT: 'height',
  URI: 'uri',
  SCREEN: 'screen',
  VIEW: 'view',
  IMAGES_COUNT: 'images_count',
  COVER: 'cover',
  QUANTITY: 'quantity',
  ERROR_MESSAGE: 'error_message',
  COUNT: 'count',
  BUTTON: 'button',
  CLICK: 'click',
} as const;
