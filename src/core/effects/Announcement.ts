import type { Armature } from '../../engine/armature/Armature';
import { type Container, stage } from '../../engine/display';
import { hurry } from '../../engine/resources';
import { DBFactory } from '../armature/DBFactory';
import { dbFiles, ResUtils } from '../res/ResUtils';
import { Director } from '../screens/Director';

/** Great letters in the middle of the screen that go when they have been read. They are built once. */
export class Announcement {
  private display?: Armature;
  /** Grows with each call: files that come late are shown for the newest one only, and not after the end. */
  private call = 0;
  private visit = {};

  /** `name` is that of the resource, its data and its armature. */
  constructor(
    private readonly name: string,
    private readonly layer: () => Container,
    /** It stands on the stage now. */
    private readonly seen: (display: Container) => void = () => {},
  ) {}

  /** Brings its files before all that is on its way. Whoever has cleared it by then hears nothing. */
  bring(onReady: () => void): void {
    const { visit } = this;
    hurry(dbFiles(this.name));
    ResUtils.loadDBRes(this.name, () => visit === this.visit && onReady());
  }
  play(animation: string): void {
    const call = ++this.call;
    ResUtils.loadDBRes(this.name, () => {
      if (call === this.call) this.show(animation);
    });
  }
  /** Frees it with its data. */
  clear(): void {
    this.call++;
    this.visit = {};
    this.free();
  }

  private free(): void {
    if (this.display) DBFactory.instance.destory(this.display, this.name);
    this.display = undefined;
  }

  private show(animation: string): void {
    // One that was built while its files were missing stays empty.
    if (!this.display?.hasArt) this.free();
    this.display ??= this.make();
    DBFactory.instance.resetDB(this.display);
    this.display.play(animation, 1);
    this.seen(this.layer().addChild(this.display));
  }
  private make(): Armature {
    const display = DBFactory.instance.buildArmature(this.name, this.name, this.name);
    display.eventMode = 'none';
    display.position.set(stage.width / 2, stage.height / 2);
    display.on('loopComplete', () => {
      DBFactory.instance.cacheDB(display);
      display.removeFromParent();
    });
    return display;
  }
}

const forge = new Announcement('forge_zi', () => Director.getTopLayer());
/** "forge_suc" or "forge_fail". */
export const playForgeTipsAnimation = (animation: string): void => forge.play(animation);
export const clearForgeTipsAnimaion = (): void => forge.clear();
