import { App } from './App';

/** Words for developers. They show only when the settings file asks for them. */
export class Log {
  static debug(text: string, ...more: unknown[]): void {
    Log.warn(`[Debug]${text}`, ...more);
  }
  static info(text: string, ...more: unknown[]): void {
    if (App.INFO_LOG) Log.warn(`[Info]${text}`, ...more);
  }
  static warn(text: string, ...more: unknown[]): void {
    if (App.DEBUG_LOG) console.warn(`[Warn]${text}`, ...more);
  }
  static error(text: string, ...more: unknown[]): void {
    if (App.DEBUG_LOG) console.error(`[Error]${text}`, ...more);
  }
}
