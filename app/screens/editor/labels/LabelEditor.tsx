import { useMemo, useState } from 'react';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { tr } from '../../../localisation/tr';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { ProductType } from '../../../products/ProductType';
import { styleLabels } from '../../../services/design/labelThunks';
import * as editor from '../../../state/editor';
import { BottomTrayItemKey, EditorMode } from '../../../state/editor';
import { isDeletingPagesSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { EditorAdditions } from '../EditorContext';
import { EditorScreen } from '../EditorScreen';
import { EditorTitleText } from '../header/EditorTitle';
import type { BottomTrayEntry } from '../trays/BottomTrayEntry';
import { TextTray } from '../trays/TextTray';
import { AddressLabelTextEditor } from './AddressLabelTextEditor';
import { DeleteStickersBar } from './DeleteStickersBar';
import { AddLabelButton } from './LabelButtons';
import { LabelPageWrapper } from './LabelPageWrapper';

const oneBelowTheOther = {
  verticalScroll: true,
  followsNewPages: true,
  pageWrapper: LabelPageWrapper,
};

const trays: BottomTrayEntry[] = [
  {
    key: BottomTrayItemKey.TEXT,
    translationKey: 'common_format_text',
    iconName: 'title',
    isAvailable: () => true,
    view: TextTray,
  },
  {
    key: BottomTrayItemKey.DELETE,
    translationKey: 'common.delete',
    iconName: 'delete',
    isAvailable: () => true,
    view: DeleteStickersBar,
  },
];

/** Ends the choice of labels that are to go. */
function CancelDeleteButton() {
  const dispatch = useDispatch();
  return (
    <NavBarButton
      title={tr('common.cancel')}
      onPress={() =>
        dispatch(editor.setPartialState({ mode: EditorMode.DEFAULT, bottomTrayItem: undefined }))
      }
      testID="labelEditor.cancel"
    />
  );
}

/** Address labels and place cards: all of them below each other, in one look. */
export default function LabelEditor({ route }: ScreenProps<'LabelEditor'>) {
  const dispatch = useDispatch();
  const [isTyping, setIsTyping] = useState(false);
  const isDeleting = useSelector(isDeletingPagesSelector);
  const params = useMemo(
    () => ({ editedDesignType: ProductType.AddressLabelSticker, ...route.params }),
    [route.params],
  );
  const additions = useMemo<EditorAdditions>(
    () => ({
      trays,
      allowEmptyBottomTrayView: true,
      onTextFramePress: () => setIsTyping(true),
      styleTexts: (change) => dispatch(styleLabels(change)),
    }),
    [dispatch],
  );

  return (
    <>
      <EditorScreen
        params={params}
        testID="labelEditor"
        pageList={oneBelowTheOther}
        additions={additions}
        header={
          isDeleting
            ? {
                title: <EditorTitleText textKey="common_select_stickers" />,
                left: <CancelDeleteButton />,
                right: null,
              }
            : { title: <AddLabelButton type="primary" testID="labelEditor.addLabelButton" /> }
        }
      />
      <AddressLabelTextEditor isVisible={isTyping} onModalHide={() => setIsTyping(false)} />
    </>
  );
}
