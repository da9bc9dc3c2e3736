import { RequesetRoomState } from '../../config/enums/status';
import { isComputer } from '../../engine/platform';
import { loadGroupAside, restGroups } from '../../engine/resources';
import { CONFIG } from '../CONFIG';
import { NetManager } from '../net/NetManager';
import * as LoaderUtils from '../res/LoaderUtils';
import { Director } from '../screens/Director';
import type { MediatorBase } from '../screens/MediatorBase';
import { SoundMgr } from '../sound/SoundMgr';
import * as UIUtil from '../ui/UIUtil';
import { stopBossRoom } from './bossRoom';
import { closeLoadRoomUI } from './loadViews';
import { um } from './player';
import { loginOver, scenes } from './session';

/** What every room needs: it comes while the player still looks around, and stays. */
export const ROOM_ART = ['fishing', 'fishes', 'entryWave'];
/** What celebrates a reward comes behind the first scene: no win waits for it. */
const REWARDS = ['gainui', 'multgain'];
let hasRewards = false;

/** Lets a new scene stand in place of everything: from here on hits and rewards count again. */
export const showScene = (scene: MediatorBase): void => {
  stopBossRoom();
  Director.repleaceView(scene);
  NetManager.settled = true;
  if (hasRewards) return;
  hasRewards = true;
  for (const name of REWARDS) loadGroupAside(name);
};

/** Ends what belongs to a room. On a computer its pictures stay until another room needs others: most players go back. */
export const destoryRoomRes = (): void => {
  closeLoadRoomUI();
  NetManager.reconning = false;
  SoundMgr.dispose();
  LoaderUtils.clearCostomCallBack();
  if (isComputer()) return;
  LoaderUtils.destoryGroups(CONFIG.room_groupres_name);
  LoaderUtils.dropBehind();
};
/** Shows the hall, wherever the player was. */
export const reconnect = (): void => {
  destoryRoomRes();
  um().setRoomType(RequesetRoomState.HALL);
  showScene(scenes.hall());
  // A phone has one memory for graphics and all else.
  if (!isComputer()) restGroups(ROOM_ART);
};
/** The same at the end of a login. */
export const enterFishMain = (): void => {
  UIUtil.closeLoading();
  reconnect();
  loginOver(true);
};
