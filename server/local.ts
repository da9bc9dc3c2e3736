import type { IncomingMessage } from 'node:http';

const LOOPBACK = /^(::1|::ffff:127\.|127\.)/;
const OWN_NAME = /^(localhost|127\.[\d.]+|\[::1\])(:\d+)?$/;

/**
 * Whether somebody tries the game out on his own machine: orders and test accounts are his. The switch is set by
 * `npm start`; pages of other sites that are open in his browser stay outside.
 */
export const isLocal = ({ socket, headers }: IncomingMessage): boolean => {
  const { host = '', origin } = headers;
  const isOwnPage = origin === undefined || origin.replace(/^https?:\/\//, '') === host;
  const isHere = LOOPBACK.test(socket.remoteAddress ?? '') && !headers['x-forwarded-for'];
  return process.env.TRYOUTS === '1' && isHere && OWN_NAME.test(host) && isOwnPage;
};

/** Who calls: behind a proxy of this machine, whom that names. */
export const addressOf = ({ socket, headers }: IncomingMessage): string => {
  const address = socket.remoteAddress ?? '';
  const named = LOOPBACK.test(address)
    ? String(headers['x-forwarded-for'] ?? '')
        .split(',')
        .at(-1)
        ?.trim()
    : '';
  return named || address;
};
