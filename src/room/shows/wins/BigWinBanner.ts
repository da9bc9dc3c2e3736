import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { loadedWin } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { fitNumber } from '../../../core/ui/fitText';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { Group, Rect, stage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { goldOf } from '../flights/coins';
import type { Win } from '../Win';
import { caipanPopup } from './payout';

interface Look {
  /** Names the resource, its data and its armature. */
  armature: string;
  font: string;
  scale: number;
  /** How wide the plate under it is. */
  room: number;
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
  private giveUp?: () => void;

  constructor(
    private readonly look: Look,
    private readonly over: () => void,
  ) {
    this.layer.eventMode = 'none';
    this.shade.alpha = SHADE;
    this.number = Object.assign(new BitmapLabel(look.font), { middle: true });
  }

  play(win: Win, onEnd?: () => void): void {
    this.isPlaying = true;
    win.pay.renew();
    this.giveUp = run(this.script(win), () => {
      this.hide();
      try {
        if (win.plateKey !== null) caipanPopup(win);
        onEnd?.();
      } finally {
        this.isPlaying = false;
        this.over();
      }
    });
  }
  destroy(): void {
    this.giveUp?.();
    this.hide();
    this.isPlaying = false;
  }

  private *script({ room, items }: Win): Script {
    const { look, layer, shade, number } = this;
    yield loadedWin(look.armature);
    layer.position.set(stage.width / 2, stage.height / 2);
    shade.width = stage.width;
    shade.height = stage.height;
    shade.position.set(-stage.width / 2, -stage.height / 2);
    const db = this.banner();
    db.scale.set(stage.height / DRAWN_FOR);
    room.getEffectLayer().addChild(layer);

    const total = goldOf(items);
    const written = StringUtils.toEnInLocaleString(CONFIG.expandCurrency(total), look.isEN ? 1 : 0);
    fitNumber(number, written, look.room, look.scale);
    const count = { time: look.ms, regulator: look.step, initNum: Math.floor(total * look.from), num: total };
    this.roll.playEffect(number, { ...count, isEN: look.isEN });
    SoundMgr.playSound(look.sound);
    yield new Act(db, 'span').end;
  }
  /** The armature with the amount in its slot; files that were missing may have come since. */
  private banner(): Armature {
    const { armature } = this.look;
    if (!this.db?.hasArt) {
      this.db?.destroy();
      this.db = this.layer.addChild(DBFactory.instance.buildArmature(armature, armature, armature));
      this.db.put('number', this.number);
    }
    DBFactory.instance.resetDB(this.db);
    return this.db;
  }
  private hide(): void {
    this.giveUp = undefined;
    this.roll.clearEffect();
    DBFactory.instance.cacheDB(this.db);
    this.layer.removeFromParent();
  }
}
