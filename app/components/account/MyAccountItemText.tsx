/*
 * Draws a pressable row with one line of plain text.
 */
import { BMText } from '../../common/designSystem/BMText';
import { MyAccountItem, type MyAccountItemProps } from './MyAccountItem';

export type MyAccountItemTextProps = MyAccountItemProps & { title?: string };

/**
 * Without a title, or with an empty one, nothing is drawn, not even an empty row.
 */
export const MyAccountItemText = ({ title, ...row }: MyAccountItemTextProps) =>
  title ? (
    <MyAccountItem {...row}>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {title}
      </BMText>
    </MyAccountItem>
  ) : null;
