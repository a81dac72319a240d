import { BMText } from '../../common/designSystem/BMText';

/** The sides of the row, and its icon. */
const BESIDE = 72;

export const MyAccountItemTitle = ({ children }: { children: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="regular" beside={BESIDE}>
    {children}
  </BMText>
);
