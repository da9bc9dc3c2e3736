import { LanguageType } from '../../config/enums/status';
import { type T_Language, T_Language_Table } from '../../config/general';
import type { TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';

/** A line break, a coloured stretch with its bold mark and its end, or a backslash that means nothing. */
const MARKS = /\\n|\\c(w?)([\da-fA-F]{6})([\s\S]*?)(?:\\c|$)|\\/g;

/** What players read, by its id. */
export class Language {
  static getText(id: number): string {
    const record = T_Language_Table.getVoByKey(id);
    if (!record) return `Key:${id}`;
    return CONFIG.LANGUAGE === LanguageType.TW_Chinese ? (record.value_tw ?? '') : Language.getValue(record);
  }
  static getValue({ value, valuePz }: T_Language): string {
    return valuePz?.length ? CONFIG.reconvertDescPz(valuePz) : value;
  }
  static getDynamicText(id: number, args: readonly unknown[]): string {
    return Language.getDynamicTextByStr(Language.getText(id), args);
  }
  /** Fills {0}, {1} …, each once. What is filled in, a player's name for one, is never looked through itself. */
  static getDynamicTextByStr(text: string, args: readonly unknown[]): string {
    const filled = new Set<number>();
    return text.replace(/\{(0|[1-9]\d*)\}/g, (place, digits) => {
      const at = Number(digits);
      if (at >= args.length || filled.has(at)) return place;
      filled.add(at);
      return `${args[at]}`;
    });
  }

  /** Reads our own markup: \n breaks the line, \c009e0f…\c colours a stretch, \cw009e0f…\c makes it bold as well. */
  static getTextFiled(markup: string): TextRun[];
  static getTextFiled(markup: string | null | undefined): TextRun[] | null;
  static getTextFiled(markup: string | null | undefined): TextRun[] | null {
    if (markup === null || markup === undefined) return null;
    const runs: TextRun[] = [];
    let plain = '';
    let from = 0;
    const flush = (): void => {
      if (plain) runs.push({ text: plain });
      plain = '';
    };
    for (const { 0: mark, 1: bold, 2: colour, 3: text, index } of markup.matchAll(MARKS)) {
      plain += markup.slice(from, index);
      from = index + mark.length;
      if (mark === '\\') continue;
      flush();
      if (!colour) runs.push({ text: '\n' });
      else runs.push({ text, color: Number.parseInt(colour, 16), ...(bold && { bold: true }) });
    }
    plain += markup.slice(from);
    flush();
    return runs;
  }
}
