import { T_Gun_Table } from '../../config/guns';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, Group, stage } from '../../engine/display';
import { DBCache } from '../armature/DBCache';
import { DBFactory } from '../armature/DBFactory';
import { CONFIG } from '../CONFIG';
import { gold } from '../kit';
import { loadedArt } from '../motion/art';
import { Act, run, type Script } from '../motion/script';
import { SoundMgr } from '../sound/SoundMgr';

const ART = 'gunRise';
const rateOf = (gunId: number): string => CONFIG.expandGunRate(T_Gun_Table.getVoByKey(gunId)?.bulletNum ?? 0);

export interface Rise {
  /** The gun that has come; it was the one before. */
  gunId: number;
  skinId: number;
  /** It came out of the forge. */
  isForged?: boolean;
  /** It stands there: what it brings flies from here. */
  risen?: (x: number, y: number) => void;
  over?: () => void;
}

/** A gun becomes a better one before its player's eyes. What comes of it comes once, also when the next gun cuts it short. */
export class GunRise {
  private readonly place = new Group();
  private db?: Armature;
  private gun?: Armature;
  private stop?: () => void;
  private due: (() => void)[] = [];

  constructor(
    private readonly layer: () => Container,
    /** It stands on the stage now. */
    private readonly seen: (display: Container) => void = () => {},
  ) {
    this.place.eventMode = 'none';
  }
  play(rise: Rise): void {
    this.finish();
    const [x, y] = [stage.width / 2, stage.height * 0.5];
    this.place.position.set(x, y);
    // In the pond the fish stay in sight.
    this.place.scale.set((rise.isForged ? 1 : 0.8) * Math.min(1, stage.height / 720));
    this.due = [() => rise.risen?.(x, y), () => rise.over?.()];
    this.stop = run(this.script(rise), () => this.finish());
  }
  /** The room or the window closes: nothing more is shown, and nothing more comes of it. */
  clear(): void {
    this.stop?.();
    this.stop = undefined;
    this.due = [];
    this.place.removeFromParent();
    if (this.gun) {
      this.gun.pivot.set(0);
      DBCache.Inst().revert(this.gun);
    }
    if (this.db) DBFactory.instance.destory(this.db);
    this.db = this.gun = undefined;
  }
  private finish(): void {
    const { due } = this;
    this.clear();
    for (const each of due) each();
  }

  private *script({ gunId, skinId, isForged }: Rise): Script {
    const skin = CONFIG.getEquipSkin(skinId)?.resUrl;
    yield loadedArt(ART, ...(skin ? [skin] : []));
    const before = rateOf(gunId - 1);
    const label = gold(`${before}倍`, { size: 42, middle: true })({});
    const db = DBFactory.instance.buildArmature(ART, ART, ART);
    this.db = db;
    db.put('number', label);
    if (skin) {
      const gun = DBCache.Inst().get(skin, `group${skin}`);
      this.gun = gun;
      gun.pivot.copyFrom(gun.centre);
      gun.play('loop', 0);
      db.put('gun', gun);
    }
    this.place.addChild(db);
    this.seen(this.layer().addChild(this.place));
    const act = new Act(db, isForged ? 'forged' : 'span');
    yield act.at('rise');
    label.text = `${before} → ${rateOf(gunId)}`;
    this.gun?.play('appear', 1);
    this.due.shift()?.();
    SoundMgr.playSound('levelup');
    yield act.end;
  }
}
