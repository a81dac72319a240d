import { useRef, useState } from 'react';
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { LowDPIWarningModalContainer } from '../LowDPIWarningModal';
import { DesignIssuesModal } from './DesignIssuesModal';

interface IssuesBeforeOrderProps {
  /** Keep them while it closes. */
  issues: DesignIssueSummary[];
  isOpen: boolean;
  onClose: () => void;
  onFix: () => void;
  /** From the warning of a photo's resolution. */
  onBackToEditing: () => void;
  /** The design is ordered as it is. */
  onOrder: () => void;
}

/**
 * Says what is wrong with a design that is about to be ordered. Where a photo has too few points, the
 * customer has to agree before it is.
 */
export function IssuesBeforeOrder({
  issues,
  isOpen,
  onClose,
  onFix,
  onBackToEditing,
  onOrder,
}: IssuesBeforeOrderProps) {
  const [isConsentAsked, setIsConsentAsked] = useState(false);
  const needsConsent = useRef(false);

  function ignore() {
    onClose();
    needsConsent.current = issues.some(({ type }) => type === DesignIssueType.LOW_DPI_IMAGE);
    if (!needsConsent.current) return onOrder();
    trackAnalyticsEvent(AnalyticsEvent.LOW_DPI_WARNING_SHOWN, {}, [AnalyticsProvider.FIREBASE]);
  }

  const answer = (goOn?: () => void) => () => {
    setIsConsentAsked(false);
    goOn?.();
  };

  return (
    <>
      <DesignIssuesModal
        visible={isOpen}
        designIssues={issues}
        onRequestClose={onClose}
        // An iPhone shows no modal while another one closes.
        onDismiss={() => {
          if (needsConsent.current) setIsConsentAsked(true);
          needsConsent.current = false;
        }}
        onIgnoreButtonPress={ignore}
        onFixButtonPress={() => {
          onClose();
          onFix();
        }}
      />
      <LowDPIWarningModalContainer
        isConfirm
        isVisible={isConsentAsked}
        onClose={answer()}
        onBackToEditing={answer(onBackToEditing)}
        onAddToBasket={answer(onOrder)}
      />
    </>
  );
}
