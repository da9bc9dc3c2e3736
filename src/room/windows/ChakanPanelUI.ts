/*
 * Shows a small panel for one seat at the table, with a wallet and shortcut keys for the player
 * himself and four throwable gifts for anyone else. Both faces of the panel lie in the same root,
 * and setData decides which one is visible, how tall the root is and where it stands. It has to
 * run before the panel says anything useful, since the texts and the remembered player come from
 * there. Taps on the keys go through one shared Buttons helper, which destroy releases again.
 * Leaving for another window, like a tap beside the panel, is announced by a notification, while
 * closeView does the actual removal from the stage.
 */
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, gold, words } from '../../core/kit';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { um } from '../../core/session/player';
import { Language } from '../../core/text/Language';
import { Buttons } from '../../core/ui/Buttons';
import { isMe } from '../../core/ui/me';
import { popTips } from '../../core/ui/tips';
import { StringUtils } from '../../core/util/StringUtils';
import { type Container, stage } from '../../engine/display';
import { group, label, late, picture, rect, skinned } from '../../engine/skin';

/**
 * The own panel is taller because it has two rows of keys. Both heights also enter the placing in
 * setData, so a change here moves the panel in the lower half of the stage as well.
 */
const OWN_HEIGHT = 280;
const HEIGHT = 252;
const EDGE = 130;
/**
 * Goes out as the type of a USE_EMOJI order. ChatView sends the same notification with type 1 for
 * its faces, so the two values must stay different.
 */
const THROWN = 2;
const HEADS = 6;
/**
 * Gifts count from 2: the slots 0 to 3 become 2 to 5, both in the picture name and in the id that
 * is sent. Using one constant for both keeps the icon and the order in step.
 */
const FIRST_GIFT = 2;

const key = (text: string, x: number, y: number, color: 'blue' | 'gold' | 'violet') =>
  button(text, { x, y, width: 132, height: 58, size: 23, color });
const purse = (icon: string, x: number) => picture(icon, { x, y: 100, width: 34, height: 34 });
const thrown = (i: number) =>
  group(
    { x: 49 + i * 74, y: 146, width: 70, height: 70, middle: true },
    picture('cui_round_blue_png', ALL),
    picture(`magicprop0${i + FIRST_GIFT}_icon_png`, { left: 6, right: 6, top: 6, bottom: 6 }),
  );

const ChakanPanel = late(() =>
  group({ width: stage.width, height: stage.height }).with({
    bg: rect({ width: stage.width, height: stage.height, alpha: 0 }),
    root: group({ width: 320, height: OWN_HEIGHT }, picture('hall_panel_png', { borders: 30, ...ALL })).with({
      icon: picture('', { x: 20, y: 18, width: 74, height: 74 }),
      vipBmp: picture('', { x: 104, y: 18, width: 26, height: 29 }),
      nameLab: words('', { y: 20, size: 22, bold: true }),
      lvLab: words('', { x: 109, y: 47, size: 21 }),
      gun: words('', { x: 109, y: 72, size: 21 }),
      mineGroup: group(
        { width: 320, height: OWN_HEIGHT },
        purse('common_diamond_png', 24),
        purse('common_ticket_png', 164),
      ).with({
        gemLab: gold('', { x: 64, y: 104, size: 21 }),
        ticketLab: gold('', { x: 204, y: 104, size: 21 }),
        changeBtn: key('换炮台', 86, 174, 'gold'),
        changeGBBtn: key('换神兵', 234, 174, 'gold'),
        miShuBtn: key('秘书', 86, 238, 'violet'),
        chatBtn: key('聊天', 234, 238, 'blue'),
      }),
      otherGroup: group({ width: 320, height: HEIGHT }).with({
        emoji2Btn: thrown(0),
        emoji3Btn: thrown(1),
        emoji4Btn: thrown(2),
        emoji5Btn: thrown(3),
        infoLab: label({ x: 12, y: 186, width: 296, size: 21, color: 0xe8f4ff, align: 'center', wrap: true }),
      }),
    }),
  }),
);

/** Who sits at a turret. The own one leads to equipment and chat; at others something can be thrown. */
export class ChakanPanelUI extends skinned(ChakanPanel) {
  private readonly buttons = new Buttons();
  private roomer?: Roomer;

  constructor() {
    super();
    this.eventMode = 'passive';
    // Half of the root's width of 320, so that the x given to setData is the middle of the panel
    // and not its left edge.
    this.root.pivot.x = 160;
    // Taps beside its keys stay with it.
    this.root.eventMode = 'static';
    this.bg.eventMode = 'static';
    this.bg.on('pointertap', () => _Notification_.send(NotifyEnum.SHOW_CHAKAN_PANEL));
    this.bind(this.changeBtn, () => this.equip(0));
    this.bind(this.changeGBBtn, () => this.equip(3));
    this.bind(this.miShuBtn, () => this.leave(() => CONFIG.openMiShu()));
    this.bind(this.chatBtn, () => this.leave(() => _Notification_.send(NotifyEnum.OPEN_CHAT_VIEW)));
    for (const [i, gift] of [this.emoji2Btn, this.emoji3Btn, this.emoji4Btn, this.emoji5Btn].entries()) {
      this.bind(gift, () => {
        // The seat is asked for at the moment of the tap. The panel can be filled again for
        // another player, and a seat kept from the constructor would then send the gift to the
        // wrong one.
        const order = { type: THROWN, tPos: this.pos(), id: i + FIRST_GIFT };
        _Notification_.send(NotifyEnum.USE_EMOJI, order);
      });
    }
    const lit = { color: 0xffe66b };
    // The price is put into the text once, here; setData does not renew it.
    this.infoLab.runs = [
      { text: '魔法表情使用' },
      { text: '1次', ...lit },
      { text: '消耗' },
      { text: CONFIG.reconvertHB(CONFIG.chatCoins), ...lit },
      { text: '金币' },
    ];
  }
  private bind(part: Container, run: () => void): void {
    this.buttons.bind(part, run, this, []);
  }
  private equip(tab: number): void {
    // In a match room only the tip appears and the panel stays open, because leave is not reached.
    if (CONFIG.isMatch(um().getRoomType())) popTips('竞技场内无法使用该功能');
    else this.leave(() => CONFIG.openEquip(tab));
  }
  /**
   * The notification about this panel goes out before the next window is opened, so each shortcut
   * keeps the same order.
   */
  private leave(open: () => void): void {
    _Notification_.send(NotifyEnum.SHOW_CHAKAN_PANEL);
    open();
  }

  /** Shows a player beside his muzzle. */
  setData(roomer: Roomer, x: number, y: number): void {
    this.roomer = roomer;
    const own = isMe(roomer.getUserId());
    const { root } = this;
    // The height has to be set before the position, which reads root.height when the panel stands
    // at the bottom.
    root.height = own ? OWN_HEIGHT : HEIGHT;
    this.mineGroup.visible = own;
    this.otherGroup.visible = !own;
    // Below y 360 on the stage the panel keeps 130 from the lower edge, otherwise 130 from the
    // upper one. For the own seat at y 600 the top lies at stage.height - 280 - 130; at y 360
    // exactly it lies at 130.
    root.position.set(x, y > 360 ? stage.height - root.height - EDGE : EDGE);
    this.gemLab.text = CONFIG.reconvertCount(0, um().getMoney());
    this.ticketLab.text = CONFIG.reconvertCount(0, um().getFishTicket());

    const vip = roomer.getVipLevel();
    this.vipBmp.visible = vip > 0;
    // Without a VIP level the badge is hidden and the name moves left from 134 to 109 into its
    // place.
    this.vipBmp.key = vip > 0 ? `cui_vipLv${vip}_png` : '';
    this.nameLab.x = vip > 0 ? 134 : 109;
    // Only the own name is shown as it is; the names of others pass through replaceStr first.
    this.nameLab.text = own ? roomer.getName() : StringUtils.replaceStr(roomer.getName());
    this.lvLab.text = `ID:${roomer.getUserId()}`;
    this.gun.text = Language.getText(T_Item_Table.getVoByKey(roomer.getCurSkinId())?.name ?? 0);
    // The icon must be a number from 1 to 6. "3" gives head_3_png, while 7, an empty value or text
    // that is no number, which turns into NaN, falls back to head 1.
    const head = Number(roomer.getIconUrl());
    this.icon.key = `head_${head >= 1 && head <= HEADS ? head : 1}_png`;
  }
  bShow(): boolean {
    return !!this.parent;
  }
  /** The seat of the player who is shown, as the server counts it. */
  pos(): number {
    // Gives -1 while the panel is off the stage or before a player was set, so callers can tell
    // that nobody is shown.
    return this.parent && this.roomer ? this.roomer.getRoomPos() : -1;
  }
  closeView(): void {
    this.removeFromParent();
  }
  override destroy(): void {
    // A second call returns at once, so the buttons are released a single time.
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
