/*
 * Puts together the window of a god's descent and pays out what its claims earn. The window picks
 * a god by the skin number and the prizes by the session, then describes five tabs whose pages are
 * made by factory functions. The sign page, the shop and the mediator all work with the same award
 * answer, ActYDNAwardRes. The mediator pays it out and then refreshes the red marks, but leaves
 * answers of the draw type alone.
 */
import { T_Gb_Rank_Table, type T_Gb_Rate, T_Gb_Rate_Table, T_Gb_Shop_Table, T_Gb_Sign_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { dailyLimit, PackPage, type PackShop, twinIds } from '../parts/PackPage';
import { RankPage } from '../parts/RankPage';
import { SignPage } from '../parts/SignPage';
import { ChargePage } from './ChargePage';
import { type God, STAR, StarDrawPage } from './StarDrawPage';

/** By the dress of the event. */
const GODS: readonly (God & { name: string; sign: string; land?: string; badge: number })[] = [
  { name: '雅典娜', theme: 'gods', art: 'ydnznq', idle: 'idle_02', sign: 'idle_03', land: 'idle_01', badge: 7 },
  { name: '海神', theme: 'sea', art: 'hwsjbz', idle: 'idle_02', sign: 'idle_03', land: 'idle_01', badge: 12 },
  { name: '雷神', theme: 'thunder', art: 'zsjl', idle: 'idle_01', sign: 'idle_02', badge: 23 },
  { name: '女王', theme: 'queen', art: 'nwjl', idle: 'idle_01', sign: 'idle_02', badge: 8 },
];
const RANK = 20;
/**
 * Index of the shop in the tabs array below, counted from 0. It must change when the tabs are
 * reordered, as the draw page jumps there by this number.
 */
const SHOP = 3;
/**
 * The award type that the mediator does not pay out.
 */
const DRAWN = 1;
const PAGE = 10;

/**
 * Fills the god and the main prize into the fixed text and puts each chance on a line of its own.
 * With no odds the text ends after its last heading.
 */
const rules = (god: string, prize: string, odds: readonly string[]): string => `活动说明
1、使用“神之星”进行抽奖，神之星可通过${god}的馈赠、神降助力、累充好礼和神降宝库获得；600次抽奖内必得“${prize}”。
2、每个进度奖励可领取一次。
3、抽奖有机会获得神降积分，积分计入神降排行。
4、排行奖励将在活动结束次日凌晨2点通过邮件发放。
5、活动结束后，剩余的神之星将转换为金币，通过邮件发放。
7、概率公示：
${odds.join('\n')}`;
/** What each prize's chance is; some are only for show. */
const oddsOf = ({ award, rate }: T_Gb_Rate): string[] =>
  award.flatMap(([itemId, count], i) =>
    rate[i] ? `${itemName(itemId)}*${count}  ${(rate[i] * 100).toFixed(2)}%` : [],
  );

const shop = (god: (typeof GODS)[number]): PackShop => {
  // The room type decides whether the free pack is asked for with type 1 or 0. It is read when the
  // shop is described, not at the moment of the claim.
  const isPet = CONFIG.isEnergy(um().getRoomType());
  return {
    theme: god.theme,
    badge: god.badge,
    limit: dailyLimit,
    glow: 'effect_ydnjlXx',
    keyLight: 'effect_ydnjllq',
    free: { ids: twinIds(293, 443), times: 1 },
    packs: T_Gb_Shop_Table.getAllVo().map(({ shopidc, shopidp, times }) => ({ ids: twinIds(shopidc, shopidp), times })),
    ask: [{}, Id.ActYDNBKInfoReq],
    take: [{ type: isPet ? 1 : 0 }, Id.ActYDNBKFreeReq],
    bought: Id.ActYDNBKInfoRes,
    given: Id.ActYDNAwardRes,
  };
};

/** A god descends: draws, a calendar, gifts for money, a shop and a ranking. */
export class YdnjlView extends EventWindow {
  constructor() {
    const events = Director.getModelByKey(HDModel);
    // Skins count from 1, so skin 2 gives GODS[1]. Skin 0 or a number past the end finds nothing
    // and falls back to the first god.
    const god = GODS[events.getYDNJLSkin() - 1] ?? GODS[0];
    const season = events.getYDNJLSession();
    // Only the first row of the session is used. Without one, the rules name a general prize and
    // list no odds.
    const [prizes] = T_Gb_Rate_Table.getWithSession(season);
    const sign = {
      theme: god.theme,
      days: T_Gb_Sign_Table.getAllVo(),
      ask: [{}, Id.ActYDNSignInfoReq],
      signId: Id.ActYDNSignReq,
      toldId: Id.ActYDNSignInfoRes,
      givenId: Id.ActYDNAwardRes,
      light: 'effect_ydnjlsign',
    } as const;
    super({
      theme: god.theme,
      title: `${god.name}降临`,
      event: 'descent',
      land: god.land ? { art: god.art, rests: god.land, height: 468 } : undefined,
      sign: { art: god.art, rests: god.sign },
      light: 'effect_ydnjltit',
      free: ['cross', 'tabs'],
      rules: rules(god.name, prizes ? itemName(prizes.award[0][0]) : '新神兵', prizes ? oddsOf(prizes) : []),
      tabs: [
        {
          name: '神降宝藏',
          red: 1,
          // The tab has something waiting as long as one star is left.
          waits: () => CONFIG.getPropNum(STAR) > 0,
          // The arrow keeps `this` for later: it may not be touched before super has returned, so
          // showTab must not be called while the tabs are being described.
          page: () => new StarDrawPage(god, season, () => this.showTab(SHOP)),
        },
        { name: '神降助力', red: 2, page: () => new SignPage(sign) },
        { name: '累充好礼', red: 3, page: () => new ChargePage(god.theme) },
        { name: '神降宝库', red: 4, page: () => new PackPage(shop(god)) },
        { name: '神降排行', red: 5, page: () => new RankPage(god.theme, RANK, T_Gb_Rank_Table.getWithSession(season)) },
      ],
    });
  }
}

export class YdnjlMediator extends EventMediator<YdnjlView> {
  constructor(view: YdnjlView) {
    super(view, 'YdnjlMediator');
    // Sign-in and shop gifts come back in the same message, so both are paid out here and not in
    // their pages.
    this.hear(Id.ActYDNAwardRes, ({ type, addItem }: AppMsg.ActYDNAwardRes) => {
      if (type === DRAWN) return;
      // payOut only prepares the payment, and the second pair of brackets starts it. The red marks
      // are handed over as the step that comes after.
      payOut(addItem, { large: PAGE, page: PAGE, after: () => view.freshRed() })();
    });
  }
}
