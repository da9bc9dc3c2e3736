import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import type { NotifyEnum } from '../../../core/NotifyEnum';
import type { Carried } from '../../../core/notified';
import { Director } from '../../../core/screens/Director';
import type { MessageUnder } from '../../../proto';
import type { BaseRoomUI } from '../../hud/BaseRoomUI';
import type { BaseRoomMediator } from '../BaseRoomMediator';
import type { RoomBase } from '../RoomBase';

/** One duty of a room's controller. What it hears, it hears for as long as the room is open. */
export abstract class Duty {
  constructor(protected readonly desk: BaseRoomMediator) {}

  /** Subscribes to what the client tells; the HUD doesn't stand yet. */
  listen(): void {}
  /** The room is complete: the server is heard from here on. */
  start(): void {}
  /** The room closes: nothing that it has begun goes on. */
  end(): void {}

  protected get room(): RoomBase {
    return this.desk.getView();
  }
  protected get hud(): BaseRoomUI {
    return this.room.getRoomUI();
  }
  protected get table(): RoomModel {
    return Director.getModelByKey(RoomModel);
  }
  protected roomerOf(userId: number): Roomer | null {
    return this.table.getRoomerById(userId);
  }
  protected on<K extends NotifyEnum>(id: K, handler: (data: Carried<K>) => void): void {
    this.desk.subscrib(id, handler);
  }
  protected hear<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    this.desk.hear(id, handler);
  }
}
