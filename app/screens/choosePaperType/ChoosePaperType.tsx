/*
 * Shows `StationeryScreen` for the type `substrate`, handing on the route's params unchanged.
 */
import { StationeryScreen } from '../../components/stationery/StationeryScreen';
import type { ScreenProps } from '../../navigation/ScreenProps';

export default function ChoosePaperType({ route }: ScreenProps<'ChoosePaperType'>) {
  return <StationeryScreen params={route.params} type="substrate" />;
}
