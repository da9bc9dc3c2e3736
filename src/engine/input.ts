import { Component, Picture, Point, toStage } from './display';
import { areaOf, crop } from './looks';
import { overlay } from './overlay';
import { Label, type Letters } from './text';
import { css } from './text/fonts';
import { offFrame, onFrame } from './ticker';

export interface InputLook extends Omit<Letters, 'wrap'> {
  /** Stands there while nothing is written. */
  prompt?: string;
  promptColor?: number;
  maxLength?: number;
  /** Shows dots instead of letters. */
  password?: boolean;
  multiline?: boolean;
  /** Between the frame's sides and the text. */
  padding?: number;
  /** What it lies on. */
  frame?: { key: string; borders: number };
  /** Which keys a phone offers. */
  keys?: 'text' | 'numeric' | 'tel' | 'email';
}

declare global {
  namespace PixiMixins {
    interface ContainerEvents {
      /** The player has changed the text. */
      change: [];
      focus: [];
      blur: [];
      /** The player has confirmed the text. */
      enter: [];
    }
  }
}

const MASK = '•';
/** What a key is called that an input method has taken. */
const WORD_KEY = 229;

/**
 * A field to write in. While it has the focus a page field lies over it, so that every input method works; else it is
 * plain text on the stage.
 */
export class TextInput extends Component {
  readonly #label: Label;
  readonly #look: InputLook;
  #text: string;
  #prompt: string;
  #field?: HTMLInputElement | HTMLTextAreaElement;
  #focused = false;
  /** Characters that don't match never get in. */
  restrict?: RegExp;

  constructor(look: InputLook = {}) {
    super();
    this.#look = look;
    this.#text = `${look.text ?? ''}`;
    this.#prompt = look.prompt ?? '';
    this.#label = new Label({ verticalAlign: look.multiline ? 'top' : 'middle', ...look, wrap: !!look.multiline });
    this.#label.eventMode = 'none';
    if (look.frame) {
      const frame = new Picture(look.frame.key, look.frame.borders);
      this.addChild(Object.assign(frame, { left: 0, right: 0, top: 0, bottom: 0 }));
    }
    const { padding = 0 } = look;
    const upper = look.multiline ? padding / 2 : 0;
    this.addChild(Object.assign(this.#label, { left: padding, right: padding, top: upper, bottom: upper }));
    this.cursor = 'text';
    this.on('pointertap', this.focus, this);
    this.on('onStage', this.#show, this);
    this.on('offStage', this.blur, this);
    this.#show();
  }

  /** An unfinished word counts for whoever asks: a touch on a button comes before its end. */
  get text(): string {
    return this.#field ? this.#clean(this.#field.value) : this.#text;
  }
  set text(text: string | undefined | null) {
    this.#text = this.#clean(text ?? '');
    if (this.#field && this.#field.value !== this.#text) this.#field.value = this.#text;
    this.#show();
  }
  get prompt(): string {
    return this.#prompt;
  }
  set prompt(prompt: string) {
    this.#prompt = prompt;
    this.#show();
  }
  get promptColor(): number {
    return this.#look.promptColor ?? 0x9fb6d0;
  }
  set promptColor(color: number) {
    this.#look.promptColor = color;
    this.#show();
  }
  get color(): number {
    return this.#look.color ?? 0xffffff;
  }
  set color(color: number) {
    this.#look.color = color;
    this.#show();
  }
  get maxLength(): number {
    return this.#look.maxLength ?? Number.POSITIVE_INFINITY;
  }
  set maxLength(maxLength: number) {
    this.#look.maxLength = maxLength;
  }
  get password(): boolean {
    return !!this.#look.password;
  }
  set password(password: boolean) {
    this.#look.password = password;
    this.#show();
  }
  get focused(): boolean {
    return this.#focused;
  }

  /** What the player writes. */
  write(text: string): void {
    const clean = this.#clean(text);
    if (this.#field && this.#field.value !== clean) this.#field.value = clean;
    if (clean === this.#text) return;
    this.#text = clean;
    this.#show();
    this.emit('change');
  }
  focus(): void {
    if (this.#focused || !this.staged) return;
    this.#focused = true;
    if (overlay.layer) this.#open(overlay.layer);
    this.#show();
    this.emit('focus');
  }
  blur(): void {
    if (!this.#focused) return;
    this.#focused = false;
    offFrame(this.#follow, this);
    const field = this.#field;
    // Without its field an unfinished word would be gone.
    if (field) this.write(field.value);
    this.#field = undefined;
    field?.remove();
    this.#show();
    this.emit('blur');
  }

  #clean(text: string): string {
    const { restrict, maxLength } = this;
    const letters = [...text].filter((letter) => !restrict || letter.match(restrict));
    return letters.length > maxLength ? letters.slice(0, maxLength).join('') : letters.join('');
  }

  #show(): void {
    const empty = !this.#text;
    const { password, color } = this;
    this.#label.visible = !this.#field;
    this.#label.color = empty ? this.promptColor : color;
    this.#label.text = empty ? this.#prompt : password ? MASK.repeat([...this.#text].length) : this.#text;
    const { textWidth, textHeight, width, height } = this.#label;
    crop(this, this.staged && (textWidth > width || textHeight > height) ? areaOf(this) : undefined);
  }

  #open(layer: HTMLElement): void {
    const { multiline, password, keys = 'text', size = 24, align = 'left' } = this.#look;
    const field = document.createElement(multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = password ? 'password' : 'text';
    field.inputMode = keys;
    field.autocapitalize = 'off';
    field.setAttribute('autocomplete', password ? 'current-password' : 'off');
    field.setAttribute('autocorrect', 'off');
    field.spellcheck = false;
    field.value = this.#text;
    field.placeholder = this.#prompt;
    Object.assign(field.style, {
      position: 'absolute',
      left: '0',
      top: '0',
      width: `${this.width}px`,
      height: `${this.height}px`,
      transformOrigin: '0 0',
      font: `${this.#label.bold ? 800 : 500} ${size}px/1.25 GameText, sans-serif`,
      textAlign: align,
      color: css(this.color),
      caretColor: css(this.color),
      background: 'transparent',
      // The drawn field's edges belong to it: a press beside the page field would take the focus.
      border: 'solid transparent',
      borderWidth: `${this.#label.y}px ${this.#label.x}px`,
      boxSizing: 'border-box',
      outline: '0',
      padding: '0',
      margin: '0',
      resize: 'none',
      pointerEvents: 'auto',
    });
    // An unfinished word of an input method is not text yet.
    let composing = false;
    field.addEventListener('compositionstart', () => {
      composing = true;
    });
    field.addEventListener('compositionend', () => {
      composing = false;
      this.write(field.value);
    });
    field.addEventListener('input', () => {
      if (!composing) this.write(field.value);
    });
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      const { key, keyCode } = event as KeyboardEvent;
      // Safari ends a word before it tells of the key that has ended it.
      if (key !== 'Enter' || composing || keyCode === WORD_KEY || multiline) return;
      this.emit('enter');
      this.blur();
    });
    field.addEventListener('blur', () => {
      if (this.#field === field) this.blur();
    });
    this.#field = field;
    layer.append(field);
    this.#follow();
    onFrame(this.#follow, this);
    field.focus();
    // Some phones open their keyboard for a click alone, and that comes after the touch's end.
    const again = (): void => {
      if (this.#field === field) field.focus();
    };
    window.addEventListener('click', again, { once: true });
  }

  /** Keeps the page field on the drawn one, however that is moved, scaled or turned. */
  #follow(): void {
    const field = this.#field;
    if (!field) return;
    const { x, y } = toStage(this, ORIGIN, corner);
    const across = toStage(this, ACROSS, side);
    const [a, b] = [across.x - x, across.y - y];
    const down = toStage(this, DOWN, side);
    field.style.transform = `matrix(${a},${b},${down.x - x},${down.y - y},${x},${y})`;
  }
}
const ORIGIN = { x: 0, y: 0 };
const ACROSS = { x: 1, y: 0 };
const DOWN = { x: 0, y: 1 };
const corner = new Point();
const side = new Point();
