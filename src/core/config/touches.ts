import { getTimer } from '../../engine/clock';
import { type FederatedPointerEvent, stage } from '../../engine/display';
import { touch } from '../../engine/touch';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { HallClickEffect } from '../ui/HallClickEffect';

// Heard on the way down: whoever takes a touch for itself hides it from nobody here.
const TOUCH = 'pointerdowncapture';

/** Every touch of the hall sparks; one that presses no button folds the drawers. */
export const clickHall = (event: FederatedPointerEvent): void => {
  if (!event.composedPath().some((object) => touch.isButton(object))) _Notification_.send(NotifyEnum.HIDE_DRAWER, '');
  const spark = HallClickEffect.getEffect();
  if (!spark) return;
  Director.getTopLayer().addChild(spark);
  spark.position.set(event.global.x, event.global.y);
  spark.play();
};
export const addHallMouse = (): void => {
  stage.on(TOUCH, clickHall);
};
export const removeHallMouse = (): void => {
  stage.off(TOUCH, clickHall);
};

/** A room asks how long its player has rested. */
export const clickGame = (): void => {
  CONFIG.orginTime = getTimer();
};
export const addGameMouse = (): void => {
  stage.on(TOUCH, clickGame);
};
export const removeGameMouse = (): void => {
  stage.off(TOUCH, clickGame);
};
