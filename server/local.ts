import type { IncomingMessage } from 'node:http';

const LOOPBACK = /^(::1|::ffff:127\.|127\.)/;
const OWN_NAME = /^(localhost|127\.[\d.]+|\[::1\])(:\d+)?$/;

/**
 * Whether a request was made by this machine for itself: not through a proxy, and not by a page of another site that is
 * open in its browser.
 */
export const isLocal = ({ socket, headers }: IncomingMessage): boolean => {
  const { host = '', origin } = headers;
  const isOwnPage = origin === undefined || origin.replace(/^https?:\/\//, '') === host;
  return LOOPBACK.test(socket.remoteAddress ?? '') && OWN_NAME.test(host) && isOwnPage && !headers['x-forwarded-for'];
};
