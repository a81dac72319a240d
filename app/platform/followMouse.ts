/** Phones have none, and lists know what a tablet's does. */
export const followMouse = () => {};
