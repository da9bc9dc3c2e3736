/*
 * Tells the scene table how to build login, hall and room, then starts the program; the room
 * scripts are loaded on demand.
 */
import { scenes } from './core/session/GlobalManager';
import { FishMainMediator } from './hall/FishMainMediator';
import { FishMainView } from './hall/FishMainView';
import { LoginMediator } from './login/LoginMediator';
import { LoginView } from './login/LoginView';
import { startUp } from './startup';

let rooms: typeof import('./room/rooms') | undefined;

Object.assign(scenes, {
  login: (first: boolean) => new LoginMediator(new LoginView(first)),
  hall: () => new FishMainMediator(new FishMainView()),
  // Builds at once and cannot wait, so bringRooms must have finished before.
  room: (roomType: number) => {
    if (!rooms) throw new Error('A pond opens when its scripts are there');
    return rooms.roomOf(roomType);
  },
  bringRooms: async () => {
    rooms ??= await import('./room/rooms');
  },
});

startUp();
