import { scenes } from './core/session/GlobalManager';
import { FishMainMediator } from './hall/FishMainMediator';
import { FishMainView } from './hall/FishMainView';
import { LoginMediator } from './login/LoginMediator';
import { LoginView } from './login/LoginView';
import { roomOf } from './room/rooms';
import { startUp } from './startup';

Object.assign(scenes, {
  login: (first: boolean) => new LoginMediator(new LoginView(first)),
  hall: () => new FishMainMediator(new FishMainView()),
  room: roomOf,
});

startUp();
