/*
 * Builds the page with the season's boss on a stage at the left and its dates, its drop and the
 * way to the hunt beside it. The constructor writes all that the dress already knows. The player's
 * own count stays blank until ActHSScoreInfoRes is heard, and ask sends the request for this
 * page's data.
 */
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { BossStill } from './BossStill';
import type { SeasonDress } from './dress';
import { hunt } from './huntRooms';

const DROPS = 6;
const STAGE = { width: 560, height: PAGE.height };

const pageSkin = (theme: Theme, item: number) => {
  const { well, words, carved, button, hero } = wearing(theme);
  // The right column starts 22 past the stage, at 560 + 22 = 582, and its parts take their x from
  // here.
  const right = { x: STAGE.width + 22 };
  return group(PAGE).with({
    renGroup: well(STAGE),
    bossGroup: group({ x: STAGE.width / 2, y: STAGE.height / 2 + 20 }),
    nameLab: carved('', 34, { x: 24, y: 18 }),
    heroBmp: hero({ ...right, x: right.x + 20, y: 0, width: 230, height: 230 }),
    timeLab: words('', { ...right, y: 226, size: 22 }),
    tipLab: words('击杀试炼BOSS有概率掉落', { ...right, y: 262, size: 22 }),
    dropGroup: group({ ...right, y: 300 }, picture(`goodsicon_${item}_png`, { width: 54, height: 54 })).with({
      propCount: gold('', { x: 64, y: 10, size: 30 }),
    }),
    gotoRoom: button('前往捕猎', { x: right.x + 132, y: 408, width: 230, height: 76 }),
  });
};
/**
 * This skin only gives the class its typed parts; the constructor hands super one made for the
 * real theme and item.
 */
class PageUI extends skinned(pageSkin('boss', 0), EventPage) {}

/** The season's boss, what it has dropped for the player, and the way to it. */
export class DropPage extends PageUI {
  constructor(dress: SeasonDress) {
    const { theme, item, bossName, time, boss, forEnergy } = dress;
    super(pageSkin(theme, item));
    this.bossGroup.addChild(new BossStill(dress, 1.4, { width: STAGE.width - 30, height: STAGE.height - 70 }));
    this.nameLab.text = bossName;
    // The dress keeps seconds and the formatter is given milliseconds, hence the factor of 1000.
    const [from, to] = time.map((second) => TimeUtil.longToDateStr1(second * 1000));
    this.timeLab.text = `${from}-${to}`;
    this.bindClick(this.gotoRoom, () => hunt(boss, forEnergy));
    this.hear(Id.ActHSScoreInfoRes, ({ getItemNum }: AppMsg.ActHSScoreInfoRes) => {
      this.propCount.text = `已掉落${getItemNum}`;
    });
  }
  override ask(): void {
    NetManager.send({ type: DROPS }, Id.ActHSInfoReq);
  }
}
