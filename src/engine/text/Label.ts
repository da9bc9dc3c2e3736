import { ViewContainer } from 'pixi.js';
import { bury, resized } from '../display/Group';
import { type Inked, LABEL_PIPE } from '../render/LabelPipe';
import { css, fontOf, measure } from './fonts';
import { type Face, type Laid, type Line, layOut, type Run } from './layout';

export interface Letters {
  text?: string | number;
  size?: number;
  color?: number;
  bold?: boolean;
  outline?: number;
  /** How far the outline stands out, in pixels. */
  outlineWidth?: number;
  align?: 'left' | 'center' | 'right';
  verticalAlign?: 'top' | 'middle' | 'bottom';
  /** Between the lines, in pixels. */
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
  outlineWidth?: number;
}

/** From a line's upper edge to the foot of its letters, as a part of their size. */
const BASE = 0.88;
/** Accents and tails reach beyond the line. */
const TAIL = 0.3;

/**
 * Text in a box: as wide as it is told, else as its longest line; as high as it is told, else as its lines. A line is
 * as high as its letters are large, in every font.
 */
export class Label extends ViewContainer implements Inked {
  override readonly renderPipeId = LABEL_PIPE;
  batched = true;
  version = 0;
  #runs: readonly TextRun[] = [];
  #letters: Letters;
  #laid?: Laid;
  #w?: number;
  #h?: number;

  constructor({ text = '', ...letters }: Letters = {}) {
    super({});
    this.allowChildren = false;
    this.#letters = letters;
    this.#runs = [{ text: `${text}` }];
  }

  get text(): string {
    return this.#runs.length === 1 ? this.#runs[0].text : this.#runs.map(({ text }) => text).join('');
  }
  set text(text: string | number | undefined | null) {
    const plain = `${text ?? ''}`;
    if (this.#runs.length === 1 && this.#runs[0].text === plain) return;
    this.runs = [{ text: plain }];
  }
  /** Pieces with looks of their own; what one doesn't say is as the label's. */
  get runs(): readonly TextRun[] {
    return this.#runs;
  }
  set runs(runs: readonly TextRun[]) {
    this.#runs = runs;
    this.#change();
  }

  get size(): number {
    return this.#letters.size ?? 24;
  }
  set size(size: number) {
    this.#set({ size });
  }
  get color(): number {
    return this.#letters.color ?? 0xffffff;
  }
  set color(color: number) {
    this.#set({ color });
  }
  get bold(): boolean {
    return this.#letters.bold ?? false;
  }
  set bold(bold: boolean) {
    this.#set({ bold });
  }
  get outline(): number | undefined {
    return this.#letters.outline;
  }
  set outline(outline: number | undefined) {
    this.#set({ outline });
  }
  get outlineWidth(): number {
    return this.#letters.outlineWidth ?? this.size / 12;
  }
  set outlineWidth(outlineWidth: number) {
    this.#set({ outlineWidth });
  }
  get align(): 'left' | 'center' | 'right' {
    return this.#letters.align ?? 'left';
  }
  set align(align: 'left' | 'center' | 'right') {
    this.#set({ align });
  }
  get verticalAlign(): 'top' | 'middle' | 'bottom' {
    return this.#letters.verticalAlign ?? 'top';
  }
  set verticalAlign(verticalAlign: 'top' | 'middle' | 'bottom') {
    this.#set({ verticalAlign });
  }
  get lineSpacing(): number {
    return this.#letters.lineSpacing ?? this.size / 4;
  }
  set lineSpacing(lineSpacing: number) {
    this.#set({ lineSpacing });
  }
  get wrap(): boolean {
    return this.#letters.wrap ?? true;
  }
  set wrap(wrap: boolean) {
    this.#set({ wrap });
  }

  /** `NaN` gives the text its own size back. */
  override get width(): number {
    return this.#w ?? this.#lay().width;
  }
  override set width(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#w) return;
    this.#w = wanted;
    this.#change();
  }
  override get height(): number {
    return this.#h ?? this.#lay().height;
  }
  override set height(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#h) return;
    this.#h = wanted;
    this.#change();
  }
  /** What the text itself takes, whatever its box is. */
  get textWidth(): number {
    return this.#lay().width;
  }
  get textHeight(): number {
    return this.#lay().height;
  }
  get lineCount(): number {
    return this.#lay().lines.length;
  }

  protected updateBounds(): void {
    this._bounds.set(0, 0, this.width, this.height);
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    bury(this);
  }

  redraw(): void {
    this.onViewUpdate();
  }
  get ink(): Inked['ink'] {
    const { width, lines } = this.#lay();
    if (!width) return undefined;
    let edge = 0;
    for (const { pieces } of lines) for (const { face } of pieces) edge = Math.max(edge, this.#edge(face));
    const left = this.#start(width);
    return {
      x: Math.floor(left - edge),
      y: Math.floor(this.#top() - edge),
      width: Math.ceil(width + edge * 2) + 1,
      height: Math.ceil(this.#lay().height + edge * 2) + 1,
    };
  }
  draw(context: CanvasRenderingContext2D): void {
    const { lines } = this.#lay();
    context.textBaseline = 'alphabetic';
    context.lineJoin = 'round';
    // All outlines first: none covers a neighbouring letter.
    this.#eachPiece(lines, ({ text, face }, x, y) => {
      if (face.outline === undefined || !face.outlineWidth) return;
      context.font = fontOf(face);
      context.strokeStyle = css(face.outline);
      context.lineWidth = face.outlineWidth * 2;
      context.strokeText(text, x, y);
    });
    this.#eachPiece(lines, ({ text, face }, x, y) => {
      context.font = fontOf(face);
      context.fillStyle = css(face.color);
      context.fillText(text, x, y);
    });
  }

  #eachPiece(lines: readonly Line[], draw: (run: Run, x: number, y: number) => void): void {
    const top = this.#top();
    for (const { pieces, width, size, y } of lines) {
      const left = this.#start(width);
      for (const piece of pieces) draw(piece, left + piece.x, top + y + size * BASE);
    }
  }
  #edge({ size, outline, outlineWidth }: Face): number {
    return size * TAIL + (outline === undefined ? 0 : outlineWidth);
  }
  #start(width: number): number {
    return (this.width - width) * { left: 0, center: 0.5, right: 1 }[this.align];
  }
  #top(): number {
    return (this.height - this.#lay().height) * { top: 0, middle: 0.5, bottom: 1 }[this.verticalAlign];
  }

  #lay(): Laid {
    if (this.#laid) return this.#laid;
    const { size, color, bold, outline, outlineWidth } = this;
    const runs = this.#runs.map((run) => ({
      text: run.text,
      face: {
        size: run.size ?? size,
        color: run.color ?? color,
        bold: run.bold ?? bold,
        outline: run.outline ?? outline,
        outlineWidth: run.outlineWidth ?? (run.size ? run.size / 12 : outlineWidth),
      },
    }));
    const room = this.wrap && this.#w !== undefined ? this.#w : Number.POSITIVE_INFINITY;
    this.#laid = layOut(runs, room, this.lineSpacing, measure);
    return this.#laid;
  }
  #set(letters: Letters): void {
    const [name, value] = Object.entries(letters)[0] as [keyof Letters, never];
    if (this.#letters[name] === value) return;
    this.#letters = { ...this.#letters, [name]: value };
    this.#change();
  }
  #change(): void {
    if (this.destroyed) return;
    this.#laid = undefined;
    this.version++;
    this.onViewUpdate();
    resized(this);
  }
}
