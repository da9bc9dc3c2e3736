import { scenes } from './core/session/GlobalManager';
import { FishMainMediator } from './hall/FishMainMediator';
import { FishMainView } from './hall/FishMainView';
import { LoginMediator } from './login/LoginMediator';
import { LoginView } from './login/LoginView';
import { RoomMediator } from './room/classic/RoomMediator';
import { RoomView } from './room/classic/RoomView';
import { startUp } from './startup';

Object.assign(scenes, {
  login: (first: boolean) => new LoginMediator(new LoginView(first)),
  hall: () => new FishMainMediator(new FishMainView()),
  room: () => new RoomMediator(new RoomView()),
});

startUp();
