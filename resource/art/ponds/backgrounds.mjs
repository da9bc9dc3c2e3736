/*
 * Offers each scene as a full-size picture, drawn when asked.
 */
import { drawScene, SCENES } from './scenes.mjs';

export const pictures = Object.fromEntries(
  Object.keys(SCENES).map((id) => [`background_${id}`, { size: [1280, 720], draw: (ctx) => drawScene(ctx, id) }]),
);
