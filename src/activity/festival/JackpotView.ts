/*
 * Shows in a pop-up who won the jackpot last and how much. Opening it asks the server until an
 * answer has come, and show then fills the labels that later openings use again.
 */
import { gold } from '../../core/kit';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { PopUp } from '../../core/ui/PopUp';
import { StringUtils } from '../../core/util/StringUtils';
import { skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';

const skin = (theme: Theme) => {
  const { hero, words } = wearing(theme);
  return panel(
    '巨奖得主',
    620,
    400,
    {
      heroBmp: hero({ x: 20, y: 70, width: 270, height: 270 }),
      titleLab: words('上一位独享奖池的玩家', { x: 310, y: 120, size: 25 }),
      nameLab: words('', { x: 310, y: 166, size: 32, bold: true }),
      countLab: gold('', { x: 310, y: 226, size: 34 }),
      closeBtn: cross,
    },
    theme,
  );
};
/**
 * The spring skin only gives the class its parts and their types. The constructor passes the skin
 * of the theme in use.
 */
class JackpotUI extends skinned(skin('spring'), PopUp) {}

/** Who had the greatest share of the jackpot last. */
export class JackpotView extends JackpotUI {
  private isTold = false;

  constructor(theme: Theme) {
    super(skin(theme));
  }
  /**
   * The window opens before the answer is there, so its labels may be empty at first.
   */
  ask(): void {
    this.open();
    if (!this.isTold) NetManager.send({}, Id.YearJJInfoReq);
  }
  show({ name, value }: AppMsg.LongStringRes): void {
    this.isTold = true;
    this.nameLab.text = name ? StringUtils.replaceStr(name) : '虚位以待';
    // A value of 0, or one that is no number, leaves the amount blank.
    this.countLab.text = Number(value) ? StringUtils.toEnInLocaleString(Number(value), 1) : '';
  }
}
