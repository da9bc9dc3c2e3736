/** What somebody who tries the game out is told or asked, beside the game's own screens. */
export interface Note {
  title: string;
  text: string;
  answers: Readonly<Record<string, () => void>>;
}

const SHEET = `position:fixed;left:6px;top:50%;transform:translateY(-50%);z-index:9;max-width:min(260px,34vw);
  font:12px/1.4 GameText,system-ui,sans-serif;color:#fff;pointer-events:none`;
const CARD = 'margin:4px 0;padding:5px 8px;border-radius:8px;background:#0c1526d9;overflow-wrap:anywhere';
const BUTTON = `margin:5px 6px 0 0;padding:6px 12px;border:0;border-radius:6px;background:#ffd75e;color:#2b1a00;font:inherit;
  pointer-events:auto`;
/** More of a text says nothing to anybody. */
const LONGEST = 90;
const NEWS_LASTS = 4000;

let sheet: HTMLElement | undefined;

const element = (kind: string, style: string, text = ''): HTMLElement =>
  Object.assign(document.createElement(kind), { style, textContent: text });

/** A question steps back, but stays until it is answered; news go. Outside a page nothing shows. */
export const showNote = ({ title, text, answers }: Note): void => {
  if (!globalThis.document?.body) return;
  sheet ??= document.body.appendChild(element('div', SHEET));
  const card = sheet.appendChild(element('div', CARD));
  card.append(element('b', '', `${title} `), element('span', 'opacity:.75', text.slice(0, LONGEST)));
  const words = Object.keys(answers);
  if (words.length) card.append(element('br', ''));
  setTimeout(() => {
    if (words.length) card.style.opacity = '0.5';
    else card.remove();
  }, NEWS_LASTS);
  for (const word of words) {
    const button = element('button', BUTTON, word);
    button.onclick = () => {
      card.remove();
      answers[word]();
    };
    card.append(button);
  }
};
