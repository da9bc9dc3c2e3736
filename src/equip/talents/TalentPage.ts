import { T_EquipEffect_Table, type T_TFLevel, T_TFLevel_Table } from '../../config/equipment';
import { canRise } from '../../config/talents';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, carved, gold, ink, plate, sheet, well } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { ItemUI } from '../../core/ui/ItemUI';
import { DisLongPress } from '../../core/ui/LongPress';
import { myId } from '../../core/ui/me';
import { Copies, Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import { Shape, stage } from '../../engine/display';
import { group, late, own, picture, row, scroller, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Page } from '../Page';
import { nameOf } from '../pieces';
import { TalentLook } from './TalentLook';
import { TalentText } from './TalentText';
import { effectOf, isOpen, PAGES, PLACES, pageOf, SKILLS, totalOf } from './tree';

const POINT = 90_003;
const [NODE, RAISED] = [84, 1];
const PAPER = { 16076579: 0xd2371a } as const;

const NodeSkin = group({ width: NODE, height: NODE, middle: true }).with({
  chosen: picture('cui_pick_png', { borders: 40, left: -14, right: -14, top: -14, bottom: -14, visible: false }),
  iconBmp: picture('', { width: NODE, height: NODE }),
  levelLab: carved('', 23, { centerX: 0, bottom: -8, color: 0xffe27a }),
  lockBmp: picture('cui_lock_png', { centerX: 0, centerY: 0, scale: 0.5 }),
});
class TalentNode extends skinned(NodeSkin) {
  index = 0;
  constructor() {
    super();
    this.eventMode = 'static';
  }
}
const COST = 78;
const CostSkin = group({ width: COST + 14, height: COST + 14 }).with({
  tile: own(() => Object.assign(new ItemUI(POINT), { x: 7 })),
  countLab: carved('', 23, { centerX: 0, bottom: 0 }),
});
/** What a level takes of one thing, and how much of that is there. */
class TalentCost extends skinned(CostSkin) {
  constructor() {
    super();
    this.tile.setSize(COST);
  }
  setData(itemId: number, need: number, held: number): void {
    this.tile.setData(itemId);
    this.countLab.text = `${Math.min(held, need)}/${need}`;
    this.countLab.color = held < need ? 0xff9a8a : 0xfff3c4;
  }
  override destroy(): void {
    this.tile.destroy();
    super.destroy();
  }
}
const SkillSkin = group({ width: 112, height: 92 }).with({
  iconBmp: picture('', { centerX: 0, y: 0, width: 66, height: 66 }),
  stateLab: carved('', 21, { centerX: 0, bottom: 0 }),
});
/** More uses of a room skill, in two steps; what they bring shows under the finger. */
class TalentSkill extends skinned(SkillSkin) {
  private readonly tips = new DisLongPress(this, '', '');

  constructor(private readonly steps: readonly T_TFLevel[]) {
    super();
    this.eventMode = 'static';
  }
  show(total: number): void {
    const reached = this.steps.filter(({ unlock }) => total >= unlock[0]).length;
    const next = this.steps[reached];
    const skill = T_EquipEffect_Table.getVoByKey(this.steps[Math.max(0, reached - 1)].icEffect[0]);
    const what = (step?: T_TFLevel): string =>
      step
        ? effectOf(step, 1)
            .map(({ text }) => text)
            .join('')
        : '';
    this.iconBmp.key = `${skill?.res}_png`;
    this.iconBmp.alpha = reached ? 1 : 0.5;
    this.stateLab.text = next ? `${next.unlock[0]}级${reached ? '升级' : '解锁'}` : '已满级';
    const lines = [`当前: ${what(this.steps[reached - 1]) || '未解锁'}`, `下级: ${what(next) || '已满级'}`];
    if (next) lines.push(`${reached ? '升级' : '解锁'}要求: 天赋共鸣${next.unlock[0]}级`);
    this.tips.setTips(skill?.name ?? '', lines.join('\n'));
  }
  override destroy(): void {
    this.tips.destroy();
    super.destroy();
  }
}

const EquipTalentSkin = late(() =>
  group(ALL).with({
    selectGroup: group({ x: 16, y: 8, width: 166 }).with({
      lookBtn: plate({ color: 'violet', x: 83, y: 284, width: 166, height: 68 }, caption('满级预览', 25)),
    }),
    tree: well({ x: 192, top: 6, width: 512, bottom: 10 }).with({
      treeGroup: group({
        x: 16,
        y: 12,
        scale: Math.min(1, (stage.height - 216) / 390),
        width: 484,
        height: 390,
      }).with({ lineGroup: own(() => new Shape()), itemGroup: group() }),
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
      upBtn: plate({ right: 20, y: 182, width: 170, height: 64 }).with({ upLab: caption('升 级', 28) }),
      stateLab: ink({ right: 30, y: 198, size: 22, color: 0x5a7fa8 }),
      texts: scroller({ x: 22, top: 262, right: 10, bottom: 12 }).with({ textGroup: group({ width: 510 }) }),
    }),
  }),
);

/** The tree of talents: three pages, raised step by step with points and stones. */
export class TalentPage extends skinned(EquipTalentSkin, Page) {
  private levels = new Map<number, number>();
  private readonly level = (id: number): number => this.levels.get(id) ?? 0;
  private points = 0;
  private shown = 0;
  private chosen = 0;
  /** Its levels are on their way since it was opened. */
  private isNew = true;
  private look?: TalentLook;
  private readonly order = new Order(() => UIUtil.closeLoading());
  private readonly nodes = new Copies(
    this.itemGroup,
    () => ({}),
    () => this.makeNode(),
  );
  private readonly list = new Rows(this.textGroup, 31, () => new TalentText());
  private readonly costs = new Copies(
    this.upNeedGroup,
    () => ({}),
    () => new TalentCost(),
  );
  private readonly skills = SKILLS.map((ids) => {
    const steps = ids.flatMap((id) => T_TFLevel_Table.getVoByKey(id) ?? []);
    return this.skillGroup.addChild(new TalentSkill(steps));
  });
  private readonly tabs = PAGES.map((name, page) => {
    const tab = this.selectGroup.addChild(
      plate({ color: 'blue', x: 83, y: 34 + 78 * page, width: 166, height: 68 }, caption(name, 25))({}),
    );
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
    this.turnTo(0);
    this.fresh();
  }
  override fresh(): void {
    this.isNew = true;
    this.ask();
  }
  private ask(): void {
    NetManager.send(new AppMsg.EmptyReq(), Id.TFInfoReq);
  }
  override talents({ tf, list }: AppMsg.TFInfoRes): void {
    this.points = tf;
    this.levels = new Map(list.map(({ id, lv }) => [id, lv]));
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
    this.chosen = Math.max(
      0,
      pageOf(page).findLastIndex((talent) => isOpen(talent, this.level)),
    );
    this.draw();
  }

  // ── What shows ─────────────────────────────────────────────────────────────

  private draw(): void {
    const talents = pageOf(this.shown);
    const places = PLACES[this.shown];
    for (const [page, tab] of this.tabs.entries()) tab.alpha = page === this.shown ? 1 : 0.62;
    this.lineGroup.clear();
    talents.forEach((talent, i) => {
      if (!i) return;
      const [[x0, y0], [x1, y1]] = [places[i - 1], places[i]].map(([x, y]) => [x + NODE / 2, y + NODE / 2]);
      const color = isOpen(talent, this.level) ? 0xffd75a : 0x3a68a8;
      this.lineGroup.moveTo(x0, y0).lineTo(x1, y1).stroke({ width: 8, color, cap: 'round' });
    });
    this.nodes.take(talents.length).forEach((node, i) => {
      const open = isOpen(talents[i], this.level);
      const [x, y] = places[i];
      node.index = i;
      node.position.set(x + NODE / 2, y + NODE / 2);
      node.iconBmp.key = `Talent_item${this.shown + 1}_${i + 1}_png`;
      node.iconBmp.alpha = open ? 1 : 0.45;
      node.lockBmp.visible = !open;
      node.levelLab.text = open ? `${this.level(talents[i].id)}` : '';
      node.chosen.visible = i === this.chosen;
    });
    this.list.show(talents.map((talent) => ({ talent, level: this.level(talent.id) })));
    this.drawTotal();
    if (talents[this.chosen]) this.drawChosen(talents[this.chosen]);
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
    this.curDesc.runs = [{ text: '当前: ' }, ...(level ? inks(level) : [{ text: '无' }])];
    this.nextDesc.runs = level < most ? [{ text: '下级: ' }, ...inks(level + 1)] : [{ text: '已满级' }];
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
    const missing = talent.cost[this.level(talent.id)].find(([itemId, need]) => this.held(itemId) < need);
    if (missing) popTips(`${nameOf(missing[0])}不足~`);
    else if (this.order.ask([], new AppMsg.TFLvUpReq({ vo: talent.id }), Id.TFLvUpReq)) UIUtil.startLoading();
  }
  /** The totals bring what is left of the materials; the tree asks for its levels again. */
  override talentRaised({ vo, status }: AppMsg.TFLvUpRes): void {
    this.order.end();
    if (status !== RAISED) {
      popTips('升级失败');
      return;
    }
    SoundMgr.playSound('getAward');
    const at = pageOf(this.shown).findIndex(({ id }) => id === vo);
    const node = this.nodes.take(pageOf(this.shown).length)[at];
    if (node) {
      removeTweens(node);
      tween(node).to(sized(1.35), 120, ease.quadOut).to(sized(1), 260, ease.backOut);
    }
    _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId: myId() });
    this.ask();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.order.end();
    this.nodes.take(0);
    this.look?.destroy();
    for (const skill of this.skills) skill.destroy();
    super.destroy();
  }
}
