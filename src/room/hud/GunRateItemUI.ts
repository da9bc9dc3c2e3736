/*
 * Shows the rate of one gun as a row and sends RESET_RATE with the id of that gun on a tap.
 */
import type { T_Gun } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Rectangle } from '../../engine/display';
import { GunRateItemSkin } from './gunSkins';

/** A rate that can be chosen. */
export class GunRateItemUI extends GunRateItemSkin {
  /**
   * Set by setData, which must run before the first tap. The listener reads it at the time of the
   * tap, so a row can be given another gun.
   */
  private gun!: T_Gun;

  constructor() {
    super();
    this.hitArea = new Rectangle(0, 0, this.width, this.height);
    this.on('pointertap', () => _Notification_.send(NotifyEnum.RESET_RATE, this.gun.id));
  }
  /** Some rates are only lent by the equipment. */
  setData(gun: T_Gun, selected: boolean, lent: boolean): void {
    this.gun = gun;
    this.rateLab.text = CONFIG.expandGunRate(gun.bulletNum);
    this.jb.visible = lent;
    // A rate that is both selected and lent gets background 2.
    this.bg.key = `roomui_gunbg${selected ? 2 : lent ? 3 : 1}_png`;
    this.rateLab.color = selected ? 0xffffff : 0xb9fefd;
    this.rateLab.outline = selected ? 0xa45435 : undefined;
  }
}
