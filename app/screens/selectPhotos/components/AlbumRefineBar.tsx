/*
 * Shows the current album above the photos and opens a dialog to pick another; the choice goes to
 * the store, from which the rest of the screen reads it. The dialog is mounted only while open, so
 * it starts afresh from the current album each time.
 */
import { useState } from 'react';
import { RefineResultsHeader } from '../../../components/photos/RefineResultsHeader';
import { RefineResultsModal } from '../../../components/photos/RefineResultsModal';
import { useDispatch, useSelector } from '../../../state/hooks';
import { actionChoosePhotoAlbum } from '../../../state/photoAlbums';

export function AlbumRefineBar() {
  const dispatch = useDispatch();
  const { album, albums } = useSelector((state) => state.photoAlbums);
  const [isOpen, setIsOpen] = useState(false);
  if (!album) return null;
  return (
    <>
      <RefineResultsHeader album={album} onRefine={() => setIsOpen(true)} />
      {isOpen && (
        <RefineResultsModal
          albums={albums}
          selectedAlbum={album}
          onClose={() => setIsOpen(false)}
          onDone={(chosen) => {
            setIsOpen(false);
            dispatch(actionChoosePhotoAlbum(chosen));
          }}
        />
      )}
    </>
  );
}
