import { mustOverride } from './SimpleError';

/** A piece of the client's state. It lives for the whole run and is emptied on a new login. */
export class ModelBase {
  /** Runs once, when the model is registered. */
  init(): void {}
  /** Runs on a new login. */
  clear(): void {}
  destroy(): void {
    mustOverride();
  }
}
