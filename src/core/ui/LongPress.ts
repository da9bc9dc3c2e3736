/*
 * Listens for a finger on a node and shows the one shared tip view while it is held. The base
 * class owns the listeners and the moment of showing and hiding; its children fill the tip through
 * tell. Binding comes first, then a press asks tell, and the tip goes onto the top layer if there
 * was something to say.
 */
import { type Container, toStage } from '../../engine/display';
import { ENDS } from '../../engine/touch';
import { Log } from '../Log';
import { Director } from '../screens/Director';
import { LongPressTipsView } from './LongPressTipsView';

const CORNER = { x: 0, y: 0 };

/** Shows the tip while a finger lies on a node. */
abstract class LongPress {
  private _btn?: Container;
  private isShown = false;

  /** Fills and places the tip for the node's corner; false when there is nothing to tell. */
  protected abstract tell(tips: LongPressTipsView, x: number, y: number): boolean;

  protected bind(node?: Container | null): void {
    // Drops the earlier node first, so binding the same one twice does not double its listeners.
    // Without a node it stays unbound, and a later bind still works.
    this.destroy();
    if (!node) {
      Log.debug('按钮为空');
      return;
    }
    this._btn = node;
    if (!node.isInteractive()) node.eventMode = 'static';
    node.on('pointerdown', this.show, this);
    for (const end of ENDS) node.on(end, this.hide, this);
  }
  /**
   * Lets go of the node but leaves the object usable. The shared tip is taken off just when this
   * object had shown it, since it may be showing for another node.
   */
  destroy(): void {
    this._btn?.off('pointerdown', this.show, this);
    for (const end of ENDS) this._btn?.off(end, this.hide, this);
    this._btn = undefined;
    // A node can go while a finger still lies on it.
    if (this.isShown) this.hide();
  }

  private show(): void {
    if (!this._btn) return;
    // Measured at the press, because the node may have moved since it was bound.
    const { x, y } = toStage(this._btn, CORNER);
    this.isShown = this.tell(LongPressTipsView.instance, x, y);
    if (this.isShown) Director.getTopLayer().addChild(LongPressTipsView.instance);
  }
  private hide(): void {
    this.isShown = false;
    LongPressTipsView.instance.removeFromParent();
  }
}

/** Tells what an item is; 0 says nothing. */
export class IconLongPress extends LongPress {
  private _itemid = 0;

  constructor(node?: Container | null, itemId = 0) {
    super();
    // The reset has to follow super(): field initialisers run right after it and would set the id
    // back to 0.
    this.reset(node, itemId);
  }
  reset(node?: Container | null, itemId = 0): void {
    this._itemid = itemId;
    this.bind(node);
  }
  /**
   * Counts from the next press on; a tip that shows already keeps its text.
   */
  setTips(itemId: number): void {
    this._itemid = itemId;
  }
  protected tell(tips: LongPressTipsView, x: number, y: number): boolean {
    return this._itemid !== 0 && tips.setData(x, y, this._itemid);
  }
}

/** Tells anything else. */
export class DisLongPress extends LongPress {
  private _title = '';
  private _context = '';

  constructor(node: Container | null | undefined, title: string, text: string) {
    super();
    this.reset(node, title, text);
  }
  reset(node: Container | null | undefined, title: string, text: string): void {
    this.setTips(title, text);
    this.bind(node);
  }
  setTips(title: string, text: string): void {
    this._title = title;
    this._context = text;
  }
  protected tell(tips: LongPressTipsView, x: number, y: number): boolean {
    tips.setNormalData(x, y, this._title, this._context);
    return true;
  }
}
