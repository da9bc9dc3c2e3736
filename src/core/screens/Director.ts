import { type Container, freeSheets, Group, unloadTree } from '../../engine/display';
import { dropLoose } from '../../engine/resources';
import { DBCache } from '../armature/DBCache';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import type { MediatorBase } from './MediatorBase';
import type { ModelBase } from './ModelBase';
import { SimpleError } from './SimpleError';

type ModelClass<M extends ModelBase = ModelBase> = new (...args: never[]) => M;

const layer = (name: string): Group => {
  const group = new Group();
  group.label = name;
  return group;
};

/** The screen manager: three layers, a scene with panels above it, and the client's models. */
export class Director {
  private static _gameLayer: Group;
  private static _uiLayer: Group;
  private static _topLayer: Group;
  /** Bottom first: the scene, then the panels in the order they were opened. */
  private static _uiMedList: MediatorBase[] = [];
  private static _viewMed?: MediatorBase;
  private static _modelList = new Map<ModelClass, ModelBase>();
  private static _actLayer?: Group;
  private static readonly leaving = new Set<() => void>();

  constructor() {
    throw new SimpleError("The Director can't call constructor!");
  }

  static initFramework(stage: Container): void {
    Director._uiMedList = [];
    Director._viewMed = undefined;
    Director._modelList = new Map();
    Director._gameLayer = stage.addChild(layer('gameLayer'));
    Director._uiLayer = stage.addChild(layer('uiLayer'));
    Director._topLayer = stage.addChild(layer('123456'));
  }

  /** What must end before another scene stands: pop-ups that would go on over it. */
  static beforeScene(end: () => void): void {
    Director.leaving.add(end);
  }

  private static endPopUps(): void {
    for (const end of Director.leaving) end();
  }
  /** Shows a scene in place of everything. */
  static repleaceView(mediator: MediatorBase): void {
    Director.endPopUps();
    Director.clearView();
    // Windows that close in the middle of a draw still show what it has won.
    Director.endPopUps();
    DBCache.Inst().clear();
    dropLoose();
    freeSheets();
    Director._viewMed = mediator;
    Director._uiLayer.removeChildren();
    Director._gameLayer.removeChildren();
    Director._gameLayer.addChild(mediator.getView());
    Director._uiMedList.push(mediator);
    mediator.init();
    mediator.onAdded();
  }

  /** Opens a panel; the one that is on top already is not opened twice: false. */
  static pushView(mediator: MediatorBase): boolean {
    const name = mediator.getName();
    if (name !== '' && name === Director._uiMedList.at(-1)?.getName()) return false;
    Director._viewMed = mediator;
    Director._uiLayer.addChild(mediator.getView());
    Director._uiMedList.push(mediator);
    mediator.onAdded();
    mediator.init();
    return true;
  }
  /** Hands a message of the server to the topmost screen that hears its id; false when none does. */
  static answer(id: number, message: object): boolean {
    return Director._uiMedList.toReversed().some((mediator) => mediator.hears(id, message));
  }
  /** Midnight has passed: every open screen renews what it shows of the last day. */
  static beginDay(): void {
    for (const mediator of [...Director._uiMedList]) mediator.beginDay();
  }

  /** Closes the panel on top. */
  static popView(sendClose = true): void {
    Director.close(Director._uiMedList.length - 1, sendClose);
  }
  static noEffectPopView(): void {
    Director.close(Director._uiMedList.length - 1, false, (top) => top.noEffectDestory());
  }
  /** Closes the panel that shows this view: others may lie over it by now. */
  static popViewOf(view: Container, sendClose = true): void {
    Director.close(
      Director._uiMedList.findIndex((mediator) => mediator.getView() === view),
      sendClose,
    );
  }
  /** Closes a panel wherever it lies. */
  static popViewByName(name: string): void {
    if (name === '') return;
    Director.close(
      Director._uiMedList.findIndex((mediator) => mediator.getName() === name),
      false,
    );
  }

  /** Ends every screen; the layers stay as they are. */
  static clearView(): void {
    const list = Director._uiMedList;
    Director._uiMedList = [];
    for (const mediator of list) Director.end(mediator, () => mediator.destroy());
  }

  static isOpenView(name: string): boolean {
    return Director._uiMedList.some((mediator) => mediator.getName() === name);
  }
  static get curView(): MediatorBase | undefined {
    return Director._viewMed;
  }
  /** Where the room's loading screen goes in the top layer. */
  static get depth(): number {
    return Director._uiMedList.length + 1;
  }

  static getGameLayer(): Group {
    return Director._gameLayer;
  }
  static getUILayer(): Group {
    return Director._uiLayer;
  }
  static getTopLayer(): Group {
    return Director._topLayer;
  }
  /** Whatever stands open over the scene, questions included. Hints take no touches. */
  static get windows(): Container[] {
    return [Director._uiLayer, Director._topLayer].flatMap(({ children }) =>
      children.filter(({ visible, eventMode }) => visible && eventMode !== 'none'),
    );
  }
  /** The room's layer for effects; there is none outside a room. */
  static get actLayer(): Group | undefined {
    return Director._actLayer;
  }
  static set actLayer(layer: Group | undefined) {
    Director._actLayer = layer;
  }
  static exitRoom(): void {
    Director._actLayer = undefined;
  }

  static registerModel<M extends ModelBase>(key: ModelClass<M>, model: M): void {
    model.init();
    if (Director._modelList.has(key)) {
      console.warn(`Model:${key.name} have already exists!`);
      return;
    }
    Director._modelList.set(key, model);
  }
  /** Models are registered at start-up, before any screen asks. */
  static getModelByKey<M extends ModelBase>(key: ModelClass<M>): M {
    return Director._modelList.get(key) as M;
  }
  static hasModel(key: ModelClass): boolean {
    return Director._modelList.has(key);
  }
  static clearAllModel(): void {
    for (const model of Director._modelList.values()) model.clear();
  }

  /** The scene at the bottom is never closed, only replaced. */
  private static close(
    at: number,
    sendClose: boolean,
    end = (mediator: MediatorBase): void => mediator.destroy(),
  ): void {
    if (at < 1) return;
    const [mediator] = Director._uiMedList.splice(at, 1);
    Director.end(mediator, () => end(mediator));
    Director._viewMed = Director._uiMedList.at(-1);
    Director._viewMed?.update();
    if (sendClose) _Notification_.send(NotifyEnum.CLOSE_PANEL, false);
  }
  private static end(mediator: MediatorBase, destroy: () => void): void {
    mediator.unsubscrib();
    destroy();
    mediator.runEndings();
    // One that plays a closing animation lets go of it later.
    if (!mediator.getView().staged) unloadTree(mediator.getView());
  }
}
