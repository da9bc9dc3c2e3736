/*
 * Puts up, feeds and takes down the loading screens on the way to a room and to the hall. Each
 * screen is held in a variable here and built on first use, so progress reported before that is
 * dropped.
 */
import { fetchRes } from '../../engine/resources';
import { Director } from '../screens/Director';
import { LoadingHallView, LoadingRoomView, pictureOf } from '../ui/LoadingViews';

let roomView: LoadingRoomView | undefined;
let hallView: LoadingHallView | undefined;

export const addLoadRoomUI = (index = 0, roomType = 0): void => {
  const layer = Director.getTopLayer();
  if (roomView) roomView.playDB();
  roomView ??= new LoadingRoomView(roomType);
  // A screen that already hangs somewhere keeps its picture and its progress.
  if (roomView.parent) return;
  roomView.setBg(roomType);
  roomView.setProgress(0, 1);
  // The index is capped at the number of children: with 2 of them, 5 becomes 2, behind the last.
  layer.addChildAt(roomView, Math.min(index, layer.children.length));
};
/** The picture that covers the way to a room: what the room itself needs would keep it waiting. */
export const bringLoadPicture = (roomType: number, done: () => void = () => {}): void =>
  fetchRes(pictureOf(roomType), done);
export const updateLoadRoom = (loaded: number, total: number): void => roomView?.setProgress(loaded, total);
export const closeLoadRoomUI = (): void => roomView?.destroy();

export const addLoadHallUI = (): LoadingHallView => {
  if (hallView) hallView.playDB();
  hallView ??= new LoadingHallView();
  if (!hallView.parent) {
    hallView.setBg();
    hallView.setProgress(0, 1);
    Director.getTopLayer().addChildAt(hallView, 0);
  }
  return hallView;
};
export const updateLoadHall = (loaded: number, total: number): void => hallView?.setProgress(loaded, total);
export const closeLoadHallUI = (): void => {
  hallView?.destroy();
  hallView = undefined;
};
