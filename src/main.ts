import { Director } from './core/screens/Director';
import { scenes } from './core/session/GlobalManager';
import { FishMainMediator } from './hall/FishMainMediator';
import { FishMainView } from './hall/FishMainView';
import { LoginMediator } from './login/LoginMediator';
import { LoginView } from './login/LoginView';
import { RoomMediator } from './room/classic/RoomMediator';
import { RoomView } from './room/classic/RoomView';
import { startUp } from './startup';

const openProfile = async (): Promise<void> => {
  const [{ UserInfoMediator }, { UserInfoView }] = await Promise.all([
    import('./login/profile/UserInfoMediator'),
    import('./login/profile/UserInfoView'),
  ]);
  Director.pushView(new UserInfoMediator(new UserInfoView()));
};

Object.assign(scenes, {
  login: (first: boolean) => new LoginMediator(new LoginView(first)),
  hall: () => new FishMainMediator(new FishMainView(), openProfile),
  room: () => new RoomMediator(new RoomView()),
});

startUp();
