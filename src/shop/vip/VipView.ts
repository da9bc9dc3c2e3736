/*
 * Shows what each VIP level brings and how much must still be paid for the next. The view keeps
 * one selected level; browse changes it and then redraws the perks, the gift, the title and the
 * progress bar from the level table and the player's model. The goal of the bar isn't always the
 * selected level, since levels already reached point to the next one. Perk, a line of coloured
 * text, is shared with the celebration of a new level.
 */
import { BagItemType, ShopIndex } from '../../config/enums/items';
import { T_FlyShow_Table, T_GunShow_Table } from '../../config/equipment';
import { T_Item_Table, type T_VipLevel, T_VipLevel_Table } from '../../config/general';
import { pairsOf } from '../../config/packs';
import type { Run } from '../../config/table';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, caption, carved, FROM_LEFT, gold, plate, sheet } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { panel } from '../../core/screens/panel';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { UIBase } from '../../core/UIBase';
import { GunShowView } from '../../core/ui/GunShowView';
import { Copies } from '../../core/ui/Rows';
import { TitleUI } from '../../core/ui/TitleUI';
import { VipBadge } from '../../core/ui/VipBadge';
import type { Armature } from '../../engine/armature/Armature';
import { Clip } from '../../engine/clip';
import { Component, stage } from '../../engine/display';
import { group, label, late, own, picture, skinned, tiles } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { WheelMediator, WheelView } from './WheelView';

/**
 * The ends of the bar's pictures, 15 each, which aren't stretched. setGoal derives the least width
 * of the fill from them.
 */
const RAIL = { left: 15, right: 15, top: 0, bottom: 0 };
const BAR = 420;
/** Ten of them fill the sheet. */
const LINE = 35.5;
const ACCENT = 0xffc02f;
const TITLES = 'viptitlemc';
const GROUND = 'forge_di';
/**
 * Levels below 5 have no title; 5 and 6 share title10, 7 to 9 title11, and from 10 on it is
 * title12.
 */
const titleOf = (level: number): string | undefined =>
  level < 5 ? undefined : `title${level < 7 ? 10 : level < 10 ? 11 : 12}`;

const PerkSkin = group({ width: 600, height: LINE }, picture('cui_dian_png', { x: 0, centerY: 0 })).with({
  textLab: label({ x: 28, centerY: 0, size: 26, color: 0x2f5d9a }),
});
/** One privilege of a level. */
export class Perk extends skinned(PerkSkin, Component) {
  /**
   * A run marked isPz holds a bare number, which is expanded as currency before it is shown.
   * Colours are looked up in PAPER_INKS, and one that isn't listed there gives undefined. That
   * table is declared below the class, which works because it is read when write runs.
   */
  write(runs: readonly Run[]): void {
    this.textLab.runs = runs.map(({ text, style, isPz }) => ({
      text: isPz ? `${CONFIG.expandCurrency(Number(text))}` : text,
      color: PAPER_INKS[style?.textColor ?? 0],
    }));
  }
}
/** The table's colours are for dark ground. */
const PAPER_INKS: Readonly<Record<number, number>> = { 16044038: 0xd2571a, 14676222: 0xb0379a, 14243136: 0xd2371a };

const PAGE = { width: 1280, height: 640 };
const HEAD = 78;
/** A higher stage has it in the middle of what the title leaves. */
const below = (): number => Math.max(HEAD, (stage.height + HEAD - PAGE.height) / 2);
/**
 * The part under fit is given as a function, so the stage is measured when the page is made and
 * not when the module loads. On a stage 800 high the page starts at (800 + 78 - 640) / 2 = 119 in
 * full size; at 600 it starts at 78, scaled by 520 / 620, about 0.84.
 */
const VipUI = group().with({
  bg: picture('hall_bg_png'),
  dbGroup: group({ centerX: 0, centerY: 0, width: 0, height: 0 }),
  fit: late(() =>
    group({ ...PAGE, x: 0, y: below(), scale: Math.min(1, (stage.height - 80) / 620), centerX: 0 }).with({
      show: own(() => new GunShowView(), { x: 40, y: 40, scale: 0.98 }),
      paper: sheet({ x: 480, y: 40, width: 750, height: 450 }).with({
        levelLab: carved('', 40, { x: 34, y: 20, color: 0xffe27a }),
        levelTitle: carved('专属特权', 30, { x: 170, y: 28 }),
        labList: tiles({ columns: 1, x: 34, y: 84 }),
        titleGroup: own(() => new Clip(), { x: 418, y: 324 }),
        preBtn: button('上一级', { color: 'blue', right: 186, top: 12, width: 150, height: 64, size: 27 }),
        nextBtn: button('下一级', { color: 'blue', right: 22, top: 12, width: 150, height: 64, size: 27 }),
      }),
      downGroup: group(
        { x: 40, y: 498, width: 1190, height: 112 },
        picture('cui_glass_png', { borders: 15, ...ALL }),
      ).with({
        vipDBGroup: own(() => new VipBadge(0.46), { x: 74, y: 56 }),
        vipCurLab: gold('', { x: 140, y: 32, size: 28 }),
        rail: group(
          { x: 226, y: 30, width: BAR, height: 36 },
          picture('shop_rail_png', { borders: RAIL, ...ALL }),
        ).with({
          expProBmp: picture('shop_fill_png', { borders: RAIL, ...FROM_LEFT }),
          proLab: carved('', 26, { centerX: 0, centerY: -1 }),
        }),
        vipNextLab: gold('', { x: 656, y: 32, size: 28 }),
        desc: label({ x: 226, y: 74, size: 26, color: 0xffffff }),
        wheelBtn: plate({ color: 'violet', x: 862, centerY: 0, width: 186, height: 76 }).with({
          wheelLab: caption('每日抽奖', 28),
          wheelRed: picture('alertPoint_png', { right: 4, top: -4 }),
        }),
        chargeGroup: button('充值', { color: 'gold', right: 22, centerY: 0, width: 190, height: 76, size: 32 }),
      }),
    }),
  ),
});
class VipViewUI extends skinned(VipUI, UIBase) {}

/**
 * The outer function stands for the loader and the inner one builds the panel. The wheel is
 * imported with this module, so there is nothing to wait for.
 */
const openWheel = panel(async () => () => new WheelMediator(new WheelView()), 'vipLottery');
/**
 * A function, so that the limit is read from CONFIG at each use and not while modules load.
 */
const HIGHEST = (): number => CONFIG.vipMaxLevel;

/** What each VIP level brings, and how far the next one is. */
export class VipView extends FullView {
  private readonly ui = this.addChild(new VipViewUI());
  private readonly title = this.addChild(new TitleUI());
  /**
   * Ten lines of 35.5 take 355 and start at 84, which ends at 439 on a sheet 450 high.
   */
  private readonly perks = new Copies(this.ui.labList, LINE, () => new Perk());
  private readonly player = Director.getModelByKey(UserModel);
  private ground?: Armature;

  /**
   * Stays -1 until initView replaces it, unless the caller asked for a level.
   */
  constructor(private selected = -1) {
    super();
  }

  initView(): void {
    const { ui, title, player } = this;
    ui.coverByBg();
    this.ground = ui.dbGroup.addChild(DBFactory.instance.creatArmature(GROUND, GROUND, GROUND));
    // The ground stretches with the width but is never lower than drawn: a stage of 1600 by 700
    // gives 1.25 across and 1 down.
    this.ground.scale.set(stage.width / 1280, Math.max(1, stage.height / 720));
    this.ground.play(GROUND, 0);
    title.initData('vipui_title_png', () => this.closeView(), false);
    this.bindClick(ui.preBtn, () => this.browse(-1));
    this.bindClick(ui.nextBtn, () => this.browse(1));
    this.bindClick(ui.chargeGroup, () => this.closeView(() => CONFIG.openShop(ShopIndex.Ticket)));
    this.bindClick(ui.wheelBtn, () => openWheel());
    const level = player.getVipLevel();
    // A player at level 0 sees level 1, because the pages start there.
    if (this.selected === -1) this.selected = Math.max(1, level);
    this.setInfoLabel();
    // The bar opens on the next level, or on the last one when there is no next.
    this.setGoal(Math.min(level + 1, HIGHEST()));
    ui.downGroup.y = 528;
    tween(ui.downGroup).to({ y: 498 }, 300, ease.backOut);
    ui.wheelRed.visible = player.getVipWheelLeftTimes() > 0;
  }

  // ── Levels ─────────────────────────────────────────────────────────────────

  private browse(by: number): void {
    const last = HIGHEST();
    // Steps round in a circle of 1 to last. With ten levels, going on from 10 gives (9 + 1 + 10) %
    // 10 + 1 = 1, and going back from 1 gives (0 - 1 + 10) % 10 + 1 = 10. Adding last keeps the
    // remainder from being negative.
    this.selected = ((this.selected - 1 + by + last) % last) + 1;
    const level = this.player.getVipLevel();
    this.setInfoLabel();
    // Looking at a level already reached leaves the next one as the goal, while looking further
    // ahead makes that level the goal.
    this.setGoal(level >= this.selected ? Math.min(level + 1, last) : this.selected);
  }
  /** The way to a level: what was paid of what it takes. */
  private setGoal(target: number): void {
    const { ui, player } = this;
    const level = player.getVipLevel();
    const charged = player.getTatolChargeRMB();
    const isHighest = level >= HIGHEST();
    // At the highest level the goal is that level's own, and paid is set equal to it, so the bar
    // is full whatever was charged.
    const goal = T_VipLevel_Table.getVoByKey(isHighest ? level : target)?.levelUpExp ?? 0;
    const paid = isHighest ? goal : charged;
    ui.vipDBGroup.show(target);
    ui.vipCurLab.text = `VIP${level}`;
    ui.vipCurLab.visible = ui.desc.visible = !isHighest;
    ui.vipNextLab.text = `VIP${target}`;
    ui.proLab.text = `${paid}/${goal}`;
    // Hidden at 0, because the least width below would otherwise show a piece of bar for nothing
    // paid.
    ui.expProBmp.visible = paid > 0;
    // 50 of 200 fills 420 * 0.25 = 105. A mere 3 of 200 would be 6.3, so it is raised to 30, the
    // width of the two ends. More than the goal stops at 420, and a goal of 0 is divided as 1.
    ui.expProBmp.width = Math.max(RAIL.left * 2, BAR * Math.min(1, paid / (goal || 1)));
    ui.desc.runs = [
      { text: '再充值 ' },
      { text: `${Math.floor(goal - charged)}`, color: ACCENT },
      { text: ' 元,即可升级到' },
      { text: `VIP${target}`, color: ACCENT },
    ];
  }
  private setInfoLabel(): void {
    const record = T_VipLevel_Table.getVoByKey(this.selected);
    // A level that the table doesn't have leaves the page as it was.
    if (!record) return;
    const { ui } = this;
    ui.levelLab.text = `VIP${record.vipLevel}`;
    // Measured after the text is set, so the heading keeps its distance of 16 behind one digit as
    // well as two.
    ui.levelTitle.x = ui.levelLab.x + ui.levelLab.textWidth + 16;
    const lines = record.desc ?? [];
    for (const [k, perk] of this.perks.take(lines.length).entries()) {
      perk.write(lines[k]);
      // Someone who browses fast comes back to a line that is still fading in, and its old tween
      // would disturb the new one.
      removeTweens(perk);
      // The lines appear one by one, the third after 120 ms.
      tween(perk)
        .set({ alpha: 0 })
        .wait(60 * k)
        .to({ alpha: 1 }, 80);
    }
    this.showGift(record);
    this.showTitle();
    ui.show.showLockBmp(this.selected <= this.player.getVipLevel());
  }
  private showTitle(): void {
    const { titleGroup } = this.ui;
    // The clip of the level before is stopped in any case, also when the new level has no title.
    titleGroup.stop();
    titleGroup.visible = !!titleOf(this.selected);
    if (!titleGroup.visible) return;
    ResUtils.loadRes(TITLES, () => {
      // Another level may have been chosen while it loaded.
      const title = titleOf(this.selected);
      // The view may have been closed during the loading too, so the clip is checked before it is
      // filled, and it plays if the filling succeeded.
      if (title && !titleGroup.destroyed && titleGroup.fill(TITLES, title)) titleGroup.play('play');
    });
  }
  private showGift({ levelUpAward }: T_VipLevel): void {
    // The award is read in two ways. If the part before the first underscore is a number other
    // than 0, that is the id, as 1203 in "1203_1"; otherwise the first pair that pairsOf finds
    // supplies it.
    const id = Number(levelUpAward.split('_')[0]) || pairsOf(levelUpAward)[0]?.[0];
    // The type of the item decides which table is asked, guns or wings. If that table has no such
    // id, the display keeps what it showed before.
    const isGun = T_Item_Table.getVoByKey(id)?.type === BagItemType.BATTERY;
    const gun = isGun ? T_GunShow_Table.getVoByKey(id) : undefined;
    const wing = isGun ? undefined : T_FlyShow_Table.getVoByKey(id);
    if (gun) this.ui.show.show(gun);
    else if (wing) this.ui.show.showFly(wing);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    removeTweens(this.ui.downGroup);
    // The ground came from DBFactory and goes back through it, separately from the rest of the ui.
    DBFactory.instance.simpleDestory(this.ground);
    this.ui.show.destroy();
    this.ui.vipDBGroup.destroy();
    this.perks.destroy();
    this.title.destory();
    this.ui.destroy();
    this.removeFromParent();
  }
}

export class VipMediator extends SimpleMediator<VipView> {
  constructor(view: VipView) {
    super(view, 'VipMediator');
  }
  override onAdded(): void {
    // No request is sent first: the page is drawn from the tables and the player's model alone.
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
