/** How a piece of text looks. */
export interface Face {
  size: number;
  color: number;
  bold: boolean;
  outline?: number;
  /** How far the outline stands out, in pixels. */
  outlineWidth: number;
}
export interface Run {
  text: string;
  face: Face;
}
export interface Piece extends Run {
  x: number;
  width: number;
}
export interface Line {
  pieces: Piece[];
  width: number;
  /** The largest letters on it: its height. */
  size: number;
  /** Its upper edge. */
  y: number;
}
export interface Laid {
  lines: Line[];
  width: number;
  height: number;
}
export type Measure = (text: string, face: Face) => number;

// Chinese breaks at any character; what is written in words and numbers stays together.
const WIDE =
  '\\u1100-\\u11ff\\u2e80-\\ua4cf\\uac00-\\ud7af\\uf900-\\ufaff\\ufe30-\\ufe4f\\uff00-\\uffef\\u{1f000}-\\u{3ffff}';
const WORDS = new RegExp(`\\r\\n|[\\r\\n]|[^\\S\\r\\n]+|[${WIDE}]|[^\\s${WIDE}]+`, 'gu');
const CLOSING = /^[，。、；：？！）》」』】〉”’…·％,.;:?!)\]}%]$/u;
const OPENING = /^[（《「『【〈“‘([{]$/u;
const BLANK = /^\s+$/;

class Row implements Line {
  pieces: Piece[] = [];
  width = 0;
  y = 0;
  constructor(public size: number) {}

  add({ text, face, width }: Omit<Piece, 'x'>): void {
    const last = this.pieces.at(-1);
    if (last?.face === face) {
      last.text += text;
      last.width += width;
    } else {
      this.pieces.push({ text, face, x: this.width, width });
    }
    this.width += width;
    this.size = Math.max(this.size, face.size);
  }
  /** Takes the last character back when it can go on to the next line, which begins with that text. */
  giveUp(next: string, measure: Measure): Omit<Piece, 'x'> | undefined {
    const last = this.pieces.at(-1);
    const letter = last && [...last.text].at(-1);
    if (!last || !letter || (this.pieces.length === 1 && letter === last.text)) return undefined;
    // No line begins with a closing mark or ends with an opening one.
    if (!OPENING.test(letter) && !(CLOSING.test(next) && isWide(letter))) return undefined;
    const width = measure(letter, last.face);
    last.text = last.text.slice(0, -letter.length);
    last.width -= width;
    this.width -= width;
    if (!last.text) this.pieces.pop();
    return { text: letter, face: last.face, width };
  }
}
const wide = new RegExp(`^[${WIDE}]$`, 'u');
const isWide = (letter: string): boolean => wide.test(letter);

/** Sets runs of text in lines no longer than `room`; a line is as high as its letters, `spacing` lies between lines. */
export const layOut = (runs: readonly Run[], room: number, spacing: number, measure: Measure): Laid => {
  let row = new Row(runs[0]?.face.size ?? 0);
  const rows = [row];
  const begin = (size: number): void => {
    row = new Row(size);
    rows.push(row);
  };
  const put = (text: string, face: Face): void => {
    const width = measure(text, face);
    if (row.width + width <= room + 0.01 || (!row.pieces.length && [...text].length < 2)) {
      row.add({ text, face, width });
      return;
    }
    if (BLANK.test(text)) return;
    if (width > room && [...text].length > 1) {
      for (const letter of text) put(letter, face);
      return;
    }
    const before = row.giveUp(text, measure);
    begin(face.size);
    if (before) row.add(before);
    put(text, face);
  };
  for (const { text, face } of runs) {
    for (const [word] of text.matchAll(WORDS)) {
      if (word === '\n' || word === '\r\n' || word === '\r') begin(face.size);
      else put(word, face);
    }
  }
  let width = 0;
  let y = 0;
  for (const line of rows) {
    line.y = y;
    y += line.size + spacing;
    width = Math.max(width, line.width);
  }
  return { lines: rows, width: Math.ceil(width - 0.01), height: Math.max(0, y - spacing) };
};
