/*
 * Shows a levelled pass with a free and a paid track. The constructor hands the table's levels to
 * PassPage, and each ZSBKInfo is then turned into the level reached, the rewards taken and the
 * shots still to fire. Claiming goes by one request, whose answer pays out or shows a tip.
 */
import { T_ZSBK_Btp_Table } from '../../config/activities';
import { Goods } from '../../config/enums/goods';
import { CONFIG } from '../../core/CONFIG';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { popTips } from '../../core/ui/tips';
import { picture } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PassPage } from '../parts/PassPage';

const SUPPLY_PASS = Goods.FURNACE_PASS;
const EARLIER_FIRST = 2;
/** How many are missing stands out. */
const SHOTS = { size: 30, color: 0xf03e00, outline: 0xfffa48 };
const LOCK = { x: 34, y: 306, width: 26, height: 32, visible: false };
/**
 * The request names no level, so the single and the claim-all action can share it.
 */
const claim = (): void => askAndWait({ typeId: 0 }, Id.ZSBKGetAward);

/** The pass that every shot fills. */
export class SupplyPage extends PassPage {
  /** Lies on the name of the second track until that is bought. */
  private readonly lockBmp = this.addChild(picture('cui_lock_png', LOCK)({}));

  constructor() {
    super({
      theme: 'furnace',
      levels: T_ZSBK_Btp_Table.getAllVo().map(({ id, muAward, tsAward }) => ({
        id,
        title: `${id}级`,
        text: '',
        free: muAward,
        paid: tsAward,
      })),
      shopId: SUPPLY_PASS,
      unit: '元',
      claim,
      claimAll: claim,
    });
    this.hear(Id.ZSBKInfo, (info: AppMsg.ZSBKInfo) => {
      const { curLv, muAwardId, tsAwardId, isHas } = info;
      // `curExp` is what is still missing, not what was gained: with a need of 100 and 30 here,
      // `gained` is 70. The price is at least 1, so a `gunBullet` of 0 never becomes a divisor.
      const [missing, price] = [Number(info.curExp), Math.max(1, Number(info.gunBullet))];
      // The last level has no row after it; `need` is then undefined, the bar gets 1 of 1 and the
      // text names the highest level.
      const need = T_ZSBK_Btp_Table.getVoByKey(curLv + 1)?.cost;
      const rate = `当前炮倍${CONFIG.expandGunRate(price)}炮  `;
      // Part of a shot can't be fired, so 25 missing at a price of 10 makes 3.
      const shots = { ...SHOTS, text: `${Math.ceil(missing / price)}` };
      this.lockBmp.visible = !isHas;
      this.fresh({
        reached: curLv,
        taken: { free: muAwardId, paid: tsAwardId },
        isPaid: !!isHas,
        level: `${curLv}级`,
        desc: need ? [{ text: `${rate}还需开 ` }, shots, { text: ' 炮升级' }] : `${rate}当前已达最高等级`,
        gained: need ? need - missing : 1,
        need: need ?? 1,
        progress: '',
      });
    });
    this.hear(Id.ZSBKGetAward, ({ state, addItem }: AppMsg.ZSBKGetAward) => {
      if (!state) payOut(addItem, { large: 10, page: 12 })();
      else popTips(state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
    });
  }
  override ask(): void {
    NetManager.send({}, Id.ZSBKInfo);
  }
}
