import { type Note, showNote } from '../../engine/board';

/** All that the game has asked of its platform. */
export const asked: Note[] = [];

/** Shows a call with what it says; of the answers somebody chooses one. */
export const tell = (title: string, content: unknown = '', answers: Note['answers'] = {}): void => {
  const text = typeof content === 'string' ? content : JSON.stringify(content);
  const note = { title, text, answers };
  asked.push(note);
  showNote(note);
};
/** Gives the newest answer of that name, as its button does. */
export const press = (answer: string): void => {
  const note = asked.findLast(({ answers }) => answer in answers);
  if (!note) throw new Error(`Nobody asks for "${answer}"`);
  asked.splice(asked.indexOf(note), 1);
  note.answers[answer]();
};
