/*
 * Buttons for the skills that strike all locked fish, priced as a multiple of a shot. The multiple
 * comes from the seat through power and is used only for the text, so no amount is compared with
 * the player's coins here. A tap passes the bonus card check and a confirmation before the request
 * is sent, while automatic use only needs the skill to be ready. The subclasses differ in name,
 * icon and source of the power.
 */
import { AreaSkillType } from '../../../config/enums/pond';
import { CONFIG } from '../../../core/CONFIG';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { oopenCheckBoxConfirm } from '../../../core/ui/dialogs';
import type { TextRun } from '../../../engine/text';
import { BaseAreaSkill } from './BaseAreaSkill';
import { askSkill } from './skillTexts';

/** Strikes every locked fish. What it costs is a multiple of a shot, which the server works out. */
abstract class RainBtn extends BaseAreaSkill {
  protected skillName = '';
  /**
   * Shown as it is until resetValue replaces it, so a description made before that would say 50倍.
   */
  private costRate = 50;

  protected abstract power(): number;

  resetValue(): void {
    this.costRate = this.power();
  }
  getDesc(bonus = false): TextRun[] {
    const unit = CONFIG.isEnergy(um().getRoomType()) ? '能量' : '金币';
    return askSkill(bonus, this.skillName, `${this.costRate}倍`, unit);
  }
  useSkill(): void {
    this.resetValue();
    if (this.checkGunAdd(this.request, this.getDesc(true))) return;
    const history = Director.getModelByKey(HistoryModel);
    // Both rain buttons read this one setting, so a tick given for either silences the question
    // for the other too.
    if (history.getFireRain()) {
      this.sendUseSkill(this.request);
      return;
    }
    oopenCheckBoxConfirm(this.getDesc(), (ticked) => {
      if (ticked) history.setFireRain(true);
      this.sendUseSkill(this.request);
    });
  }
  /**
   * The gun rate is not read, since the price is a bare multiple that doesn't change with the gun.
   */
  autoUseSkill(_gunRate?: number): boolean {
    this.resetValue();
    if (!this.canUseSkill()) return false;
    this.sendUseSkill(this.request, true);
    return true;
  }
  override playEF(label: string): void {
    // The cooldown label plays nothing here and ends the running effect; other labels go on to the
    // base class.
    if (label === 'cd') this.stopEF();
    else super.playEF(label);
  }
}

export class FireRainBtn extends RainBtn {
  constructor() {
    super(AreaSkillType.FIRE_RAIN, 'cx');
    // Until told otherwise the button wears the dark skin. The call must follow super, whose field
    // setup would reset the name to empty.
    this.changeSkin(false);
  }
  changeSkin(golden: boolean): void {
    this.skillName = golden ? '金雷阵' : '暗雷阵';
    this.iconBmp.key = golden ? 'btn_firerain_1_png' : 'btn_firerain_png';
  }
  protected power(): number {
    return this.roomer?.getRainKillPow() ?? 0;
  }
}

const WEAPONS = ['雷锤击', '炎枪击', '狐心击', '真龙击', '长矛击', '三叉戟', '雷神击', '女王击', '两刃击'];
const FIRST = 91001;
/** The rain of the seat's divine weapon. */
export class GBFireRainBtn extends RainBtn {
  constructor() {
    super(AreaSkillType.GB_FIRE_RAIN, 'cx');
  }
  changeSkin(weaponId: number): void {
    // Ids outside 91001 to 91009 find no name and change nothing. Within them the icon counts from
    // 1, so 91009 takes btn_firerain9_png.
    const name = WEAPONS[weaponId - FIRST];
    if (!name) return;
    this.skillName = name;
    this.iconBmp.key = `btn_firerain${weaponId - FIRST + 1}_png`;
  }
  protected power(): number {
    return this.roomer?.getGbRainKillPow() ?? 0;
  }
}
