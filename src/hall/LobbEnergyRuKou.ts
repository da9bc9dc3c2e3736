/*
 * Builds the hall card that leads to the energy battle, or offers the VIP page to a player below
 * the needed level. The constructor makes the armatures and wires the tap, and playDB later starts
 * the animations and the rolling number. Its parts come from MainItem, so a change to the layout
 * there moves this card too.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { askPlayer } from '../core/ui/dialogs';
import { DARKENS, UIWrap } from '../core/ui/UIWrap';
import type { Armature } from '../engine/armature/Armature';
import { group, skinned } from '../engine/skin';
import { card, condition, living } from './MainItem';
import { MainItemNumConst } from './MainItemNumConst';
import { CARD } from './places';

/**
 * Must be a key of STARTS in MainItemNumConst; register does nothing for an unknown id.
 */
const COUNTER = 3001;
/**
 * The condition strip starts visible, until setLock of MainViewUI hides it.
 */
const EnergyRuKouSkin = group(CARD).with({ ...card, unlockGroup: condition() });

/** The card that leads to the rooms where energy is played for. */
export class LobbEnergyRuKou extends skinned(EnergyRuKouSkin) {
  private readonly wrap = new UIWrap(this, ...DARKENS);
  private readonly life: Armature = living(this.dbGroup, 'zqhall_energyRK', 0.9);
  private readonly title: Armature = living(this.titleGroup, 'zqhall_rTitle', 0.9);

  constructor() {
    super();
    this.lockLab.text = `VIP${CONFIG.unlockEnergy}解锁`;
    this.wrap.onClick = () => this.open();
  }
  playDB(): void {
    this.life.play('idle1', 0);
    this.title.play('idle3000', 0);
    MainItemNumConst.register(COUNTER, this.coinLab);
  }
  private open(): void {
    const level = CONFIG.unlockEnergy;
    // Checked at the tap itself, whatever the strip shows; a level equal to the limit is enough.
    if (Director.getModelByKey(UserModel).getVipLevel() >= level) {
      _Notification_.send(NotifyEnum.OPEN_MORE_GAME, '2');
      return;
    }
    const text = `VIP${level}解锁开启能量战场,前去获取VIP！`;
    askPlayer(text, () => CONFIG.openVIPView()).setOkBtnLabel('去获得');
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.wrap.destroy();
    for (const lives of [this.life, this.title]) DBFactory.instance.destory(lives);
    super.destroy({ children: true });
  }
}
