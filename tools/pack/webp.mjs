// Pictures as they are served.

/**
 * Stills are looked at for long; the frames of clips and armatures pass by. What stretches would draw out the least flaw to a
 * streak: it is kept without loss.
 */
const QUALITY = { stretching: 100, still: 82, moving: 78, opaque: 80 };
/** Transparency is kept without loss: fewer steps of it make soft lights half as large. */
const STEPS = { stretching: 1, still: 3, moving: 5 };

/** `kind` is one of those above. */
export function webpOf(canvas, kind) {
  const step = STEPS[kind] ?? 1;
  if (step > 1) {
    const ctx = canvas.getContext('2d');
    const image = ctx.getImageData(0, 0, canvas.width, canvas.height);
    const { data } = image;
    const levels = Uint8Array.from({ length: 256 }, (_, alpha) => Math.min(255, Math.round(alpha / step) * step));
    for (let at = 3; at < data.length; at += 4) data[at] = levels[data[at]];
    ctx.putImageData(image, 0, 0);
  }
  return canvas.encodeSync('webp', QUALITY[kind]);
}
