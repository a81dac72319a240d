import { BMText } from '../../common/designSystem/BMText';

/** The sides of the row, and its icon. */
const BESIDE = 72;

/** What a row of the account is called. */
export const MyAccountItemTitle = ({ children }: { children: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="regular" beside={BESIDE}>
    {children}
  </BMText>
);
