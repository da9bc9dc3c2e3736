import { createHash } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { lskOf, playerByLsk, same } from '../accounts';
import { game } from '../game';
import { type Caller, isOwnPage } from '../local';
import type { PlayerData } from '../player';

/**
 * Some browsers forget within a week what a page has stored, but not a cookie that no script can read. It names the last
 * account and proves its login key without holding it: a new key ends it.
 */
const NAME = 'account';
const PATH = 'lastAccount';
const YEAR = 365 * 24 * 3600;
const KEPT = new RegExp(`(?:^|; )${NAME}=(\\d+)\\.([\\w-]+)`);

const proofOf = (key: string): string => createHash('sha256').update(key).digest('base64url');
const proves = ({ key, oldKey }: PlayerData, proof: string): boolean =>
  same(proof, proofOf(key)) || (oldKey !== undefined && same(proof, proofOf(oldKey)));

const keep = (response: ServerResponse, text: string, seconds: number): void => {
  const secure = response.req.headers.origin?.startsWith('https:') ? '; Secure' : '';
  const rules = `Path=/${PATH}; Max-Age=${seconds}; HttpOnly; SameSite=Strict${secure}`;
  response.setHeader('Set-Cookie', `${NAME}=${text}; ${rules}`);
};

export const requests = {
  /** Keeps the account that a login key opens, forgets one by its number, or tells which is kept. */
  [PATH]({ lsk, forgotten }: Record<string, unknown>, _caller: Caller, response: ServerResponse): object | string {
    if (!isOwnPage(response.req)) return '';
    if (lsk !== undefined) {
      const player = playerByLsk(String(lsk));
      if (player) keep(response, `${player.id}.${proofOf(player.key)}`, YEAR);
      return '';
    }
    const [, id, proof] = KEPT.exec(response.req.headers.cookie ?? '') ?? [];
    if (forgotten !== undefined) {
      if (id === String(forgotten)) keep(response, '', 0);
      return '';
    }
    const player = id ? game.player(Number(id)) : undefined;
    if (!player || !proves(player, proof)) return '';
    return { userName: player.name, userid: player.id, phoneid: player.phone, lsk: lskOf(player) };
  },
};
