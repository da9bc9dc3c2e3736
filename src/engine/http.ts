import { clearTimer, setTimer } from './ticker';

export interface HttpOptions {
  body?: string;
  contentType?: string;
  /** Gives up after this time. */
  timeout?: number;
  done?: (text: string) => void;
  failed?: () => void;
}

let request: typeof fetch = (...args) => fetch(...args);
export const setFetcher = (fetcher: typeof fetch): void => {
  request = fetcher;
};

/** Asks for a text; one of the callbacks runs, once. The answer lets go of both. */
export const http = (
  method: 'GET' | 'POST',
  url: string,
  { body, contentType, timeout = 0, done, failed }: HttpOptions = {},
): (() => void) => {
  let open = true;
  const finish = (then: () => void): void => {
    if (!open) return;
    open = false;
    clearTimer(timer);
    then();
  };
  const fail = (): void => finish(() => failed?.());
  const timer = timeout ? setTimer(fail, timeout) : -1;
  request(url, { method, body, headers: contentType ? { 'Content-Type': contentType } : undefined })
    .then((answer) => (answer.ok ? answer.text() : Promise.reject(new Error(`${answer.status}`))))
    .then((text) => finish(() => done?.(text)), fail);
  return () => finish(() => {});
};
