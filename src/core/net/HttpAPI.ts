import { http } from '../../engine/http';

type Done = (text: string) => void;
const FORM = 'application/x-www-form-urlencoded';

/** Small requests outside the game's own connection. */
export class HttpAPI {
  static HttpGET(
    url: string,
    params?: Readonly<Record<string, unknown>> | null,
    owner?: unknown,
    onComplete?: Done | null,
    onError?: (() => void) | null,
  ): void {
    http('GET', params ? `${url}?${HttpAPI.encode(params)}` : url, {
      done: onComplete?.bind(owner),
      failed: onError?.bind(owner),
    });
  }
  static HttpPOST(
    url: string,
    body: string,
    owner?: unknown,
    onComplete?: Done | null,
    onError?: (() => void) | null,
  ): void {
    http('POST', url, { body, contentType: FORM, done: onComplete?.bind(owner), failed: onError?.bind(owner) });
  }
  /** A query; what would change it is escaped within its value, all else stays readable. */
  static encode(params: Readonly<Record<string, unknown>>): string {
    const written = (text: unknown): string => encodeURI(`${text}`).replace(/[&=+#]/g, encodeURIComponent);
    return Object.entries(params)
      .map(([key, value]) => `${written(key)}=${written(value)}`)
      .join('&');
  }
}
