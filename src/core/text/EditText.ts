import type { TextInput } from '../../engine/input';

/** What stands in a field before anything is written, and what happens to it as the player comes and goes. */
export class EditText {
  private field?: TextInput;
  private defaultStr = '';

  constructor(
    field: TextInput,
    private readonly clearOnFocus = true,
  ) {
    this.field = field;
  }

  set defaultText(text: string) {
    if (!this.field) return;
    this.defaultStr = text;
    this.field.prompt = text;
    this.field.off('focus', this.focusIn, this).on('focus', this.focusIn, this);
  }
  set defaultColor(color: number) {
    if (this.field) this.field.promptColor = color;
  }
  set focusInColor(color: number) {
    if (this.field) this.field.color = color;
  }
  /** What the field shows: the prompt while nothing is written. */
  get text(): string {
    return this.field?.text || this.defaultStr;
  }
  focusOutStatus(): void {
    if (this.field) this.field.text = '';
  }
  destory(): void {
    this.field?.off('focus', this.focusIn, this);
    this.field = undefined;
  }

  private focusIn(): void {
    if (this.clearOnFocus && this.field) this.field.text = '';
  }
}

/** Fields that begin anew each time they are entered. */
export const emptied = (...fields: TextInput[]): void => {
  for (const field of fields) new EditText(field).defaultText = field.prompt;
};
