import { WebSocket } from 'ws';
import { game } from '../../server/game';
import { um } from '../../src/core/session/player';
import { type NativeSocket, setSocketMaker } from '../../src/engine/socket';

let line: WebSocket | undefined;
/** The client's lines lead to a real server, as a test started it. */
export const useRealLines = (): void =>
  setSocketMaker((url) => {
    // Unlike a browser's, this one complains when it is dropped before it was open.
    line = new WebSocket(url).on('error', () => {});
    return line as unknown as NativeSocket;
  });

/** Until the server has heard all that the client has said, or the other way round. */
const reachOther = async (): Promise<void> => {
  const way = line;
  if (!way || way.readyState > WebSocket.OPEN) return;
  const answer = way.readyState === WebSocket.OPEN ? 'pong' : 'open';
  await new Promise<void>((done) => {
    const over = (): void => {
      way.off(answer, over).off('close', over);
      done();
    };
    way.on(answer, over).on('close', over);
    if (answer === 'pong') way.ping();
  });
};
/** Both sides hear each other before time goes on: a slow network or disk would take seconds of the game. */
export const talk = async (): Promise<void> => {
  await reachOther();
  for (const session of game.connectionsOf(um().getUserId())) {
    await new Promise<void>((done) => game.afterSaving(session, done, session.player));
  }
  await reachOther();
};
