import { request } from 'node:http';
import { connect } from 'node:net';
import { Client } from '../../server/client';

/** One address does all that might keep others out, for as long as it is let. */
const [host, picture] = process.argv.slice(2);
const [name, port] = host.split(':');
const from = { 'x-forwarded-for': '10.66.0.1' };

const say = (text: string) => {
  const socket = connect(Number(port), name, () => socket.write(text));
  return socket.on('error', () => socket.destroy());
};
const opening = (method: string, path: string, ...more: string[]): string =>
  [`${method} ${path} HTTP/1.1`, `host: ${host}`, `x-forwarded-for: ${from['x-forwarded-for']}`, ...more, '', ''].join(
    '\r\n',
  );

/** Asks for more than anybody reads, and hangs up, or stays. */
const ahead = opening('GET', picture).repeat(1000);
const askAhead = (stays: boolean): void => {
  const socket = say(ahead).pause();
  if (!stays) setTimeout(() => socket.destroy(), 300);
};
/** Goes on asking, and reads the short answers. */
const endless = opening('HEAD', picture).repeat(1000);
const askOn = (): void => {
  const socket = say('').resume();
  const ask = (): void => {
    while (socket.write(endless));
  };
  socket.on('connect', ask).on('drain', ask);
};
/** Asks no further ahead than it is let, and again for every answer. */
const few = opening('HEAD', picture);
const askAlong = (): void => {
  const socket = say(few.repeat(7));
  socket.on('data', (answers) => socket.write(few.repeat(String(answers).split('HTTP/1.1').length - 1)));
};
/** A request that never ends, a byte at a time. */
const trickle = (): void => {
  const socket = say('GET / HTTP/1.1\r\nx: ').resume();
  const timer = setInterval(() => socket.write('x'), 3000);
  socket.on('close', () => clearInterval(timer));
};
const key = 'sec-websocket-key: dGhlIHNhbXBsZSBub25jZQ==';
const silentLine = opening('GET', '/ws', 'connection: Upgrade', 'upgrade: websocket', 'sec-websocket-version: 13', key);
/** Empty pings, masked with zeros as a client may. */
const pings = Buffer.from('898000000000'.repeat(5), 'hex');
const pingingLine = (): void => {
  const socket = say(silentLine);
  socket.once('data', () => {
    const timer = setInterval(() => socket.write(pings), 50);
    socket.resume().on('close', () => clearInterval(timer));
  });
};
const post = (path: string, body: object): void => {
  const call = request(`http://${host}/${path}`, { method: 'POST', headers: from }, (answer) => answer.resume());
  call.on('error', () => {}).end(JSON.stringify(body));
};

const often = (perSecond: number, run: (time: number) => void): void => {
  let time = 0;
  setInterval(() => run(time++), 1000 / perSecond);
};
// Rude rather than mighty: none of it needs more than a home's connection.
often(1, (time) => askAhead(time % 3 === 2));
often(1, askOn);
often(20, askAlong);
often(100, trickle);
often(250, () => say(silentLine).resume());
often(20, pingingLine);
often(100, () => say('').resume());
often(10, (time) => post('gmroastjson', { roast: `${time} ${'?'.repeat(100)}` }));
often(20, (time) => post('clientPlayerErr', { err: `invented ${time}` }));
const line = await Client.connect(host, from);
often(10, (time) => {
  const phone = '13800000001';
  if (time % 100 === 0) line.send('GetVerifyCodeReq', { phone });
  line.send('VerifyBackAccountReq', { phone, code: 1000 + time });
});
