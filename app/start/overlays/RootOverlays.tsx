/*
 * Gathers the app's overlays in one fragment. None of them gets props, so each decides for itself
 * when to appear, and only the order is settled here.
 */
import { AddedVoucherModal } from './AddedVoucherModal';
import { AlertHost } from './AlertHost';
import { ForceUpdateModal } from './ForceUpdateModal';
import { LiveChatOverlay } from './LiveChatOverlay';
import { PaymentSheetHost } from './PaymentSheetHost';
import { PopUpOverlay } from './PopUpOverlay';
import { ToastOverlay } from './ToastOverlay';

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
