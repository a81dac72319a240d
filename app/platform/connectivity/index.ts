import { addEventListener, configure, type NetInfoState } from '@react-native-community/netinfo';
import type { Connectivity } from './types';

export type * from './types';

// Whether the shop can be reached is asked of the shop itself.
configure({ reachabilityShouldRun: () => false });

const isExpensive = ({ details }: NetInfoState) =>
  details && 'isConnectionExpensive' in details ? (details.isConnectionExpensive ?? null) : null;

export const connectivity = {
  start: (callback) =>
    addEventListener((state) =>
      callback({
        online: state.isConnected ?? false,
        netInfo: { isConnectionExpensive: isExpensive(state), reach: state.type.toUpperCase() },
      }),
    ),
} satisfies Connectivity;
