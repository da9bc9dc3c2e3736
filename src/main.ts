import { CONFIG } from './core/CONFIG';
import { scenes } from './core/session/GlobalManager';
import { FishMainMediator } from './hall/FishMainMediator';
import { FishMainView } from './hall/FishMainView';
import { LoginMediator } from './login/LoginMediator';
import { LoginView } from './login/LoginView';
import { RoomMediator } from './room/classic/RoomMediator';
import { RoomView } from './room/classic/RoomView';
import { EnergyRoomMediator } from './room/variants/energy/EnergyRoomMediator';
import { EnergyRoomView } from './room/variants/energy/EnergyRoomView';
import { startUp } from './startup';

Object.assign(scenes, {
  login: (first: boolean) => new LoginMediator(new LoginView(first)),
  hall: () => new FishMainMediator(new FishMainView()),
  room: (type: number) =>
    CONFIG.playsForEnergy(type) ? new EnergyRoomMediator(new EnergyRoomView()) : new RoomMediator(new RoomView()),
});

startUp();
