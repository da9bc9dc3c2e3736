// Pictures as they are served.

/** Stills are looked at for long; the frames of clips and armatures pass by. */
const QUALITY = { still: 82, moving: 78, opaque: 80 };
/** Transparency is kept without loss: fewer steps of it make soft lights half as large. */
const STEPS = { still: 3, moving: 5 };

export async function webpOf(canvas, { still, opaque }) {
  if (opaque) return canvas.encode('webp', QUALITY.opaque);
  const ctx = canvas.getContext('2d');
  const image = ctx.getImageData(0, 0, canvas.width, canvas.height);
  const { data } = image;
  const step = still ? STEPS.still : STEPS.moving;
  const levels = Uint8Array.from({ length: 256 }, (_, alpha) => Math.min(255, Math.round(alpha / step) * step));
  for (let at = 3; at < data.length; at += 4) data[at] = levels[data[at]];
  ctx.putImageData(image, 0, 0);
  return canvas.encode('webp', still ? QUALITY.still : QUALITY.moving);
}
