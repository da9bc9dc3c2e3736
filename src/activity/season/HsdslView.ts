/*
 * Puts the season's window together: five tabs, two purses over them, and the texts and request
 * numbers that the shared sign and pack pages need. One dress, read when the window is built,
 * colours it all and decides between coins and energy. Messages reach the window through answer,
 * which refreshes the purses after the pages had their turn, while prizes come through the
 * mediator and refresh them once paid out.
 */
import { T_Bs_Shop_Table, T_Bs_Sign_Table, T_Bs_SkinBase_Table } from '../../config/activities';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { PackPage, type PackShop } from '../parts/PackPage';
import { type SignLook, SignPage } from '../parts/SignPage';
import { BoardPage } from './BoardPage';
import { DropPage } from './DropPage';
import { dressNow, type SeasonDress } from './dress';
import { Purses } from './Purses';
import { TrialPage } from './TrialPage';

const RULES = `活动说明
1、赏金猎人翻牌活动可使用道具“海洋结晶”进行参与；
2、赏金猎人翻牌活动全部领取后奖励重置；
3、活动结束后，未使用的“海洋结晶”道具将自动转化为金币，通过邮件发放；
海洋结晶获取途经
1、试炼之路完成任务获取；
2、签到好礼签到获取；
3、购买特惠礼包额外赠送；
4、击杀试炼BOSS有概率掉落；`;
/**
 * These are request types for ActHSInfoReq, while SHOP and BOSS below are tab positions counted
 * from 0. The 4 in each pair means a different thing, so they can't be swapped.
 */
const [SIGN, GIFT] = [4, 5];
const [SHOP, BOSS] = [3, 4];
const DAYS = 7;
const FREE = { shopidc: 313, shopidp: 469, times: 1 };

const shop = ({ theme, badge, forEnergy }: SeasonDress): PackShop => {
  // The number for the season's own currency goes first: FREE gives [313, 469] for coins and [469,
  // 313] for energy.
  const row = ({ shopidc, shopidp, times }: typeof FREE) => ({
    ids: forEnergy ? [shopidp, shopidc] : [shopidc, shopidp],
    times,
  });
  return {
    theme,
    badge,
    isNamed: true,
    // A limit of 0 means no limit; with a limit of 3 and one bought, it reads 限购1/3次.
    limit: (bought, times) => (times ? `限购${bought}/${times}次` : '不限购'),
    free: row(FREE),
    packs: T_Bs_Shop_Table.getAllVo().map(row),
    ask: [{ type: GIFT }, Id.ActHSInfoReq],
    take: [{ type: Number(forEnergy) }, Id.ActHSGetFreeGiftReq],
    bought: Id.ActHSGiftInfoRes,
    given: Id.ActHsAwardRes,
    // Its gift is counted like the packs.
    read: ({ list }: AppMsg.ActHSGiftInfoRes) => list,
  };
};
const sign = ({ theme, forEnergy }: SeasonDress): SignLook => {
  // The skin's row tells how many days the calendar has; without a row or a value it is DAYS, so
  // the first 7 rows of the table are taken.
  const { signDays = DAYS } = T_Bs_SkinBase_Table.getVoByKey(Director.getModelByKey(HDModel).getHSDSLSkin()) ?? {};
  return {
    theme,
    days: T_Bs_Sign_Table.getAllVo().slice(0, signDays),
    ask: [{ type: SIGN }, Id.ActHSInfoReq],
    signId: Id.ActHSSignReq,
    toldId: Id.ActHSSignInfoRes,
    givenId: Id.ActHsAwardRes,
    title: `签到翻牌，赢${forEnergy ? '能量' : '金币'}大奖`,
    locksUnknown: true,
  };
};

/** The season of a boss: cards that hide it, trials, a calendar, packs, and where it swims. */
export class HsdslView extends EventWindow {
  private readonly purses: Purses;

  constructor() {
    const dress = dressNow();
    // Both closures use this, which exists only after super returns, and purses is set later
    // still. They may be handed on here but not called before the constructor ends.
    const freshProp = (): void => this.purses.fresh();
    const toShop = (): void => this.showTab(SHOP);
    super({
      theme: dress.theme,
      title: dress.title,
      sign: dress.sign,
      event: 'season',
      rules: RULES,
      tabs: [
        { name: '赏金猎人', red: 1, page: () => new BoardPage(dress, freshProp, toShop) },
        { name: '试炼之路', red: 2, page: () => new TrialPage(dress) },
        { name: '签到好礼', red: 3, page: () => new SignPage(sign(dress)) },
        { name: '特惠礼包', red: 4, page: () => new PackPage(shop(dress)) },
        { name: 'BOSS掉落', page: () => new DropPage(dress) },
      ],
    });
    this.purses = new Purses(dress.item, () => this.showTab(BOSS), toShop);
  }
  override initView(): void {
    super.initView();
    this.ui.root.addChild(this.purses);
  }
  /**
   * The parent decides whether a message belongs here, and its verdict is passed on unchanged; the
   * purses are read again only for one that does.
   */
  override answer(id: number, message: object): boolean {
    const isOwn = super.answer(id, message);
    if (isOwn) this.purses.fresh();
    return isOwn;
  }
  freshProp(): void {
    this.purses.fresh();
  }
}

export class HsdslMediator extends EventMediator<HsdslView> {
  constructor(view: HsdslView) {
    super(view, 'HsdslMediator');
    this.hear(Id.ActHsAwardRes, ({ addItem }: AppMsg.ActHsAwardRes) => {
      // payOut returns a function, so the second pair of brackets starts it; the purses wait for
      // its after callback.
      payOut(addItem, { after: () => view.freshProp() })();
    });
  }
}
