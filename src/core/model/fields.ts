type Fields = Record<string, unknown>;
type Class = new (...args: never[]) => object;
type Wide<T> = T extends number ? number : T extends boolean ? boolean : T extends string ? string : T;
type Getters<F> = { [K in keyof F & string as `get${K}`]: () => Wide<F[K]> };
type Setters<F> = { [K in keyof F & string as `set${K}`]: (value: Wide<F[K]>) => void };
/** What a table of fields gives a model: `getX` and `setX` for each X. */
export type Accessors<F extends Fields> = Getters<F> & Setters<F>;

/** Gives a model plain fields with a getter and a setter each, from a table of their first values. */
export const withFields = <F extends Fields, B extends Class>(first: F, Base: B) => {
  const Model = class extends (Base as unknown as new (...args: unknown[]) => object) {
    readonly fields: Fields = { ...first };
  };
  for (const name of Object.keys(first)) {
    Object.defineProperties(Model.prototype, {
      [`get${name}`]: {
        configurable: true,
        writable: true,
        value(this: { fields: Fields }) {
          return this.fields[name];
        },
      },
      [`set${name}`]: {
        configurable: true,
        writable: true,
        value(this: { fields: Fields }, value: unknown) {
          this.fields[name] = value;
        },
      },
    });
  }
  return Model as unknown as new (
    ...args: ConstructorParameters<B>
  ) => InstanceType<B> & Accessors<F> & { readonly fields: { [K in keyof F]: Wide<F[K]> } };
};
