import { DBFactory } from '../../core/armature/DBFactory';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import type { Armature } from '../../engine/armature/Armature';
import { Group, Rect, stage } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import { goldOf } from '../shows/coins';
import { caipanPopup } from '../shows/payout';
import { playCaipan } from '../shows/plates';
import type { ShowRoom } from '../shows/ShowRoom';

/** A reward that is shown over the whole room before it is paid out. */
export interface BigWin {
  items: readonly Reward[];
  roomer: Roomer;
  room: ShowRoom;
  /** The plate that follows; null for none. */
  plateKey: string | null;
  onEnd?: ((items: readonly Reward[], roomer: Roomer) => void) | null;
  /** The end of the banner credits the reward and lets it fly; otherwise it only shows the plate. */
  flyAndSync: boolean;
}
interface Look {
  /** Names the resource, its data and its armature. */
  armature: string;
  font: string;
  scale: number;
  sound: string;
  /** What part of the amount the count begins with. */
  from: number;
  ms: number;
  step: number;
  isEN: boolean;
}

/** The art is drawn for a stage of this height. */
const DRAWN_FOR = 612;
const SHADE = 0.7;

/** Shades the room and counts up what was won. It is built once and plays again and again. */
export class BigWinBanner {
  isPlaying = false;
  private readonly layer = new Group();
  private readonly shade = this.layer.addChild(new Rect(0, 0, 0));
  private readonly roll = new LabelEffect();
  private readonly number: BitmapLabel;
  private db?: Armature;
  private win?: BigWin;

  constructor(
    private readonly look: Look,
    private readonly over: () => void,
  ) {
    this.layer.eventMode = 'none';
    this.shade.alpha = SHADE;
    this.number = new BitmapLabel(look.font);
    this.number.scale.set(look.scale);
  }

  play(win: BigWin): void {
    const { look, layer, shade, number } = this;
    this.isPlaying = true;
    this.win = win;
    layer.position.set(stage.width / 2, stage.height / 2);
    shade.width = stage.width;
    shade.height = stage.height;
    shade.position.set(-stage.width / 2, -stage.height / 2);
    const db = this.banner();
    db.scale.set(stage.height / DRAWN_FOR);
    win.room.getEffectLayer().addChild(layer);

    const total = goldOf(win.items);
    number.text = '';
    const count = { time: look.ms, regulator: look.step, initNum: Math.floor(total * look.from), num: total };
    this.roll.playEffect(number, { ...count, isEN: look.isEN }, true);
    number.pivot.y = number.height / 2;
    db.play('span', 1);
    SoundMgr.playSound(look.sound);
  }
  destroy(): void {
    this.hide();
    this.win = undefined;
    this.isPlaying = false;
  }

  /** The armature with the amount in its slot; without its files it ends at once, and the reward is paid all the same. */
  private banner(): Armature {
    const { armature } = this.look;
    if (this.db && !this.db.hasArt) {
      this.db.destroy();
      this.db = undefined;
    }
    if (!this.db) {
      const db = this.layer.addChild(DBFactory.instance.buildArmature(armature, armature, armature));
      const slot = db.slot('number');
      if (slot) slot.display = this.number;
      db.on('loopComplete', this.finish, this);
      this.db = db;
    }
    DBFactory.instance.resetDB(this.db);
    return this.db;
  }
  private hide(): void {
    this.roll.clearEffect();
    DBFactory.instance.cacheDB(this.db);
    this.layer.removeFromParent();
  }
  private finish(): void {
    const { win } = this;
    if (!win) return;
    this.win = undefined;
    this.hide();
    const { items, roomer, room, plateKey, onEnd, flyAndSync } = win;
    try {
      if (plateKey !== null && flyAndSync) caipanPopup(items, roomer, room, plateKey);
      else if (plateKey !== null) playCaipan(room, roomer, goldOf(items), plateKey);
      onEnd?.(items, roomer);
    } finally {
      this.isPlaying = false;
      this.over();
    }
  }
}
