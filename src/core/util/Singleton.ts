const made = new Map<unknown, unknown>();

/** Gives every subclass one instance, made when it is first wanted. */
export class Singleton {
  static Inst<T extends Singleton>(this: new () => T): T {
    if (!made.has(this)) made.set(this, new this());
    return made.get(this) as T;
  }
}
