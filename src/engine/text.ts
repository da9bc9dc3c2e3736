import { Container, Sprite, Text, type TextStyleOptions, Texture } from 'pixi.js';
import { settle } from './display';
import type { FontSheet } from './resourceList';
import { fetchRes, getJson, getTexture, hasRes } from './resources';
import { cut } from './textures';

export interface Letters {
  text?: string;
  size?: number;
  color?: number;
  bold?: boolean;
  outline?: number;
  outlineWidth?: number;
  align?: 'left' | 'center' | 'right';
  verticalAlign?: 'top' | 'middle' | 'bottom';
  lineSpacing?: number;
  /** Off: a label with a width stays one line. */
  wrap?: boolean;
}
/** A piece of text with a look of its own. Nothing in it is ever read as markup. */
export interface TextRun {
  text: string;
  color?: number;
  size?: number;
  bold?: boolean;
  outline?: number;
}

/** The families that text is set in; the system's own Chinese fonts serve where ours is missing. */
export const TEXT_FONT = 'GameText, "PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", sans-serif';

const styleOf = ({
  size = 24,
  color = 0xffffff,
  bold = false,
  outline,
  outlineWidth = 4,
  align = 'left',
  lineSpacing = 0,
}: Letters): TextStyleOptions => ({
  fontFamily: TEXT_FONT,
  fontSize: size,
  fill: color,
  align,
  fontWeight: bold ? 'bold' : 'normal',
  leading: lineSpacing,
  ...(outline !== undefined && { stroke: { color: outline, width: outlineWidth, join: 'round' } }),
});

/** A line or a column of text in a box. */
export class Label extends Text {
  private w?: number;
  private h?: number;
  private readonly wraps: boolean;

  constructor(letters: Letters = {}) {
    super({ text: letters.text ?? '', style: styleOf(letters) });
    this.wraps = letters.wrap ?? true;
  }

  override get width(): number {
    return this.w ?? this.bounds.maxX;
  }
  override set width(value: number) {
    this.w = value;
    this.style.wordWrap = this.wraps;
    this.style.wordWrapWidth = value;
    this.style.breakWords = true;
  }
  override get height(): number {
    return this.h ?? this.bounds.maxY;
  }
  override set height(value: number) {
    this.h = value;
  }
  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    super.text = value;
    if (this.parent) settle(this);
  }
}

/** Numbers in drawn letters. */
export class BitmapLabel extends Container {
  private shown = '';
  private fontKey = '';
  private sheet?: FontSheet;
  private page?: Texture;
  private length = 0;
  letterSpacing = 0;

  constructor(font = '', text = '') {
    super();
    this.font = font;
    this.text = text;
  }

  get text(): string {
    return this.shown;
  }
  set text(value: string | number) {
    if (`${value}` === this.shown) return;
    this.shown = `${value}`;
    this.lay();
  }
  /** The key of its font, `name_fnt`. */
  get font(): string {
    return this.fontKey;
  }
  set font(key: string) {
    if (key === this.fontKey) return;
    this.fontKey = key;
    this.sheet = undefined;
    if (!hasRes(key)) return;
    const picture = key.replace(/_fnt$/, '_png');
    fetchRes(key, () =>
      fetchRes(picture, () => {
        if (this.destroyed || this.fontKey !== key) return;
        this.sheet = getJson<FontSheet>(key);
        this.page = getTexture(picture);
        this.lay();
      }),
    );
  }

  override get width(): number {
    return this.length;
  }
  override get height(): number {
    return this.sheet?.line ?? 0;
  }

  private lay(): void {
    const { sheet, page } = this;
    if (!sheet || !page) return;
    let x = 0;
    let used = 0;
    for (const letter of this.shown) {
      const glyph = sheet.glyphs[letter];
      if (!glyph) continue;
      const [left, top, width, height, dx, dy, advance] = glyph;
      const sprite = (this.children[used++] as Sprite | undefined) ?? this.addChild(new Sprite(Texture.EMPTY));
      sprite.texture = cut(page, left, top, width, height);
      sprite.position.set(x + dx, dy);
      sprite.visible = true;
      x += advance + this.letterSpacing;
    }
    for (; used < this.children.length; used++) this.children[used].visible = false;
    this.length = Math.max(0, x - this.letterSpacing);
    if (this.parent) settle(this);
  }
}
