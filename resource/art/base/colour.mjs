import { clamp, lerp } from './numbers.mjs';

const channels = (hex) => [1, 3, 5].map((i) => parseInt(hex.slice(i, i + 2), 16));

export const mix = (from, to, t) => {
  const other = channels(to);
  return `#${channels(from)
    .map((c, i) =>
      Math.round(lerp(c, other[i], t))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
};

export const fade = (hex, alpha) => `rgba(${channels(hex).join(',')},${alpha})`;

const toHsl = (hex) => {
  const [r, g, b] = channels(hex).map((v) => v / 255);
  const [hi, lo] = [Math.max(r, g, b), Math.min(r, g, b)];
  const [l, d] = [(hi + lo) / 2, hi - lo];
  if (!d) return [0, 0, l];
  const h = hi === r ? (g - b) / d : hi === g ? (b - r) / d + 2 : (r - g) / d + 4;
  return [(h * 60 + 360) % 360, d / (1 - Math.abs(2 * l - 1)), l];
};

const fromHsl = (h, s, l) => {
  const channel = (n) => {
    const k = (n + h / 30 + 12) % 12;
    return Math.round(255 * (l - s * Math.min(l, 1 - l) * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  };
  return `#${[0, 8, 4].map((n) => channel(n).toString(16).padStart(2, '0')).join('')}`;
};

/** Darkens towards violet and lightens towards yellow by turning the hue, so that no shade goes grey. */
const shift = (hex, lightness, turn) => {
  const [h, s, l] = toHsl(hex);
  const darker = lightness < l;
  const way = (((darker ? 265 : 52) - h + 540) % 360) - 180;
  // Blues and violets turn neon when they darken at full saturation; warm colours turn muddy without it.
  const calm = darker ? 1 - 0.38 * clamp(1 - Math.abs(h - 245) / 70) : 1;
  return fromHsl((h + way * turn + 360) % 360, s * calm, lightness);
};

/** The tones of one body colour, sunk into the water's haze by `depth` (0 near, 1 gone). */
export const shades = (color, haze = '#0B4F8A', depth = 0) => {
  const l = toHsl(color)[2];
  const sink = (c) => mix(c, haze, depth);
  return {
    rim: sink(shift(color, l * 0.32, 0.26)),
    shade: sink(shift(color, l * 0.62, 0.14)),
    body: sink(color),
    light: sink(shift(color, lerp(l, 1, 0.45), 0.16)),
    spark: sink(shift(color, lerp(l, 1, 0.84), 0.2)),
  };
};
