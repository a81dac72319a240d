import { AddedVoucherModal } from '../components/AddedVoucherModal';
import { AlertHost } from '../components/AlertHost';
import { ForceUpdateModal } from '../components/ForceUpdateModal';
import { PopUpOverlay } from '../components/PopUpOverlay';
import { ToastOverlay } from '../components/ToastOverlay';

/** Above every screen; each later one lies above those before it. */
export function RootOverlays() {
  return (
    <>
      <ForceUpdateModal />
      <AddedVoucherModal />
      <ToastOverlay />
      <PopUpOverlay />
      <AlertHost />
    </>
  );
}
