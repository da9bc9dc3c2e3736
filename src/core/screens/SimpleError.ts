/** Thrown where code is used wrongly; its name says how. */
export class SimpleError extends Error {
  constructor(message: string) {
    super(message);
    this.name = message;
  }
}

const MUST_OVERRIDE = 'Subclass must be override destory!';
/** For operations that every subclass brings itself. */
export const mustOverride = (): never => {
  throw new SimpleError(MUST_OVERRIDE);
};
