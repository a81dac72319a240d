/** Browsers need none of it, and a start that loads none of it is a third shorter. */
export { Fragment as PhoneHelpers } from 'react';
