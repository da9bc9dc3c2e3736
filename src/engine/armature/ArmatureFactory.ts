import { Armature } from './Armature';
import { type ArmatureData, armatureData } from './ArmatureData';

/**
 * Builds armatures from data that is registered under names of its own. There is a shared one, and views that clean up
 * after themselves have private ones. What a factory forgets lives on in the armatures that still use it.
 */
export class ArmatureFactory {
  private readonly registered = new Map<string, ArmatureData>();

  has(name: string): boolean {
    return this.registered.has(name);
  }
  /** Registers a resource's data under a name; false when its files are missing or damaged. */
  add(name: string, resource: string): boolean {
    if (this.registered.has(name)) return true;
    const data = armatureData(resource);
    if (data) this.register(name, data);
    return !!data;
  }
  register(name: string, data: ArmatureData): void {
    data.hold();
    this.remove(name);
    this.registered.set(name, data);
  }
  /** A new armature; an empty one, which plays and reports as if it had art, when there is none of that name. */
  build(name: string, data: string): Armature {
    const found = this.registered.get(data);
    const rig = found?.rig(name);
    return found && rig ? new Armature(found, rig) : new Armature();
  }
  remove(name: string): void {
    const data = this.registered.get(name);
    this.registered.delete(name);
    data?.release();
  }
  clear(): void {
    for (const name of [...this.registered.keys()]) this.remove(name);
  }
}

export const sharedFactory = new ArmatureFactory();
