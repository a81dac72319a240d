import { getRendererUrl } from '../../design/formats/rendererServices';
import { encodeQuery } from './encodeQuery';

/** Where a picture is drawn in foil: whatever it covers shines. */
export const buildComposeTextureUrl = (pictureUrl: string, textureName: string) =>
  `${getRendererUrl('composeTexture')}?${encodeQuery({
    texture: textureName,
    encode: 'png',
    object: pictureUrl,
    mask_ops: 'alpha,binary,emboss,blur',
  })}`;
