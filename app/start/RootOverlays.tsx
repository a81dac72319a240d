/*
 * Mounts the modals, the payment sheet, the chat, the toasts and the alerts as siblings in one
 * fragment, so that none of them belongs to a screen. Moving a line changes what covers what: an
 * alert, being last, covers a toast.
 */
import { AddedVoucherModal } from '../components/AddedVoucherModal';
import { AlertHost } from '../components/AlertHost';
import { PaymentSheetHost } from '../components/checkout/PaymentSheetHost';
import { ForceUpdateModal } from '../components/ForceUpdateModal';
import { LiveChatOverlay } from '../components/liveChat/LiveChatOverlay';
import { PopUpOverlay } from '../components/PopUpOverlay';
import { ToastOverlay } from '../components/ToastOverlay';

/** Above every screen; each later one lies above those before it. */
export function RootOverlays() {
  return (
    <>
      <PaymentSheetHost />
      <ForceUpdateModal />
      <AddedVoucherModal />
      <LiveChatOverlay />
      <ToastOverlay />
      <PopUpOverlay />
      <AlertHost />
    </>
  );
}
