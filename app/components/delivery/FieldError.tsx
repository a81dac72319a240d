import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

/** What the shop finds wrong with a field, below it. */
export const FieldError = ({ message, testID }: { message?: string; testID?: string }) =>
  message ? (
    <ThemeText small role="alert" color={colors.inputError} testID={testID}>
      {message}
    </ThemeText>
  ) : null;
