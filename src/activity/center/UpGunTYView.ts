/*
 * Shows a fund as a track of gun levels with a free and a paid prize each, and lets the player
 * claim what is due. The server's `UpGunInfo` answer replaces the whole `state`, while a granted
 * claim is worked into the state already held. Both end in `fresh`, which redraws the track, the
 * buttons and the red dot from that one state. Claims from the track and from the button share one
 * `Order`, which `claimed` ends when the answer comes.
 */
import { T_UpGunTY_Table } from '../../config/draws';
import { Goods } from '../../config/enums/goods';
import { OTHER_DOTS } from '../../config/eventList';
import { T_Gun_Table } from '../../config/guns';
import type { Pair } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { type PassState, PassTrack } from '../parts/PassTrack';

const PREMIUM = Goods.GUN_FUND;
const RED = [OTHER_DOTS.gunFund, 0] as const;
const TAB = 16;
/**
 * `claimed` compares the answer's `type` with this one, so request and check have to change
 * together.
 */
const EVERYTHING = { type: 3, typeId: 0 };
const [TAKEN, EARLIER_FIRST] = [0, 2];
const SIDE = 124;

const { words, well, button } = wearing('center');
const label = (text: string, y: number) =>
  group({ y, width: SIDE - 10, height: 74 }, well(ALL), words(text, { centerX: 0, centerY: 0, size: 25, bold: true }));
const UpGunSkin = group(
  PAGE,
  words('升级炮台即可领取丰厚奖励，解锁至尊基金可额外领取一份', { x: 6, y: 8, size: 25 }),
  label('普通基金', 128),
  label('至尊基金', 240),
).with({
  awardGroup: group({ x: SIDE, y: 48 }),
  confirmBtn: button('解锁至尊基金', { x: 300, y: 402, width: 260, height: 72 }),
  oneKeyBtn: button('一键领取', { x: 600, y: 402, width: 240, height: 72 }),
});

/**
 * An item number of 0 stands for no prize: `[0, 0]` becomes undefined, while `[40001, 5]` passes
 * through unchanged.
 */
const some = (award: Pair): Pair | undefined => (award[0] ? award : undefined);

/** A fund that pays with every better gun. */
export class UpGunTYView extends skinned(UpGunSkin, EventPage) {
  private readonly track: PassTrack;
  private readonly order = new Order();
  private state: PassState = { reached: 0, taken: { free: 0, paid: 0 }, isPaid: false };

  constructor() {
    super();
    const levels = T_UpGunTY_Table.getAllVo().map(({ id, gunId, muAward, tsAward }) => ({
      id,
      title: `Lv.${id}`,
      text: `${CONFIG.expandGunRate(T_Gun_Table.getVoByKey(gunId)?.bulletNum ?? 0)}炮`,
      free: some(muAward),
      paid: some(tsAward),
    }));
    // The handlers below draw on the track, so it has to exist before an answer can arrive. Its
    // callback takes no step number: a tap there claims the same as the button does.
    this.track = this.awardGroup.addChild(new PassTrack('center', PAGE.width - SIDE, levels, () => this.claim()));
    this.bindClick(this.confirmBtn, () => getShop(PREMIUM));
    this.bindClick(this.oneKeyBtn, () => this.claim());
    this.guard(this.order);
    this.hear(Id.UpGunInfo, ({ curLv, muAwardId, tsAwardId, isHas }: AppMsg.UpGunInfo) => {
      this.fresh({ reached: curLv, taken: { free: muAwardId, paid: tsAwardId }, isPaid: isHas === 1 });
      this.track.goTo(curLv);
    });
    this.hear(Id.UpGunGetAward, this.claimed);
  }
  override ask(): void {
    NetManager.send({}, Id.UpGunInfo);
  }

  /**
   * `show` tells whether anything waits to be claimed, and that one value sets both button and
   * dot. The dot is marked before the two notices go out, so that whoever reads the model on
   * hearing them finds the new value.
   */
  private fresh(state: PassState): void {
    this.state = state;
    this.confirmBtn.visible = !state.isPaid;
    const isDue = this.track.show(state);
    setUsable(this.oneKeyBtn, isDue);
    Director.getModelByKey(RedPointModel).markRed(...RED, isDue);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  }
  private claim(): void {
    this.order.ask([], EVERYTHING, Id.UpGunGetAward);
  }
  /**
   * Being an arrow function held in a field, it keeps `this` when handed to `hear`, and it is set
   * before the constructor's own lines run.
   */
  private readonly claimed = ({ state, type, endId, addItem }: AppMsg.UpGunGetAward): void => {
    // This comes before the look at `state`, so a refusal also ends the order and the player can
    // ask again.
    if (this.order.isOpen) this.order.end();
    if (state !== TAKEN) {
      popTips(state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
      return;
    }
    if (type !== EVERYTHING.type) return;
    payOut(addItem, { large: 10, page: 12 })();
    const { isPaid, taken } = this.state;
    // With `endId` 12, a player who hasn't paid goes from free 5, paid 0 to free 12, paid 0; one
    // who has paid gets 12 in both.
    this.fresh({ ...this.state, taken: { free: endId, paid: isPaid ? endId : taken.paid } });
  };
}
