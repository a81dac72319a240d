import type { AuthAnswer } from '../../services/login/authRequests';

export interface SocialButtonProps {
  /** While the network or the shop is asked. */
  activityIndicatorCallback: (isOn: boolean) => void;
  onSuccess: (answer: AuthAnswer) => void;
  onError: (message: string) => void;
  onCancel: () => void;
}
