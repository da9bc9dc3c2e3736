import {
  type Across,
  type Borders,
  Component,
  type Container,
  type Flow,
  Group,
  inColumn,
  inRow,
  inTiles,
  Picture,
  type Place,
  Rect,
} from './display';
import { type InputLook, TextInput } from './input';
import { Scroller } from './scroller';
import { BitmapLabel, Label, type Letters } from './text';

export { Component } from './display';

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
/** Parts in a line. What is held by an edge or a centre (a background, a badge) stays out of it. */
export const row = ({ gap, across, ...place }: Place & { gap?: number; across?: Across }, ...back: Part[]) =>
  group({ ...place, flow: inRow(gap, across) }, ...back);
export const column = ({ gap, across, ...place }: Place & { gap?: number; across?: Across }, ...back: Part[]) =>
  group({ ...place, flow: inColumn(gap, across) }, ...back);
export const tiles = (
  { columns, gap, gapY, ...place }: Place & { columns: number; gap?: number; gapY?: number },
  ...back: Part[]
) => group({ ...place, flow: inTiles(columns, gap, gapY) }, ...back);
/** A window on parts that may reach beyond it. */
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
/** Sets what a part has of its own, and leaves the rest to its class. */
const given = <T extends object>(options: T): T =>
  Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined)) as T;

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
}: Letters & Place = {}) => {
  const letters = { text, size, color, bold, outline, outlineWidth, align, verticalAlign, lineSpacing, wrap };
  return own(() => new Label(letters), place);
};
/** Numbers in drawn letters, by the key of their font. */
export const digits = (
  font: string,
  {
    text,
    align,
    letterSpacing,
    lineSpacing,
    ...place
  }: Place & Pick<Letters, 'text' | 'align' | 'lineSpacing'> & { letterSpacing?: number } = {},
) => own(() => Object.assign(new BitmapLabel(font, text), given({ align, letterSpacing, lineSpacing })), place);
/** A field to write in. */
export const input = ({
  text,
  size,
  color,
  bold,
  align,
  verticalAlign,
  prompt,
  promptColor,
  maxLength,
  password,
  multiline,
  padding,
  frame,
  keys,
  ...place
}: InputLook & Place) => {
  const look = { size, color, bold, align, prompt, promptColor, maxLength, password, multiline, padding, frame, keys };
  return own(() => new TextInput(given({ ...look, text, verticalAlign })), place);
};
/** A picture by its key; with borders it stretches as a frame does. */
export const picture = (key = '', { borders, ...place }: Place & { borders?: number | Borders } = {}) =>
  own(() => new Picture(key, borders), place);
/** A rectangle of one colour. */
export const rect = ({ color, ...place }: Place & { color?: number }) => own(() => new Rect(0, 0, color), place);

/** No part may be called like something that every component has. */
type Free<P> = [keyof P & keyof Component] extends [never] ? unknown : { taken: keyof P & keyof Component };

/** A component class whose fields are the skin's named parts. Its constructor takes another skin with at least the same parts. */
export const skinned = <P, B extends new () => Component = typeof Component>(skin: Skin<P> & Free<P>, Base?: B) =>
  class extends ((Base ?? Component) as typeof Component) {
    constructor(chosen: Skin<P> = skin) {
      super();
      chosen(this as unknown as Named, this);
    }
  } as unknown as new (
    skin?: Skin<P>,
  ) => InstanceType<B> & { readonly [K in keyof P]: P[K] };
