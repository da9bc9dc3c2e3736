import type { IncomingMessage } from 'node:http';
import { BlockList, isIP } from 'node:net';

const LOOPBACK = /^(::1|::ffff:127\.|127\.)/;
const OWN_NAME = /^(localhost|127\.[\d.]+|\[::1\])(:\d+)?$/;

/** Everybody who has passed a call on, the caller first. */
const callersOf = ({ socket, headers }: IncomingMessage): string[] => {
  const named = String(headers['x-forwarded-for'] ?? '').split(',');
  return [...named.map((name) => name.trim()).filter(Boolean), socket.remoteAddress ?? ''];
};

/** Whether the game is tried out: `npm start` sets it. What keeps hours is open all day then. */
export const isTryout = (): boolean => process.env.TRYOUTS === '1';
/** Whether the game's own page asks: browsers name the page that does. */
export const isOwnPage = ({ headers: { host, origin } }: IncomingMessage): boolean =>
  origin !== undefined && origin.replace(/^https?:\/\//, '') === host;
/**
 * Whether somebody tries the game out on his own machine: orders and test accounts are his. Pages of other sites that
 * are open in his browser stay outside.
 */
const isLocal = (request: IncomingMessage): boolean => {
  const { host = '', origin } = request.headers;
  const isHere = callersOf(request).every((address) => LOOPBACK.test(address));
  return isTryout() && isHere && OWN_NAME.test(host) && (origin === undefined || isOwnPage(request));
};

/** Who asks, with a connection or without. */
export interface Caller {
  /** He tries the game out on his own machine. */
  readonly local: boolean;
  readonly address: string;
}

/** Every home has endless IPv6 addresses, in up to 256 networks: what all of them begin with stands for it. */
export const homeOf = (address: string): string => {
  if (!address.includes(':') || address.startsWith('::')) return address;
  const [start, end = []] = address.split('::').map((half) => half.split(':').filter(Boolean));
  const zeros = Array.from({ length: 8 - start.length - end.length }, () => '0');
  const [a, b, c, network] = [...start, ...zeros, ...end];
  return [a, b, c, (Number.parseInt(network, 16) & 0xff00).toString(16)].join(':');
};
/** Proxies on other machines, by address or range, as the operator names them. */
const proxies = new BlockList();
const familyOf = (address: string) => (isIP(address) === 6 ? 'ipv6' : 'ipv4');
for (const proxy of (process.env.PROXIES ?? '').split(',').filter(Boolean)) {
  const [address, bits] = proxy.trim().split('/');
  if (!isIP(address)) throw new Error(`PROXIES: ${proxy} is no address`);
  if (bits) proxies.addSubnet(address, Number(bits), familyOf(address));
  else proxies.addAddress(address, familyOf(address));
}
const isProxy = (address: string): boolean => LOOPBACK.test(address) || proxies.check(address, familyOf(address));
/** The last whom no proxy of ours stands for: anybody can write others before himself. */
const addressOf = (request: IncomingMessage): string => {
  const callers = callersOf(request);
  return homeOf(callers.findLast((address) => !isProxy(address)) ?? callers[0]);
};
export const callerOf = (request: IncomingMessage): Caller => ({
  local: isLocal(request),
  address: addressOf(request),
});
