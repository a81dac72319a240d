/*
 * Shows the length of a caption followed by its limit. It neither counts the text nor enforces the
 * limit; the caller passes both numbers.
 */
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { trCount } from '../../localisation/trCount';

export interface CaptionLengthCounterProps {
  textLength?: number;
  maxTextLength?: number;
}

export const CaptionLengthCounter = ({
  textLength = 0,
  maxTextLength = 0,
}: CaptionLengthCounterProps) => (
  <ThemeText small color={colors.fontPrimaryLight5}>
    {trCount('page_preview.caption_settings_modal.text_length_description', textLength, {
      numberOfCharacters: textLength,
    })}
    {` / ${maxTextLength}`}
  </ThemeText>
);
