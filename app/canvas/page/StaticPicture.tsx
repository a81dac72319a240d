/*
 * Draws one artwork element of a template through PhotoFrameView, as a picture that takes no
 * touches. An ordinary element keeps its preview address. A foreground element whose name ends in
 * `_foil` gets an address composed from its preview and the texture of the chosen finish, or is
 * left out.
 */
import { frameWithoutBleed } from '../../design/structure/issues/createFrameIssue';
import type { BackgroundElement } from '../../design/structure/record/DesignStructure';
import { buildComposeTextureUrl } from '../../services/render/buildComposeTextureUrl';
import { getFoilTextureName, type SpotFinishId } from '../../services/render/SpotFinish';
import { PhotoFrameView } from '../frames/PhotoFrameView';

interface Props {
  element?: BackgroundElement | null;
  identifier: string;
  scale: number;
  bleed?: number;
  spotFinishId?: SpotFinishId;
}

/** Artwork of the template. What is printed in foil shows only with a foil finish. */
export function StaticPicture({ element, identifier, scale, bleed, spotFinishId }: Props) {
  // An element without a frame has no place on the page, so nothing is drawn.
  if (!element?.frame) return null;
  const { name, image, frame, imagePosition, isForeground } = element;
  let uri = image?.previewUrl;
  // Both conditions must hold: a `_foil` element that isn't in the foreground is drawn with its
  // plain preview.
  if (name?.endsWith('_foil') && isForeground) {
    const texture = getFoilTextureName(spotFinishId);
    if (!texture || !uri) return null;
    uri = buildComposeTextureUrl(uri, texture);
  }
  return (
    <PhotoFrameView
      scale={scale}
      photoSource={{ uri }}
      frameData={frameWithoutBleed(frame, bleed)}
      frameImagePosition={imagePosition}
      backgroundColor="transparent"
      identifier={identifier}
      isUserInteractionEnabled={false}
    />
  );
}
