import {
  type Borders,
  type Container,
  type Flow,
  Frame,
  Group,
  inColumn,
  inRow,
  inTiles,
  Picture,
  type Place,
  type PointData,
  whenOnStage,
} from './display';
import { Scroller } from './scroller';
import { BitmapLabel, Label, type Letters } from './text';

type Named = Record<string, Container>;

/** Makes one display object and hands the named parts inside it to `ui`. */
export interface Part<out T extends Container = Container, out P = unknown> {
  (ui: Named, into?: Group): T;
  readonly parts?: P;
}
/** Parts by their names, from back to front. */
export type Content = Readonly<Record<string, Part>>;
/** A part that holds others: first nameless ones, then those it is given by name. */
export interface Holder<out T extends Container = Container, out P = unknown> extends Part<T, P> {
  with<const C extends Content>(content: C): Part<T, P & Parts<C>>;
}
/** The layout of a component. */
export type Skin<P = unknown> = Part<Group, P>;

type Take<P> = (parts: P) => void;
type Shown<X> = X extends Part<infer T> ? T : never;
type Inside<X> = X extends Part<Container, infer P> ? Take<P> : never;
/** The named parts of some content, at any depth. */
export type Parts<C extends Content> = { readonly [K in keyof C]: Shown<C[K]> } & (Inside<C[keyof C]> extends Take<
  infer P
>
  ? P
  : never);

const holder = <T extends Container>(make: (ui: Named, fill: (group: Group) => void, into?: Group) => T): Holder<T> => {
  const filled =
    (content: Content) =>
    (ui: Named, into?: Group): T =>
      make(
        ui,
        (group) => {
          for (const name in content) {
            if (name in ui) throw new Error(`Skin part ${name}: the name is taken`);
            const part = (content[name] as Part)(ui);
            part.label = name;
            // Fixed: a subclass that declares a field of this name fails at once instead of wiping the part.
            Object.defineProperty(ui, name, { value: part, enumerable: true });
            group.addChild(part);
          }
        },
        into,
      );
  return Object.assign(filled({}), { with: filled }) as Holder<T>;
};

export const group = ({ flow, ...place }: Place & { flow?: Flow } = {}, ...back: Part[]): Holder<Group> =>
  holder((ui, fill, into = new Group()) => {
    Object.assign(into, place);
    for (const part of back) into.addChild(part(ui));
    fill(into);
    into.flow = flow;
    return into;
  });
export const row = ({ gap, ...place }: Place & { gap?: number }, ...back: Part[]) =>
  group({ ...place, flow: inRow(gap) }, ...back);
export const column = ({ gap, ...place }: Place & { gap?: number }, ...back: Part[]) =>
  group({ ...place, flow: inColumn(gap) }, ...back);
export const tiles = ({ columns, gap, ...place }: Place & { columns: number; gap?: number }, ...back: Part[]) =>
  group({ ...place, flow: inTiles(columns, gap) }, ...back);
export const scroller = (place: Place): Holder<Scroller> =>
  holder((_ui, fill) => {
    const content = new Group();
    fill(content);
    return Object.assign(new Scroller(content), place);
  });

/** A part whose measures depend on the stage: decided each time it is made. */
export const late =
  <T extends Container, P>(decide: () => Part<T, P>): Part<T, P> =>
  (ui, into) =>
    decide()(ui, into);
/** An object of any class, our own included. */
export const own =
  <T extends Container>(make: () => T, place: Place = {}): Part<T> =>
  () =>
    Object.assign(make(), place);
/** A line or a column of text. */
export const label = ({
  text,
  size,
  color,
  bold,
  outline,
  outlineWidth,
  align,
  verticalAlign,
  lineSpacing,
  wrap,
  ...place
}: Letters & Place = {}) =>
  own(
    () => new Label({ text, size, color, bold, outline, outlineWidth, align, verticalAlign, lineSpacing, wrap }),
    place,
  );
/** Numbers in drawn letters, by the key of their font. */
export const digits = (font: string, { text = '', ...place }: Place & { text?: string } = {}) =>
  own(() => new BitmapLabel(font, text), place);

type Pictured = Place & { borders?: number | Borders };
/** A picture by its key; with borders it stretches as a frame does. */
export function picture(key: string, place: Pictured & { borders: number | Borders }): Part<Frame>;
export function picture(key?: string, place?: Place): Part<Picture>;
export function picture(key = '', { borders, ...place }: Pictured = {}): Part<Picture | Frame> {
  return own<Picture | Frame>(() => (borders === undefined ? new Picture(key) : new Frame(key, borders)), place);
}

/** A component learns when it first stands on the stage, and takes touches on its whole rectangle. */
export class Component extends Group {
  constructor() {
    super();
    this.eventMode = 'static';
    whenOnStage(this, () => this.childrenCreated());
  }
  /** What a touch counts as a hit. */
  containsPoint({ x, y }: PointData): boolean {
    return x >= 0 && y >= 0 && x <= this.width && y <= this.height;
  }
  /** Runs once, when the component first stands on the stage. */
  protected childrenCreated(): void {}
}

/** A component class whose fields are the skin's named parts. Its constructor takes another skin with at least the same parts. */
export const skinned = <P, B extends new () => Component = typeof Component>(skin: Skin<P>, Base?: B) =>
  class extends ((Base ?? Component) as typeof Component) {
    constructor(chosen = skin) {
      super();
      chosen(this as unknown as Named, this);
    }
  } as unknown as new (
    skin?: Skin<P>,
  ) => InstanceType<B> & { readonly [K in keyof P]: P[K] };
