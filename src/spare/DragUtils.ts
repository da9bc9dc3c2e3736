/*
 * Moves one object with the finger and reports on release whether it was dragged or clicked. A
 * press on the grip part hooks the move and end events of the stage; the release unhooks them and
 * sends DRAG_END. The object, its starting place and the finger's offset are shared by the whole
 * module, so starting with another object first lets go of the former.
 */
import { CenterEvent } from '../core/CenterEvent';
import { EventCenter } from '../core/notify';
import { type Container, type FederatedPointerEvent, fromStage, stage } from '../engine/display';
import { ENDS } from '../engine/touch';

/** What moves less was a click. */
const CLICK = 5;
/**
 * Where the object stood when it was gripped, to measure the move on release.
 */
const from = { x: 0, y: 0 };
/** From the object to the finger. */
const offset = { x: 0, y: 0 };

/** Lets one object be carried about by its part named "dragRect". */
export class DragUtils {
  private static dragObject?: Container;

  static start(object: Container): void {
    DragUtils.stop();
    DragUtils.dragObject = object;
    object.alpha = 0.8;
    object.eventMode = 'static';
    object.on('pointerdown', DragUtils.grip);
  }
  static stop(): void {
    DragUtils.letGo();
    DragUtils.dragObject?.off('pointerdown', DragUtils.grip);
    DragUtils.dragObject = undefined;
  }

  private static grip({ target, global }: FederatedPointerEvent): void {
    const { dragObject } = DragUtils;
    // The listener sits on the whole object, so presses on its other parts are sorted out here.
    if (!dragObject?.parent || target.label !== 'dragRect') return;
    const finger = fromStage(dragObject.parent, global);
    const { x, y } = dragObject;
    Object.assign(from, { x, y });
    // Keeps the object from jumping to the finger: gripped at 130 while standing at 100, the
    // offset is 30, and a finger at 180 puts it at 150.
    Object.assign(offset, { x: finger.x - x, y: finger.y - y });
    dragObject.alpha = 1;
    stage.on('pointermovecapture', DragUtils.follow);
    for (const end of ENDS) stage.on(end, DragUtils.drop);
  }
  private static follow({ global }: FederatedPointerEvent): void {
    const { dragObject } = DragUtils;
    // The object was taken off the screen during the drag, so there is no parent to measure in.
    if (!dragObject?.parent) {
      DragUtils.stop();
      return;
    }
    const finger = fromStage(dragObject.parent, global);
    dragObject.position.set(finger.x - offset.x, finger.y - offset.y);
  }
  private static drop(): void {
    DragUtils.letGo();
    const { dragObject } = DragUtils;
    if (!dragObject) return;
    dragObject.alpha = 0.8;
    // Compares the two ends, not the path: 5 either way is still a click, and so is a drag that
    // returns to its start.
    const moved = Math.abs(dragObject.x - from.x) > CLICK || Math.abs(dragObject.y - from.y) > CLICK;
    EventCenter.sendMsg(CenterEvent.DRAG_END, moved ? 'cannel' : 'click');
  }
  private static letGo(): void {
    stage.off('pointermovecapture', DragUtils.follow);
    for (const end of ENDS) stage.off(end, DragUtils.drop);
  }
}
