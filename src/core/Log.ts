import { App } from './App';

/** Words for developers. They show only when the settings file asks for them. */
export class Log {
  static debug(...words: unknown[]): void {
    if (App.DEBUG_LOG) console.debug('[Debug]', ...words);
  }
  static info(...words: unknown[]): void {
    if (App.DEBUG_LOG && App.INFO_LOG) console.info('[Info]', ...words);
  }
  static warn(...words: unknown[]): void {
    if (App.DEBUG_LOG) console.warn('[Warn]', ...words);
  }
  static error(...words: unknown[]): void {
    if (App.DEBUG_LOG) console.error('[Error]', ...words);
  }
}
