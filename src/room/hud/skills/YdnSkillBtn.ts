/*
 * Shows how far a weapon's strike has charged and asks the server for the strike when it is used.
 * Each drawProgress call sets the charge, the label, the ring and the glow together, and useSkill
 * judges by the charge that was drawn last. Sending the request leaves the charge as it is, so it
 * falls only when a lower progress is drawn.
 */
import { T_Gun_Table } from '../../../config/guns';
import { NetManager } from '../../../core/net/NetManager';
import { um } from '../../../core/session/player';
import { popTips } from '../../../core/ui/tips';
import { Clip } from '../../../engine/clip';
import { Shape } from '../../../engine/display';
import { skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../../proto';
import { YdnSkillBtnSkin } from './skillSkins';

const FIRST = 91005;
const LAST = 91008;
/** Who carries one of these has a strike that charges while he plays. */
export const hasStrike = (weaponId: number): boolean => weaponId >= FIRST && weaponId <= LAST;

const RADIUS = 41;
const TOP = -Math.PI / 2;

/** The strike of a divine weapon: a ring fills up, and once it is full a tap lets it go. */
export class YdnSkillBtn extends skinned(YdnSkillBtnSkin) {
  private readonly ring = this.proGroup.addChild(new Shape());
  private readonly glow = new Clip('effect_ydnSkill');
  private charge = 0;

  constructor() {
    super();
    this.pivot.set(40, 40);
    this.glow.pivot.set(75, 75);
    this.mcGroup.eventMode = 'none';
  }

  changeSkin(weaponId: number): void {
    // The icons count from 1, so 91005 takes btn_Skill1_png and 91008 btn_Skill4_png. A weapon
    // outside the range keeps the icon that was there.
    if (hasStrike(weaponId)) this.skillIcon.key = `btn_Skill${weaponId - FIRST + 1}_png`;
  }
  /** 1 is full. */
  drawProgress({ progress }: { progress: number }): void {
    // The tiny addend makes up for rounding: 100 * 0.29 is 28.999999999999996, which would
    // otherwise be shown as 28%.
    this.charge = Math.floor(100 * progress + 1e-6);
    this.proLabel.text = `${this.charge}%`;
    // The arc starts at twelve o'clock, and 0.5 ends it at six. The cap keeps a progress above 1
    // from going past one full turn.
    const to = TOP + 2 * Math.PI * Math.min(1, progress);
    this.ring.clear();
    this.ring.arc(0, 0, RADIUS, TOP, TOP + 2 * Math.PI).stroke({ width: 7, color: 0x0a2050, alpha: 0.8 });
    if (progress > 0) this.ring.arc(0, 0, RADIUS, TOP, to).stroke({ width: 5, color: 0x5cf0ff });
    if (progress < 1) {
      this.glow.stop();
      this.glow.removeFromParent();
    } else if (!this.glow.parent) {
      // Only a glow that isn't shown yet is started, so drawing a full ring again doesn't restart
      // the clip.
      this.mcGroup.addChild(this.glow);
      this.glow.play('run');
    }
  }
  useSkill(): void {
    if (this.charge < 100) {
      popTips('充能100%后可释放！');
      return;
    }
    const cost = T_Gun_Table.getVoByKey(um().getCurGunID())?.bulletNum ?? 0;
    NetManager.send(new AppMsg.YdnKillReq({ cost }), MsgActionDefine.YdnKillReq);
  }
  override destroy(): void {
    // Below full charge the glow hangs in no parent, so destroying the children wouldn't reach it.
    this.glow.destroy();
    super.destroy({ children: true });
  }
}
