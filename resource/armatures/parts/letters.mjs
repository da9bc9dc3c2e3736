// Heavy letters for moments that matter: cut from gold, or from cold stone when things went wrong.
import { createCanvas } from '@napi-rs/canvas';
import { baseline } from '../../art/base/lettering.mjs';
import { fonts } from '../../art/base/palette.mjs';
import { vertical } from '../../art/base/solid.mjs';

const METALS = {
  gold: {
    rim: '#5A1206',
    side: ['#C05A00', '#7A2600'],
    face: ['#FFFFF4', '#FFF6B4', '#FFE058', '#FFB81F', '#FF9410'],
    foot: '#F2700A',
  },
  ice: {
    rim: '#0A1E5A',
    side: ['#2C74D8', '#153C94'],
    face: ['#FFFFFF', '#E6FBFF', '#A8ECFF', '#5CC4FF', '#3C9CF4'],
    foot: '#2F86EA',
  },
  venom: {
    rim: '#2A0846',
    side: ['#2E9A3C', '#12602E'],
    face: ['#FFFFF0', '#F2FFB0', '#C8F65A', '#7ADC3C', '#52C238'],
    foot: '#3CA83A',
  },
  stone: {
    rim: '#1A2446',
    side: ['#5C6E96', '#36466E'],
    face: ['#FFFFFF', '#E8F0FA', '#C2D0E6', '#94A8CA', '#8094BA'],
    foot: '#6F83AA',
  },
};

/** A character or a word around 0, 0. */
export const heavy =
  (text, metal = 'gold', size = 112, font = fonts.number) =>
  (ctx) => {
    const { rim, side, face, foot } = METALS[metal];
    const deep = Math.round(size * 0.075);
    const line = baseline(ctx, font, size, 0);
    ctx.textAlign = 'center';
    ctx.lineJoin = 'round';
    const edge = (colour, width, drop) => {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.strokeText(text, 0, line + drop);
    };
    for (let drop = deep + 3; drop >= 0; drop--) edge(rim, size * 0.18, drop);
    for (let drop = deep; drop >= 0; drop--) edge(drop > deep * 0.6 ? side[1] : side[0], size * 0.09, drop);

    const wide = Math.ceil(ctx.measureText(text).width + size);
    const cut = createCanvas(wide, size * 2);
    const own = cut.getContext('2d');
    own.translate(wide / 2, size);
    own.textAlign = 'center';
    baseline(own, font, size, 0);
    own.fillStyle = foot;
    own.fillText(text, 0, line);
    own.globalCompositeOperation = 'source-atop';
    own.fillStyle = '#FFFFFF';
    own.fillText(text, -size * 0.012, line - size * 0.026);
    own.fillStyle = vertical(own, -size * 0.48, size * 0.46, ...face);
    own.fillText(text, size * 0.006, line - size * 0.006);
    own.fillStyle = vertical(own, -size * 0.5, 0, 'rgba(255,255,255,.1)', 'rgba(255,255,255,.45)');
    own.beginPath();
    own.moveTo(-wide, -size);
    own.lineTo(wide, -size);
    for (let x = wide; x >= -wide; x -= 8) own.lineTo(x, -size * 0.08 + Math.sin(x / size / 0.5) * size * 0.06);
    own.fill();
    ctx.drawImage(cut, -wide / 2, -size);
  };
