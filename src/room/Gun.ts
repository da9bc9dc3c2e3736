/*
 * Builds a seat out of base, barrel and name panel, and puts it into one of four corners. The
 * corner depends on the room position and on CONFIG.isFlipY, which therefore must be set before a
 * Gun is made. Afterwards aim turns the barrel, fire plays one shot, and fresh copies name and
 * coins from the seat's model, which doesn't redraw the panel by itself.
 */
import { T_Gun_skin_Table } from '../config/guns';
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { ALL, gold, words } from '../core/kit';
import type { Roomer } from '../core/model/Roomer';
import type { Armature } from '../engine/armature/Armature';
import { Group, Picture, stage } from '../engine/display';
import { group, picture, skinned } from '../engine/skin';
import { getPosByFlip } from './actors/seats';

const SIDE = 400;
const EDGE = 46;
const TURNS = 1.4;

const PanelSkin = group({ width: 206, height: 66 }, picture('roomui_coinbg2_png', ALL)).with({
  nameLab: words('', { x: 20, top: 13, size: 15 }),
  coinsLab: gold('', { x: 20, bottom: 17, size: 19 }),
});
class SeatPanel extends skinned(PanelSkin) {}

/** A seat: its gun, and what its player has. */
export class Gun extends Group {
  private readonly base = this.addChild(new Picture('gunbg_v1_png'));
  private readonly barrel = this.addChild(new Group());
  private readonly gun: Armature;
  private readonly panel = new SeatPanel();
  private readonly above: boolean;

  constructor(readonly seat: Roomer) {
    super();
    const place = getPosByFlip(seat.getRoomPos(), CONFIG.isFlipY);
    // Places 0 and 1 are below, 2 and 3 above; even ones are on the left. Place 3 thus stands 400
    // from the right edge and 46 from the top.
    this.above = place > 1;
    const left = place % 2 === 0;
    this.position.set(left ? SIDE : stage.width - SIDE, this.above ? EDGE : stage.height - EDGE);
    const art = T_Gun_skin_Table.getVoByKey(seat.getCurSkinId())?.resUrl ?? 'mugun_20000';
    this.gun = this.barrel.addChild(DBFactory.instance.creatArmature(art, art, art));
    this.gun.position.set(-76, -195);
    this.gun.play('loop', 0);
    // A shot plays once; its end brings the gun back to the idle loop.
    this.gun.on('complete', () => this.gun.play('loop', 0));
    this.base.middle = true;
    if (this.above) {
      this.barrel.rotation = Math.PI;
      this.base.scale.y = -1;
    }
    this.panel.position.set(left ? -320 : 116, this.above ? -34 : -36);
    this.addChild(this.panel);
    this.fresh();
  }

  fresh(): void {
    this.panel.nameLab.text = this.seat.getName();
    this.panel.coinsLab.text = CONFIG.reconvertHB(this.seat.getCoins());
  }
  /** Turns to a point; the answer is the way a shot takes, in radians from above. */
  aim(x: number, y: number): number {
    // Zero is straight up and grows to the right, as screen y runs downwards. A point level with
    // the gun on its right gives 1.57, which a lower seat cuts to 1.4; the caller gets the cut
    // value, so shot and barrel agree.
    const angle = Math.atan2(x - this.x, this.y - y);
    if (this.above) this.barrel.rotation = angle;
    else this.barrel.rotation = Math.max(-TURNS, Math.min(TURNS, angle));
    return this.barrel.rotation;
  }
  fire(): void {
    this.gun.play('fire', 1);
  }
  override destroy(): void {
    this.gun.destroy();
    this.panel.destroy();
    this.removeFromParent();
  }
}
