/*
 * Builds the window of a season event with five tabs: two vaults, bounties, a shop and a ranking.
 * The season number and the two looks are fixed when the window is made, while the pages come from
 * functions that the tabs call. A vault page gets a way to jump to the tab where its tickets are
 * found. The mediator hears the awards and pays them out, except for a draw that a vault page is
 * still waiting for, since that page shows its winnings itself after its lamps.
 */
import { T_Fsbk_Base_Table, T_Fsbk_Rank_Table, T_Fsbk_Shop_Table, VAULT_CHANCES } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { dailyLimit, PackPage, type PackShop, twinIds } from '../parts/PackPage';
import { POINTS, RankPage } from '../parts/RankPage';
import { BountyPage } from './BountyPage';
import { type VaultLook, VaultPage } from './VaultPage';

const THEME = 'vault';
const RANK = 21;
const OWN_LINE = { ...POINTS, isListed: true };
const DRAWN = 1;
const PAGE = 10;
/**
 * Places in the tab list, counted from 0. They are not the numbers of the red dots: the bounties
 * stand at place 2 but their dot is 3.
 */
const [TASKS, SHOP] = [2, 3];
/** The red dot of the bounties. */
const BOUNTY = 3;

const ARTIFACTS: VaultLook = { type: 1, ticket: 60074, flash: 'fsbkEff_dlg', isArtifact: true };
const DRESSES: VaultLook = { type: 2, ticket: 60073, flash: 'fsbkEff_dlg1', isArtifact: false, lightsLate: true };

/**
 * Award and chance are paired by place, so VAULT_CHANCES needs an entry for each award row of the
 * type, in the same order. A type without a record gives an empty list.
 */
const oddsOf = (type: number): string[] =>
  (T_Fsbk_Base_Table.getVoByType(type)?.award ?? []).map(
    ([itemId, count], i) =>
      `${itemName(itemId)}*${CONFIG.reconvertCount(itemId, count)}\t    ${VAULT_CHANCES[type][i].toFixed(2)}%`,
  );
/**
 * A function and not a constant, so the tables are read when a window is made and not when the
 * module loads.
 */
const rules = (): string => `活动说明
1、每个赛季两座宝库各有一对大奖：神器宝库为两件神器，至臻宝库为一件炮台皮肤和一件羽翼；玩家可在每座宝库中任选其一，赢得所选大奖后宝库重置，可再次选择。
2、神器宝库使用“神石”抽奖，神石可通过封神悬赏、封神礼包和在“众神战场（高级场）”击杀BOSS获得；点亮全部神灯必得大奖。
3、至臻宝库使用“龙晶”抽奖，龙晶可通过封神悬赏、封神礼包中的付费礼包和在“星河幻境”击杀BOSS获得；点亮全部神灯必得大奖。
4、每使用1个“龙晶”获得3点排行积分。
5、每使用1个“神石”获得10点排行积分。
6、排行奖励将在活动结束次日0:00通过邮件发放。
7、未使用的“龙晶”和“神石”可在下个赛季继续使用。
概率公示
神器宝库：
${oddsOf(ARTIFACTS.type).join('\n')}
至臻宝库：
${oddsOf(DRESSES.type).join('\n')}`;

/**
 * The first record of the table is the free gift and the rest are sold packs, so the order of the
 * records matters.
 */
const shop = (): PackShop => {
  const [free, ...packs] = T_Fsbk_Shop_Table.getAllVo().map(({ shopidc, shopidp, times }) => ({
    ids: twinIds(shopidc, shopidp),
    times,
  }));
  return {
    theme: THEME,
    badge: 15,
    limit: dailyLimit,
    isNamed: true,
    heaps: ['fsbkEff_jb', 'fsbkEff_nl'],
    free,
    packs,
    ask: [{ type: 4 }, Id.ActFsbkInfoReq],
    take: [{ type: Number(CONFIG.isEnergy(um().getRoomType())) }, Id.ActFsbkGetFreeGiftReq],
    bought: Id.ActFsbkShopInfoRes,
    given: Id.ActFsbkAwardRes,
  };
};

/** Two vaults with the season's dearest prizes, bounties that pay for them, a shop and a ranking. */
export class FsbkView extends EventWindow {
  constructor() {
    const events = Director.getModelByKey(HDModel);
    const season = events.getFSBKkin();
    // Made before super() has run, which is allowed because `this` is touched only inside the
    // innermost arrow, when the player asks for tickets. `source` is the tab to jump to: the shop
    // for the artifacts, the bounties for the dresses.
    const vault = (look: VaultLook, source: number) => ({
      waits: () => CONFIG.getPropNum(look.ticket) > 0,
      page: () => new VaultPage(look, season, () => this.showTab(source)),
    });
    super({
      theme: THEME,
      title: '神器宝库',
      event: 'vault',
      sign: { art: 'fsbk', rests: 'idle_01' },
      light: 'fsbkEff_selectg',
      rules: rules(),
      hurried: '正在抽奖中！',
      tabs: [
        { name: '神器宝库', red: 1, ...vault(ARTIFACTS, SHOP) },
        { name: '至臻宝库', red: 2, ...vault(DRESSES, TASKS) },
        { name: '封神悬赏', red: BOUNTY, page: () => new BountyPage(season) },
        { name: '封神礼包', red: 4, page: () => new PackPage(shop()) },
        { name: '封神排行', page: () => new RankPage(THEME, RANK, T_Fsbk_Rank_Table.getAllVo(), OWN_LINE) },
      ],
    });
  }
  /** The server has seen that a bounty can be claimed. */
  markBounty(): void {
    this.mark(TASKS, true);
  }
  /** A vault waits for what its draw has won. */
  get awaitsDraw(): boolean {
    // A tab that hasn't been opened may have no page yet, which counts as not asking.
    return [0, 1].some((tab) => (this.pages.built(tab) as VaultPage | undefined)?.isAsking);
  }
}

export class FsbkMediator extends EventMediator<FsbkView> {
  constructor(view: FsbkView) {
    super(view, 'FsbkMediator');
    this.hear(Id.ActFsbkAwardRes, ({ type, addItem, redPoint }: AppMsg.ActFsbkAwardRes) => {
      // Marked before the early return below, or a draw's answer would lose the news about the
      // bounties.
      if (redPoint.includes(BOUNTY)) view.markBounty();
      // If no vault is asking any more, a draw's items are still paid out here.
      if (type === DRAWN && view.awaitsDraw) return;
      payOut(addItem, { large: PAGE, page: PAGE, after: () => view.freshRed() })();
    });
  }
}
