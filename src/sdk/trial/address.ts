import { pageQuery } from '../../engine/page';

/** What the page's address says beside the channel: who plays, and how his platform behaves. */
export const param = (name: string, otherwise: string): string =>
  new URLSearchParams(pageQuery()).get(name) ?? otherwise;
export const user = (): string => param('user', 'tester');
