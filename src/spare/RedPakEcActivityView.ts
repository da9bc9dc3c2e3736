/*
 * Shows how far a player's pearls have come towards an exchange, with an amount and a number for
 * each of six levels. The constructor fills in what the table knows, starts listening and asks the
 * server; the answer goes into the model first, and the labels, the bar and the button are then
 * drawn from both. The loading sign stands from the request to the answer.
 */
import { PRICE, pearls, THEME } from '../activity/packets/RedPakActivityView';
import { EventPage } from '../activity/parts/EventPage';
import { PAGE } from '../activity/parts/EventWindow';
import { T_RedPakEc_Table } from '../config/offers';
import { CONFIG } from '../core/CONFIG';
import { gold } from '../core/kit';
import { wearing } from '../core/kitThemes';
import { RedPakModel } from '../core/model/lotteries';
import { NotifyEnum } from '../core/NotifyEnum';
import { NetManager } from '../core/net/NetManager';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { closeLoading, startLoading } from '../core/ui/UIUtil';
import { releaseGroup } from '../engine/resources';
import { group, picture, skinned } from '../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../proto';

const LEVELS = [1, 2, 3, 4, 5, 6] as const;
const [COLUMN, ROW] = [PAGE.width / 3, 116];
const BAR = { width: 400, height: 30 };
/** There are no more exchanges than these. */
const MOST = 2;

const { caption, words, bar, progress, look, button } = wearing(THEME);
/**
 * Levels count from 1 and fill two rows of three: level 5 stands in the second column, at y 62 +
 * 116 = 178.
 */
const [column, row] = [(n: number) => ((n - 1) % 3) * COLUMN, (n: number) => 62 + Math.floor((n - 1) / 3) * ROW];
const card = (n: number) => bar({ x: column(n) + 10, y: row(n), width: COLUMN - 20, height: ROW - 14 });
const single = (n: number) => gold('', { x: column(n), y: row(n) + 14, width: COLUMN, align: 'center', size: 32 });
const num = (n: number) => words('', { x: column(n), y: row(n) + 58, width: COLUMN, align: 'center', size: 24 });

/**
 * The numbered labels are reached by names put together from the level, so their names and LEVELS
 * have to change together.
 */
const RedPakEcActivity = group(PAGE, ...LEVELS.map(card)).with({
  timeLab: words('', { centerX: 0, y: 14, size: 24 }),
  single1Lab: single(1),
  single2Lab: single(2),
  single3Lab: single(3),
  single4Lab: single(4),
  single5Lab: single(5),
  single6Lab: single(6),
  num1Lab: num(1),
  num2Lab: num(2),
  num3Lab: num(3),
  num4Lab: num(4),
  num5Lab: num(5),
  num6Lab: num(6),
  bar: progress({ ...BAR, centerX: 0, y: 312 }).with({
    topBmp: look('fill', { borders: { left: 18, right: 18, top: 0, bottom: 0 } }),
    proMask: picture('loading_bar_png', BAR),
    rpLab: gold('', { centerX: 0, centerY: 0, size: 24 }),
  }),
  btnSure: button('', { x: PAGE.width / 2, y: 402, width: 240, height: 80 }).with({
    btnLab: caption('领 取', 32),
  }),
});

/** What the pearls of red packets have come to, on the way to the next exchange. */
export class RedPakEcActivityView extends skinned(RedPakEcActivity, EventPage) {
  private readonly model = Director.getModelByKey(RedPakModel);

  constructor(from: string, to: string) {
    super();
    const { maxnum = [] } = T_RedPakEc_Table.getVoByKey(1) ?? {};
    for (const n of LEVELS) this[`single${n}Lab`].text = `${maxnum[n - 1]}元`;
    this.timeLab.text = `活动时间:${from}-${to}`;
    // The fill itself stays still; moving the mask uncovers more or less of it.
    this.topBmp.mask = this.proMask;
    this.bindClick(this.btnSure, () => {
      // The window of events is told to close before the exchange opens.
      _Notification_.send(NotifyEnum.CLOSE_AC);
      CONFIG.openRedPakEc();
    });
    // Listens before the request goes out, so that the answer can't be missed.
    this.hear(Id.RedPakEcInfoRes, (news: AppMsg.RedPakEcInfoRes) => this.fresh(news));
    startLoading();
    NetManager.send({}, Id.RedPakEcInfoReq);
  }
  private fresh({ getCount, startTime, endTime, stateType, nums }: AppMsg.RedPakEcInfoRes): void {
    const { model } = this;
    // Has to come before pearls(), which takes no arguments and whose result depends on the
    // exchanges made.
    Object.assign(model, { getCount, startTime, endTime });
    model.setStateType(stateType);
    closeLoading();
    const left = pearls();
    this.rpLab.text = left;
    // 0 is a full bar and -400 an empty one: 25 of 50 gives 400 * (0.5 - 1) = -200. More than one
    // price stays at 0, and so does the bar once no exchange is left.
    this.proMask.x = BAR.width * (getCount === MOST ? 0 : Math.min(1, left / PRICE) - 1);
    // With a state set, the button and the time line turn to exchanging and the numbers stay as
    // they were. Otherwise each level shows the model's number less the answer's, where a missing
    // entry counts as 0.
    if (stateType) {
      this.btnLab.text = '兑 换';
      this.timeLab.text = '兑换后活动页面消失~';
    } else for (const n of LEVELS) this[`num${n}Lab`].text = model.getNumByRoomid(n) - (nums[n - 1] ?? 0);
  }
  override destroy(): void {
    // A second call must not release the group of pictures again.
    if (this.destroyed) return;
    super.destroy();
    // Released after the page is gone, since its parts may still use the pictures until then.
    releaseGroup('redpakrc');
  }
}
