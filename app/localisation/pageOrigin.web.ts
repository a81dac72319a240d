/**
 * The browser's protocol ends in a colon, "https:", which is removed.
 */
export const pageOrigin = () => ({
  scheme: window.location.protocol.replace(':', ''),
  host: window.location.host,
});
