import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { shellModule } from '../../../platform/shellModule';
import {
  isMugCaseApparelOrWallArtTypeId,
  isWallArtTypeId,
} from '../../../products/productTypePredicates';
import { isCountryEnabledInRealtimeConfig } from '../../../services/configuration/isCountryEnabledInRealtimeConfig';
import { isRemoteConfigEnabled } from '../../../services/configuration/remoteConfig';

/** It is rolled out by country, by system and, for wall art, by product. */
export async function fetchEditorConfig(productTypeId: number) {
  const isAndroid = Platform.OS === 'android';
  if (!isAndroid && Platform.OS !== 'ios') return false;
  const isWallArt = isWallArtTypeId(productTypeId);
  return (
    isRemoteConfigEnabled(isAndroid ? 'new_editor_android' : 'new_editor') &&
    (!isWallArt ||
      isRemoteConfigEnabled(isAndroid ? 'new_editor_wall_arts_android' : 'new_editor_wall_arts')) &&
    isCountryEnabledInRealtimeConfig(
      isAndroid ? 'is_new_editor_enabled_android_countries' : 'is_new_editor_enabled_countries',
      false,
    )
  );
}

/** The product designer of the phone's shell; without it, the app's own editor serves everybody. */
const hasNativeDesigner = () => !!shellModule('RNNativeEditorModule');

/** Whether the design is made there; nothing while that is not known. */
export function useNativeDesigner(productTypeId: number | null | undefined) {
  const mayBe = isMugCaseApparelOrWallArtTypeId(productTypeId) && hasNativeDesigner();
  const [isEnabled, setIsEnabled] = useState<boolean>();
  useEffect(() => {
    if (!mayBe || !productTypeId) return;
    let isShown = true;
    const take = (answer: boolean) => isShown && setIsEnabled(answer);
    fetchEditorConfig(productTypeId).then(take, () => take(false));
    return () => {
      isShown = false;
    };
  }, [mayBe, productTypeId]);
  return mayBe ? isEnabled : false;
}
