import type { T_Fish } from '../../config/fish';
import { T_FishRect_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { type Container, Group, Shape, stage } from '../../engine/display';
import { clearOwner, setTimer, ticker } from '../../engine/ticker';
import { removeTweens } from '../../engine/tween';
import { FishFigure } from './FishFigure';
import { FishShadow } from './FishShadow';
import type { ArtPlace } from './fishExtras';
import { Gait } from './Gait';
import { Swimmer, swimsByBones } from './Swimmer';

const HIT_TINT = 0xff9a80;
const HIT_TIME = 90;
/** Half of the longest fish, or of a shoal: who is farther out can't be seen. */
const FARTHEST = 600;
/** From this worth on a fish keeps its way. */
const DEAR = 20;
const CORNER: ArtPlace = { offsetX: 0, offsetY: 0 };

const inSight = ({ x, y }: Container, beyond: number): boolean =>
  x > -beyond && y > -beyond && x < stage.width + beyond && y < stage.height + beyond;

/** Where shots touch a member, from its middle. */
interface Area {
  x: number;
  y: number;
  w: number;
  h: number;
  atX: number;
  atY: number;
}

/** The picture of a fish: one figure or a body of bones, or one for each member of a shoal that swims as one. A boss puts its own in here. */
export class FishBody extends Group {
  private readonly figures: FishFigure[] = [];
  private readonly gait = new Gait();
  private readonly swimmers: Swimmer[] = [];
  private readonly areas: Area[] = [];
  private shadow?: FishShadow;
  private upsideDown = false;
  private hurry = 0;
  private still = false;
  private shy = false;
  private seen = false;
  private leave?: () => void;

  constructor(
    private readonly kind: T_Fish,
    /** Hears where art stands as soon as it has come. */
    private readonly dressed: (place: ArtPlace) => void,
  ) {
    super();
    this.on('onStage', this.join, this);
    this.on('offStage', this.quit, this);
  }

  /** Takes in a fish of a kind: itself, or a member of its shoal. */
  add(kind: T_Fish, x = 0, y = 0): void {
    const art = kind.resRunUrl;
    for (const area of T_FishRect_Table.getVoByKey(art) ?? []) this.areas.push({ ...area, atX: x, atY: y });
    if (CONFIG.DEBUG) this.drawAreas();
    if (swimsByBones(art)) this.addSwimmer(art, x, y);
    else this.addFigure(kind, x, y);
  }
  private addSwimmer(art: string, x: number, y: number): void {
    this.cast();
    const swimmer = new Swimmer(art, () => {
      this.lift();
      this.dressed(CORNER);
    });
    swimmer.position.set(x, y);
    this.swimmers.push(swimmer);
    this.addChild(swimmer);
  }
  private addFigure(kind: T_Fish, x: number, y: number): void {
    const figure = new FishFigure(kind, (shown) => {
      this.lift();
      this.dressed(shown);
    });
    figure.position.set(x, y);
    figure.scale.set(this.kind.scale || 1);
    this.figures.push(figure);
    if (!figure.filled) this.cast();
    this.addChild(figure);
  }
  /** Only its shadow shows until its art is there. */
  cast(): void {
    this.shadow ??= this.addChild(new FishShadow());
  }
  lift(): void {
    this.shadow?.destroy();
    this.shadow = undefined;
  }

  private join(): void {
    if (this.figures.length) this.leave ??= ticker.add('animations', this.swim);
  }
  private quit(): void {
    this.leave?.();
    this.leave = undefined;
  }
  private readonly swim = (ms: number): void => {
    const { parent, figures, gait } = this;
    if (this.still || !parent) return;
    gait.follow(parent.x, parent.y, parent.rotation, ms);
    if (!inSight(parent, FARTHEST)) return;
    if (!this.seen && inSight(parent, 0)) this.greet();
    // A shoal is turned over as a whole.
    const over = parent.scaleY < 0;
    if (this.shy) this.y = over ? -gait.dart : gait.dart;
    for (const figure of figures) figure.swim(ms, this.hurry, gait, this.upsideDown !== over);
  };

  private greet(): void {
    this.seen = true;
    for (const figure of this.figures) figure.greet();
  }

  /** Swims at its own pace, plus so many frames a second. */
  run(faster = 0): void {
    this.still = false;
    this.hurry = faster;
    for (const swimmer of this.swimmers) swimmer.run(faster);
  }
  halt(): void {
    this.still = true;
    for (const swimmer of this.swimmers) swimmer.halt();
  }
  /** A net has opened there: fish nearby shrink back, and small ones dart aside. */
  startle(x: number, y: number): void {
    this.gait.startle(x, y);
    this.shy = this.kind.score < DEAR;
  }
  /** It goes limp; how it leaves the pond is up to its death. */
  die(): void {
    this.shy = false;
    for (const figure of this.figures) figure.die();
    for (const swimmer of this.swimmers) swimmer.die();
  }

  /** Whether it is drawn upside down: what swims to the left is turned round, and must not lie on its back. */
  get mirrored(): boolean {
    return this.upsideDown;
  }
  set mirrored(on: boolean) {
    this.upsideDown = on;
    for (const child of this.children) this.turn(child);
  }
  /** Takes in what doesn't swim by itself: a boss, a plate beneath the fish. */
  hold(object: Container, index: number): void {
    this.addChildAt(object, index);
    this.turn(object);
  }
  private turn(child: Container): void {
    child.scaleY = Math.abs(child.scaleY) * (this.upsideDown ? -1 : 1);
  }

  touches(x: number, y: number): boolean {
    const up = this.upsideDown ? -1 : 1;
    for (const area of this.areas) {
      const dx = x - area.atX - area.x;
      const dy = (y - area.atY) * up - area.y;
      if (dx >= 0 && dy >= 0 && dx <= area.w && dy <= area.h) return true;
    }
    return false;
  }

  /** A shot of the player has met it. */
  flash(): void {
    if (this.tint !== HIT_TINT) setTimer(this.calm, HIT_TIME, this);
    this.tint = HIT_TINT;
    this.gait.startle();
    for (const swimmer of this.swimmers) swimmer.wince();
  }
  private calm(): void {
    this.tint = 0xffffff;
  }

  /** As it looked when it came, whatever a death has done to it. */
  reset(): void {
    removeTweens(this);
    this.calm();
    // Giving it none costs as much as giving it some.
    if (this.filters?.length) this.filters = [];
    this.alpha = 1;
    this.rotation = 0;
    this.scale.set(1);
    this.position.set(0, 0);
    this.mirrored = false;
    this.shy = this.seen = false;
    this.gait.reset();
    for (const figure of this.figures) figure.revive();
  }
  override destroy(): void {
    this.quit();
    clearOwner(this);
    removeTweens(this);
    this.shadow?.destroy();
    super.destroy({ children: true });
  }

  private drawAreas(): void {
    const shape = new Shape();
    for (const { x, y, w, h, atX, atY } of this.areas) shape.rect(atX + x, atY + y, w, h);
    this.addChild(shape.stroke({ width: 2, color: 0 }));
  }
}
