import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

/** What the shop finds wrong with a field, below it. By ear it comes with the field's name. */
export const FieldError = ({ message, testID }: { message?: string; testID?: string }) =>
  message ? (
    <ThemeText small aria-hidden color={colors.inputError} testID={testID}>
      {message}
    </ThemeText>
  ) : null;
