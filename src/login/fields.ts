import { EditText } from '../core/text/EditText';
import type { TextInput } from '../engine/input';

/** Fields that begin anew each time they are entered. */
export const emptied = (...fields: TextInput[]): void => {
  for (const field of fields) new EditText(field).defaultText = field.prompt;
};
