/*
 * Buttons that strike a single fish for a price of several shots. The price depends on the gun, so
 * each way into a strike works it out again through resetValue before it is compared or shown. A
 * tap goes through the bonus card check and then a confirmation, unless that was switched off;
 * automatic use asks nothing but needs a ready skill and enough coins. The subclasses supply the
 * power and choose name and icon.
 */
import { AreaSkillType } from '../../../config/enums/pond';
import { T_Gmlevel_Table } from '../../../config/equipment';
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { GongMingModel } from '../../../core/model/GongMingModel';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { Director } from '../../../core/screens/Director';
import { oopenCheckBoxConfirm } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import type { TextRun } from '../../../engine/text';
import { BaseAreaSkill } from './BaseAreaSkill';
import { askSkill } from './skillTexts';

/** Strikes one great fish, for so many shots at once. */
abstract class KillBtn extends BaseAreaSkill {
  /**
   * Holds the price of the last resetValue call. getDesc and getMsgDesc only read it, so they show
   * 0 or an old price if nothing has set it for the present gun.
   */
  private cost = 0;

  constructor(
    type: AreaSkillType,
    protected skillName: string,
    private readonly isEnergy: boolean,
  ) {
    super(type, 'sdcx');
  }
  protected abstract power(): number;

  resetValue(gunRate: number): void {
    const shot = T_Gun_Table.getVoByKey(gunRate)?.bulletNum ?? 0;
    // The seat's extra cost is added to each shot before multiplying: power 5, a shot of 100 and
    // 20 extra make 600. A gun missing from the table counts as 0.
    this.cost = this.power() * (shot + (this.roomer?.getGunAddCost() ?? 0));
  }
  getDesc(): string {
    return `${CONFIG.reconvertHB(this.cost)}${this.isEnergy ? '能量' : '金币'}`;
  }
  getMsgDesc(bonus = false): TextRun[] {
    return askSkill(bonus, this.skillName, this.getDesc());
  }
  checkUseEnableByEnergy(held: number, gunRate: number): boolean {
    this.resetValue(gunRate);
    return held >= this.cost;
  }
  popTips(gunRate: number): void {
    this.resetValue(gunRate);
    popTips(`当前${this.isEnergy ? '能量' : '金币'}数不足，无法释放该技能`);
  }
  useSkill(gunRate: number): void {
    this.resetValue(gunRate);
    // When this returns true the tap ends here, without the usual confirmation or a second
    // request.
    if (this.checkGunAdd(this.request, this.getMsgDesc(true))) return;
    const history = Director.getModelByKey(HistoryModel);
    if (history.getKSEnergyByLv()) {
      this.sendUseSkill(this.request);
      return;
    }
    // The request goes out only from the callback. A tick is stored first, so later taps skip the
    // question.
    oopenCheckBoxConfirm(this.getMsgDesc(), (ticked) => {
      if (ticked) history.setKSEnergyByLv(true);
      this.sendUseSkill(this.request);
    });
  }
  autoUseSkill(gunRate: number): boolean {
    // A seat that isn't there counts as holding no coins, so it can pay only a price of 0.
    if (!this.canUseSkill() || !this.checkUseEnableByEnergy(this.roomer?.getCoins() ?? 0, gunRate)) return false;
    this.sendUseSkill(this.request, true);
    return true;
  }
}

const WING = 2;
/** By the resonance of the wings. */
const LEVELS = ['btn_kill_png', 'btn_kill_png', 'btn_kill_1_png', 'btn_kill_1_png', 'btn_kill_2_png'];
export class KillSoonBtn extends KillBtn {
  private index = 0;

  constructor(isEnergy: boolean) {
    super(AreaSkillType.KILL_SOON, '雷斩', isEnergy);
    // This has to wait until super has returned, because the index field is set to 0 just after
    // that and would wipe an earlier result.
    this.freshUI();
  }
  freshUI(): void {
    const level = Director.getModelByKey(GongMingModel).WingGmLevel;
    const steps = T_Gmlevel_Table.getDataByType(WING)?.unlock.slice(0, LEVELS.length - 1) ?? [];
    // Only an exact match counts: with steps 2, 4, 6, 9 level 6 gives 3, while 5 gives 0. The
    // slice above keeps at most four steps, so the index stays within the five icons.
    this.index = steps.indexOf(level) + 1;
    CONFIG.killSoonIndex = this.index;
    this.lvImg.visible = level > 0;
    this.lvLab.text = `Lv.${level}`;
    this.iconBmp.key = LEVELS[this.index];
  }
  getSoonIndex(): number {
    return this.index;
  }
  protected power(): number {
    return this.roomer?.getSoonKillPow() ?? 0;
  }
}

const WEAPONS = [
  ...['雷公之怒', '炎枪穿刺', '魅惑之心', '帝王龙魂', '审判之力'],
  ...['神戟重击', '雷霆之怒', '女王权杖', '哮天狂猎'],
];
const FIRST = 91001;
/** The strike of the seat's divine weapon. */
export class GBKillSoonBtn extends KillBtn {
  constructor(isEnergy: boolean) {
    super(AreaSkillType.GB_KILL_SOON, '', isEnergy);
  }
  changeSkin(weaponId: number): void {
    // The nine names belong to 91001 up to 91009. For another id the lookup gives undefined, and
    // the button keeps its present name and icon.
    const name = WEAPONS[weaponId - FIRST];
    if (!name) return;
    this.skillName = name;
    // The icon numbers start at 2, so 91001 takes btn_kill2_png.
    this.iconBmp.key = `btn_kill${weaponId - FIRST + 2}_png`;
  }
  protected power(): number {
    return this.roomer?.getGbSoonKillPow() ?? 0;
  }
}
