import type { ReactNode } from 'react';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { LoadFailed } from '../LoadFailed';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { SearchBar } from '../SearchBar';
import { SearchMode } from '../searchConfig';
import { useClipArtCatalogue } from './useClipArtCatalogue';

interface ClipArtsScreenProps {
  /** A clip-art was chosen in the search. */
  onClose?: () => void;
  children: ReactNode;
}

/** Clip-arts below the way to their search, once their catalogue is there. */
export function ClipArtsScreen({ onClose, children }: ClipArtsScreenProps) {
  const { root, isLoading, retry } = useClipArtCatalogue();
  const waiting = isLoading ? <LoadingScreen /> : <LoadFailed onRetry={retry} testID="clip_arts" />;
  return (
    <OfflineBannerContainer isBelowHeader onConnect={retry}>
      <SearchBar mode={SearchMode.clipArts} onClose={onClose} />
      {root ? children : waiting}
    </OfflineBannerContainer>
  );
}
