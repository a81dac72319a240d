import { type ComponentType, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import type { EditorParams } from '../../../navigation/RouteParams';
import type { AbstractProductItem } from '../../../products/AbstractProduct';
import {
  isMugCaseApparelOrWallArtTypeId,
  isWallArtTypeId,
} from '../../../products/productTypePredicates';
import { isCountryEnabledInRealtimeConfig } from '../../../services/configuration/isCountryEnabledInRealtimeConfig';
import { isRemoteConfigEnabled } from '../../../services/configuration/remoteConfig';

export interface NativeDesignerProps {
  designId: DesignStructure['customerDesignId'];
  productTypeId: number;
  /** The chosen variant. */
  abstractItem?: AbstractProductItem;
  params: EditorParams;
  toggleLoading: (isLoading: boolean) => void;
}

/** Shows the designer of the phone's shell. While the app has none, its own editor serves everybody. */
export const NativeDesigner = undefined as ComponentType<NativeDesignerProps> | undefined;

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

/** Whether the design is made there; nothing while that is not known. */
export function useNativeDesigner(productTypeId: number | null | undefined) {
  const mayBe = !!NativeDesigner && isMugCaseApparelOrWallArtTypeId(productTypeId);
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
