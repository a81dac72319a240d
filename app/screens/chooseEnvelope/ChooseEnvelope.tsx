/*
 * Shows `StationeryScreen` for the type `envelopes`, handing on the route's params unchanged.
 */
import { StationeryScreen } from '../../components/stationery/StationeryScreen';
import type { ScreenProps } from '../../navigation/ScreenProps';

export default function ChooseEnvelope({ route }: ScreenProps<'ChooseEnvelope'>) {
  return <StationeryScreen params={route.params} type="envelopes" />;
}
