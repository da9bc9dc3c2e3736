/*
 * Shows one page of the talent tree at a time and raises its talents. Levels and points come from
 * the server through talents, and draw paints the page anew from levels, points, shown and chosen;
 * whatever changes one of these calls draw afterwards. A raise runs from rise through the order to
 * the server and back through talentRaised, which counts the level up at once, plays the
 * celebration and asks for the true totals. Until the art is loaded there is no compass, and the
 * page works without lights. Nodes, ways and cost cells are reused from page to page.
 */
import { type T_TFLevel, T_TFLevel_Table } from '../../config/equipment';
import { canRise } from '../../config/talents';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, gold, ink, plate, sheet, well } from '../../core/kit';
import { loadedArt, loadedClips } from '../../core/motion/art';
import { run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { ResUtils } from '../../core/res/ResUtils';
import { Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Copies, Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import type { Armature } from '../../engine/armature/Armature';
import { Shape, stage } from '../../engine/display';
import { group, late, own, picture, row, scroller, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Page } from '../Page';
import { nameOf } from '../pieces';
import { PageTab, TalentCost, TalentSkill } from './parts';
import { TalentLook } from './TalentLook';
import { LIGHTS, NODE, TalentNode, TalentWay, WAYS } from './TalentNode';
import { TalentText } from './TalentText';
import { effectOf, isOpen, isPageOpen, PAGES, PLACES, pageOf, SKILLS, totalOf } from './tree';

const POINT = 90_003;
const [RAISED, NONE] = [1, -1];
const [GLOW, SUCCESS] = ['effect_upBtn', 'effect_sbg'];
/** The tree's own size, and its middle. */
const [WIDE, HIGH] = [484, 390];
/** Below it the room skills have their place. */
const treeSize = (): number => Math.min(1, (stage.height - 266) / HIGH);
/**
 * The effect texts bring their own colours: one listed here is swapped for its value on the paper,
 * any other becomes 0x17407d.
 */
const PAPER = { 16076579: 0xd2371a } as const;

/**
 * treeSize reads the stage's height, so the stage must have its size before this function runs. On
 * a stage 500 high it gives (500 - 266) / 390 = 0.6, and x becomes 16 + 484 * 0.4 / 2 = 112.8,
 * which keeps the smaller tree in the middle of its place.
 */
const EquipTalentSkin = late(() =>
  group(ALL).with({
    selectGroup: group({ x: 16, y: 8, width: 166 }).with({
      lookBtn: plate({ color: 'violet', x: 83, y: 284, width: 166, height: 68 }, caption('满级预览', 25)),
    }),
    tree: well({ x: 192, top: 6, width: 512, bottom: 10 }).with({
      treeGroup: group({
        x: 16 + (WIDE * (1 - treeSize())) / 2,
        y: 12,
        scale: treeSize(),
        width: WIDE,
        height: HIGH,
      }).with({
        dbGroup: group({ x: WIDE / 2, y: HIGH / 2 }),
        lineGroup: own(() => new Shape()),
        wayGroup: group(),
        itemGroup: group(),
        sbgGroup: group({ x: WIDE / 2, y: HIGH / 2 }),
      }),
      unLockGroup: group(
        { left: 8, right: 8, top: 8, bottom: 108 },
        picture('cui_shade_png', { ...ALL, alpha: 0.5 }),
        picture('cui_glass_png', { borders: 15, left: 0, right: 0, height: 76, centerY: 0 }),
        picture('cui_lock_png', { x: 26, centerY: 0, scale: 0.6 }),
      ).with({ lockLab: gold('', { centerX: 24, centerY: 0, size: 27 }) }),
      levelLab: gold('', { x: 18, bottom: 12, size: 25 }),
      skillGroup: row({ right: 10, bottom: 8, gap: 4 }),
    }),
    paper: sheet({ left: 716, right: 16, top: 6, bottom: 10 }).with({
      curTalentImg: picture('', { x: 18, y: 14, width: 76, height: 76 }),
      titleLab: ink({ x: 108, y: 16, size: 27, bold: true }),
      curLevelLab: ink({ x: 108, y: 54, size: 22, color: 0xd2571a }),
      pointLab: ink({ right: 20, y: 20, size: 22, bold: true }),
      curDesc: ink({ x: 22, y: 100, size: 22 }),
      nextDesc: ink({ x: 22, y: 130, size: 22 }),
      upNeedGroup: row({ x: 16, y: 162, gap: 4 }),
      upBtn: plate({ right: 20, y: 182, width: 170, height: 64 }).with({
        upLab: caption('升 级', 28),
        effectGroup: group({ x: 2 }),
      }),
      stateLab: ink({ right: 30, y: 198, size: 22, color: 0x5a7fa8 }),
      texts: scroller({ x: 22, top: 262, right: 10, bottom: 12 }).with({ textGroup: group({ width: 510 }) }),
    }),
  }),
);

/** The tree of talents: three pages, raised step by step with points and stones. */
export class TalentPage extends skinned(EquipTalentSkin, Page) {
  private levels = new Map<number, number>();
  /**
   * Reads the map afresh at each call, so it can be handed on as a function and stays right when
   * talents replaces the map. A talent that isn't listed is at level 0.
   */
  private readonly level = (id: number): number => this.levels.get(id) ?? 0;
  private points = 0;
  private shown = 0;
  private chosen = 0;
  /** Its levels are on their way since it was opened. */
  private isNew = true;
  private look?: TalentLook;
  /** The talent that opens as soon as the light has run to it. */
  private coming = NONE;
  /**
   * Set only after the art and clips are loaded, so it also tells whether ways and lights may be
   * made.
   */
  private compass?: Armature;
  private readonly giveUp: () => void;
  /** An unheard answer may have raised a talent: its next level costs more than the page says. */
  private readonly order = new Order(undefined, () => this.ask());
  private readonly nodes = new Copies(
    this.itemGroup,
    () => ({}),
    () => this.makeNode(),
  );
  private readonly ways = new Copies(
    this.wayGroup,
    () => ({}),
    () => new TalentWay(),
  );
  private readonly list = new Rows(this.textGroup, 31, () => new TalentText());
  private readonly costs = new Copies(
    this.upNeedGroup,
    () => ({}),
    () => new TalentCost(),
  );
  /**
   * The steps must run from the lower threshold to the higher, because TalentSkill counts those
   * reached and takes the next by that number. An id without a record is dropped.
   */
  private readonly skills = SKILLS.map((ids) => {
    const steps = ids.flatMap((id) => T_TFLevel_Table.getVoByKey(id) ?? []);
    return this.skillGroup.addChild(new TalentSkill(steps));
  });
  private readonly tabs = PAGES.map((name, page) => {
    const tab = this.selectGroup.addChild(new PageTab());
    tab.position.set(83, 34 + 78 * page);
    tab.nameLab.text = name;
    this.bindUIClick(tab, () => this.turnTo(page));
    return tab;
  });

  constructor() {
    super();
    this.bindUIClick(this.upBtn, this.rise);
    this.bindUIClick(this.lookBtn, () => {
      this.look ??= new TalentLook();
      this.look.show(this.shown);
    });
    // Touches go through the shade, so the talents of a closed page can still be chosen and read.
    this.unLockGroup.eventMode = 'none';
    this.fresh();
    this.giveUp = run(this.wake());
  }
  /** Its lights come with the page. */
  private *wake(): Script {
    yield loadedArt(LIGHTS);
    yield loadedClips(...WAYS, GLOW, SUCCESS);
    this.compass = this.dbGroup.addChild(DBFactory.instance.creatArmature(LIGHTS, LIGHTS, LIGHTS));
    this.compass.play('idle', 0);
    const glow = this.effectGroup.addChild(ResUtils.getMC(GLOW));
    glow.blendMode = 'add';
    glow.eventMode = 'none';
    glow.play();
    this.draw();
  }
  /**
   * Goes back to the first page at once with the levels at hand; isNew makes the next answer
   * choose the talent again, by the new levels.
   */
  override fresh(): void {
    this.turnTo(0);
    this.isNew = true;
    this.ask();
  }
  private ask(): void {
    NetManager.send(new AppMsg.EmptyReq(), Id.TFInfoReq);
  }
  override talents({ tf, list }: AppMsg.TFInfoRes): void {
    this.points = tf;
    this.levels = new Map(list.map(({ id, lv }) => [id, lv]));
    // Later answers only redraw: turning again would drop the player's choice and stop a light on
    // its way.
    if (this.isNew) this.turnTo(this.shown);
    else this.draw();
    this.isNew = false;
  }

  private makeNode(): TalentNode {
    const node = new TalentNode();
    node.on('pointertap', () => {
      this.chosen = node.index;
      this.draw();
    });
    return node;
  }
  /** Whoever comes here goes on with the furthest talent that is open. */
  private turnTo(page: number): void {
    this.shown = page;
    // An index on the page being left; kept, it would hold a talent of the new page closed.
    this.coming = NONE;
    // Settling has to come before draw: setData leaves a busy node's lights alone, so they would
    // go on celebrating the old page.
    for (const node of this.nodes.take(pageOf(page).length)) node.settle();
    for (const way of this.ways.take(this.compass ? pageOf(page).length - 1 : 0)) way.halt();
    this.chosen = Math.max(
      0,
      pageOf(page).findLastIndex((talent) => isOpen(talent, this.level)),
    );
    this.draw();
  }

  // ── What shows ─────────────────────────────────────────────────────────────

  private draw(): void {
    const { shown, compass } = this;
    const talents = pageOf(shown);
    // PLACES holds upper left corners, but nodes and lines are set by their middles: [129, 25]
    // becomes [171, 67].
    const spots = PLACES[shown].map(([x, y]) => [x + NODE / 2, y + NODE / 2] as const);
    // The coming talent counts as closed for nodes, ways and lines alike, though its level rule is
    // already met.
    const open = talents.map((talent, i) => isOpen(talent, this.level) && i !== this.coming);
    this.drawTabs();
    this.lineGroup.clear();
    for (let i = 1; i < talents.length; i++) {
      const [from, to] = [spots[i - 1], spots[i]];
      this.lineGroup.moveTo(...from).lineTo(...to);
      this.lineGroup.stroke({ width: 8, color: open[i] && !compass ? 0xffd75a : 0x3a68a8, cap: 'round' });
    }
    for (const [i, way] of this.ways.take(compass ? talents.length - 1 : 0).entries())
      way.lay(shown, spots[i], spots[i + 1], open[i + 1]);
    this.nodes.take(talents.length).forEach((node, i) => {
      const { id, efStar } = talents[i];
      node.position.set(...spots[i]);
      node.setData({
        page: shown,
        index: i,
        level: this.level(id),
        most: efStar.length,
        isOpen: open[i],
        isChosen: i === this.chosen,
      });
      if (compass) node.wake();
    });
    this.list.show(talents.map((talent) => ({ talent, level: this.level(talent.id) })));
    this.drawTotal();
    if (talents[this.chosen]) this.drawChosen(talents[this.chosen]);
  }
  /** Each page with the sum of its levels, and what opens it while it is closed. */
  private drawTabs(): void {
    for (const [page, tab] of this.tabs.entries()) {
      tab.alpha = page === this.shown ? 1 : 0.72;
      tab.levelLab.text = `${totalOf(this.level, pageOf(page))}级`;
      tab.lockImg.visible = !isPageOpen(page, this.level);
    }
    // The talent that opens a page has the id just before the page's first, so ids must run on
    // from one page to the next.
    const [first] = pageOf(this.shown);
    this.unLockGroup.visible = !isPageOpen(this.shown, this.level);
    this.lockLab.text = `${nameOf(first.id - 1)}达到${first.unlock[0]}级解锁`;
  }
  private drawTotal(): void {
    const total = totalOf(this.level, [0, 1, 2].flatMap(pageOf));
    this.levelLab.text = `天赋共鸣 ${total}级`;
    for (const skill of this.skills) skill.show(total);
  }
  private drawChosen(talent: T_TFLevel): void {
    const level = this.level(talent.id);
    const most = talent.efStar.length;
    const inks = (at: number) =>
      effectOf(talent, at).map((run) => ({ ...run, color: PAPER[run.color as keyof typeof PAPER] ?? 0x17407d }));
    this.curTalentImg.key = `Talent_item${this.shown + 1}_${this.chosen + 1}_png`;
    this.titleLab.text = nameOf(talent.id);
    this.curLevelLab.text = `${level}/${most}`;
    this.pointLab.text = `天赋点 ${this.points}`;
    // effectOf reads level 0 as 1, so without this check an unlearned talent would show the first
    // level's effect as its own.
    this.curDesc.runs = [{ text: '当前: ' }, ...(level ? inks(level) : [{ text: '无' }])];
    this.nextDesc.runs = level < most ? [{ text: '下级: ' }, ...inks(level + 1)] : [{ text: '已满级' }];
    // The entry at the present level is the price of the step to the next: at level 4 it is entry
    // 4, the fifth. Where there is no entry, no cell is filled.
    const cost = talent.cost[level] ?? [];
    for (const [i, cell] of this.costs.take(cost.length).entries()) {
      const [itemId, need] = cost[i];
      cell.setData(itemId, need, this.held(itemId));
    }
    const may = canRise(talent, this.level);
    this.upBtn.visible = may && level < most;
    this.stateLab.text = this.upBtn.visible ? '' : level >= most ? '已满级' : '前置天赋等级不足';
  }

  private held(itemId: number): number {
    return itemId === POINT ? this.points : CONFIG.getPropNum(itemId);
  }

  // ── Raising ────────────────────────────────────────────────────────────────

  private rise(): void {
    const talent = pageOf(this.shown)[this.chosen];
    // Relies on upBtn being hidden at the top level, where cost may have no entry.
    const cost = talent.cost[this.level(talent.id)].map(([itemId, count]) => ({ itemId, count }));
    // Points come with the levels, not from the bag.
    const materials = cost.filter(({ itemId }) => itemId !== POINT);
    if (cost.some(({ itemId, count }) => this.held(itemId) < count)) popTips('升级材料不足!');
    else this.order.ask(materials, new AppMsg.TFLvUpReq({ vo: talent.id }), Id.TFLvUpReq);
  }
  override talentRaised({ vo, status }: AppMsg.TFLvUpRes): void {
    // The order took the materials from the bag when it was asked; true gives them back.
    this.order.end(status !== RAISED);
    if (status !== RAISED) {
      popTips('升级失败');
      return;
    }
    SoundMgr.playSound('getAward');
    this.celebrate(vo);
    this.ask();
  }
  /** The level flashes; where it opens the next talent, a light runs there first. */
  private celebrate(id: number): void {
    const talents = pageOf(this.shown);
    // -1 when the answer is for a talent of another page, the tabs having been turned meanwhile;
    // then no node or way celebrates.
    const at = talents.findIndex((talent) => talent.id === id);
    const next = talents[at + 1];
    // Read before the level counts up, to tell an opening from a talent that was open already. The
    // last talent has no next and counts as open, so no light runs.
    const wasOpen = !next || isOpen(next, this.level);
    // Counted here ahead of the server; the next TFInfoRes replaces the whole map and settles any
    // difference.
    this.levels.set(id, this.level(id) + 1);
    const opens = at >= 0 && !wasOpen && isOpen(next, this.level) && this.compass !== undefined;
    // Set before draw, which would otherwise show the next talent open ahead of the light.
    if (opens) this.coming = at + 1;
    this.draw();
    const nodes = this.nodes.take(talents.length);
    nodes[at]?.celebrate('01');
    if (opens) {
      this.ways.take(talents.length - 1)[at].run(() => {
        this.coming = NONE;
        this.draw();
        nodes[at + 1].celebrate('02');
      });
    }
    const flash = this.sbgGroup.addChild(ResUtils.getMC(SUCCESS));
    flash.pivot.set(flash.width / 2, flash.height / 2);
    flash.blendMode = 'add';
    flash.play(1, 1, () => flash.destroy());
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The loading script must stop first, or it could still add lights to a page that is gone.
    this.giveUp();
    this.order.leave();
    this.nodes.destroy();
    this.ways.destroy();
    if (this.compass) DBFactory.instance.simpleDestory(this.compass);
    // Copied into a new array, as a destroyed child may leave the live list while the loop runs
    // over it.
    for (const flash of [...this.sbgGroup.children, ...this.effectGroup.children]) flash.destroy();
    this.look?.destroy();
    for (const skill of this.skills) skill.destroy();
    super.destroy();
  }
}
