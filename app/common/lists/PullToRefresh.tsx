/** Loads a list anew when its top is pulled down: hand it over as `refreshControl`. */
export { RefreshControl as PullToRefresh } from 'react-native';
