import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export interface CaptionLengthCounterProps {
  textLength?: number;
  maxTextLength?: number;
}

export const CaptionLengthCounter = ({
  textLength = 0,
  maxTextLength = 0,
}: CaptionLengthCounterProps) => (
  <ThemeText small color={colors.fontPrimaryLight5}>
    {tr('page_preview.caption_settings_modal.text_length_description', {
      numberOfCharacters: textLength,
    })}
    {` / ${maxTextLength}`}
  </ThemeText>
);
