import { settings } from '../../settings';

/** The services that draw parts of designs: texts, pictures, and pictures printed in foil. */
export const RENDERER_SERVICE_URLS = {
  text: `${settings.textRendererUrl}/Draw/Canvas`,
  image: `${settings.imageRendererUrl}/render_image`,
  composeTexture: `${settings.textureRendererUrl}/preview/compose/texture`,
};

export const getRendererUrl = (kind: keyof typeof RENDERER_SERVICE_URLS) =>
  RENDERER_SERVICE_URLS[kind];
