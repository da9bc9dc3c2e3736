/*
 * Shows a text as sprites cut from a font's picture, or as a plain Label while the glyph table or
 * the picture is not there. Setting the font looks for both at once and, where needed, fetches the
 * table and then the picture before it looks again. Changes of text, spacing, alignment or width
 * all end in one layout step, which picks the drawn or the plain way and passes a changed size on
 * through `resized`. Sprites are kept from one text to the next.
 */
import { Container, Sprite, Texture } from 'pixi.js';
import { bury, resized } from '../display/Group';
import type { FontSheet } from '../resourceList';
import { fetchRes, getJson, getTexture, hasRes } from '../resources';
import { cut } from '../textures';
import { Label } from './Label';

interface Drawn {
  sheet: FontSheet;
  page: Texture;
}
/** Stands in for letters that are not drawn yet: numbers are never invisible. */
const PLAIN = { size: 30, bold: true, color: 0xffe27a, outline: 0x4a2508 };

/** Numbers in drawn letters, by the key of their font. Cheap to change in every frame. */
export class BitmapLabel extends Container {
  #text = '';
  #key = '';
  #font?: Drawn;
  #plain?: Label;
  /** What lies over the number, a light for instance, is none of them. */
  readonly #letters: Sprite[] = [];
  #letterSpacing = 0;
  #lineSpacing = 0;
  #align: 'left' | 'center' | 'right' = 'left';
  #w?: number;
  #h?: number;
  #size = { width: 0, height: 0 };
  /** Runs once another font has come: who has measured the number does it again. */
  onFont?: () => void;

  constructor(font = '', text: string | number = '') {
    super();
    // Set past its setter: taking the font below lays the text out.
    this.#text = `${text}`;
    this.font = font;
  }

  get text(): string {
    return this.#text;
  }
  set text(value: string | number | undefined | null) {
    const text = `${value ?? ''}`;
    if (text === this.#text) return;
    this.#text = text;
    this.#lay();
  }
  /** The key of its font, `name_fnt`. */
  get font(): string {
    return this.#key;
  }
  set font(key: string) {
    // The same key is tried again as long as its font is missing.
    if (key === this.#key && this.#font) return;
    this.#key = key;
    this.#take(key);
    if (this.#font || !hasRes(key)) return;
    fetchRes(key, () => fetchRes(pageOf(key), () => this.#take(key)));
  }
  get letterSpacing(): number {
    return this.#letterSpacing;
  }
  set letterSpacing(value: number) {
    this.#letterSpacing = value;
    this.#lay();
  }
  get lineSpacing(): number {
    return this.#lineSpacing;
  }
  set lineSpacing(value: number) {
    this.#lineSpacing = value;
    this.#lay();
  }
  get align(): 'left' | 'center' | 'right' {
    return this.#align;
  }
  set align(value: 'left' | 'center' | 'right') {
    this.#align = value;
    this.#lay();
  }

  override get width(): number {
    return this.#w ?? this.#size.width;
  }
  override set width(value: number) {
    this.#w = Number.isNaN(value) ? undefined : value;
    this.#lay();
  }
  override get height(): number {
    return this.#h ?? this.#size.height;
  }
  override set height(value: number) {
    this.#h = Number.isNaN(value) ? undefined : value;
    // Letters start at the top whatever the height is, so nothing needs laying out.
    resized(this);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy({ children: true });
    bury(this);
  }

  #take(key: string): void {
    // A fetch can end after the label is destroyed or has been given another font; its late answer
    // must not replace the newer one.
    if (this.destroyed || this.#key !== key) return;
    const sheet = getJson<FontSheet>(key);
    const page = getTexture(pageOf(key));
    this.#font = sheet && page ? { sheet, page } : undefined;
    this.#lay();
    // A font already at hand during construction comes too early for this, as no caller has set
    // `onFont` yet.
    if (this.#font) this.onFont?.();
  }

  #lay(): void {
    if (this.destroyed) return;
    // Taken before the layout changes `#size`, to tell afterwards whether the size is another.
    const { width, height } = this;
    if (this.#font) this.#set(this.#font);
    else this.#write();
    if (width !== this.width || height !== this.height || this.centred) resized(this);
  }

  #write(): void {
    for (const letter of this.#letters) letter.visible = false;
    if (this.#plain) this.#plain.visible = false;
    this.#size = { width: 0, height: 0 };
    if (!this.#text) return;
    this.#plain ??= this.addChild(new Label(PLAIN));
    // A drawn comma is narrow, that of the text font as wide as a Chinese letter.
    this.#plain.text = this.#text.replaceAll('，', ',');
    this.#plain.visible = true;
    this.#size = { width: this.#plain.width, height: this.#plain.height };
    this.#plain.x = this.#start(this.#size.width);
  }

  #set({ sheet, page }: Drawn): void {
    this.#plain?.destroy();
    this.#plain = undefined;
    const lines = this.#text.split('\n');
    const lengths = lines.map((line) => this.#lengthOf(line, sheet));
    // Splitting gives at least one line even for an empty text, so the maximum is a real number.
    this.#size.width = Math.max(...lengths);
    // No spacing follows the last line: two lines of 10 with a spacing of 4 take 2 * 14 - 4 = 24.
    this.#size.height = lines.length * (sheet.line + this.#lineSpacing) - this.#lineSpacing;
    let used = 0;
    lines.forEach((line, row) => {
      let x = this.#start(lengths[row]);
      for (const letter of line) {
        const glyph = sheet.glyphs[letter];
        if (!glyph) continue;
        const [left, top, width, height, dx, dy, advance] = glyph;
        this.#letters[used] ??= this.addChild(new Sprite(Texture.EMPTY));
        const sprite = this.#letters[used++];
        sprite.texture = cut(page, left, top, width, height);
        sprite.position.set(x + dx, row * (sheet.line + this.#lineSpacing) + dy);
        sprite.visible = true;
        x += advance + this.#letterSpacing;
      }
    });
    // Going from 121 to 1 hides two sprites, which wait for a longer text.
    for (; used < this.#letters.length; used++) this.#letters[used].visible = false;
  }
  #lengthOf(line: string, { glyphs }: FontSheet): number {
    let length = 0;
    for (const letter of line) if (glyphs[letter]) length += glyphs[letter][6] + this.#letterSpacing;
    // The last letter has no spacing after it: three advances of 5 with a spacing of 2 make 21 - 2
    // = 19. An empty line would come to -2, hence the floor of 0.
    return Math.max(0, length - this.#letterSpacing);
  }
  #start(length: number): number {
    // In a box 100 wide, a line of 40 starts at 0, 30 or 60. Without a set width, the longest line
    // is the box.
    return ((this.#w ?? this.#size.width) - length) * { left: 0, center: 0.5, right: 1 }[this.#align];
  }
}

const pageOf = (font: string): string => font.replace(/_fnt$/, '_png');
