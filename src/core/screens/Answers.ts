import type { MessageUnder } from '../../proto';

/** Who hears which messages of the server. */
export class Answers {
  private readonly handlers = new Map<number, ((message: never) => void)[]>();

  hear<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    this.handlers.set(id, [...(this.handlers.get(id) ?? []), handler as (message: never) => void]);
  }
  /** Hands a message to all who hear it; false when nobody does. */
  pass(id: number, message: object): boolean {
    const handlers = this.handlers.get(id);
    for (const handler of handlers ?? []) handler(message as never);
    return handlers !== undefined;
  }
}
