/*
 * Draws a large primary button, or a medium text one for isLink; other props pass through
 * unchanged.
 */
import { Button } from '../../../common/designSystem/Button';

interface AuthButtonProps {
  isLink?: boolean;
  title: string;
  onPress: () => void;
  testID: string;
}

export const AuthButton = ({ isLink = false, ...button }: AuthButtonProps) => (
  <Button type={isLink ? 'text' : 'primary'} size={isLink ? 'medium' : 'large'} {...button} />
);
