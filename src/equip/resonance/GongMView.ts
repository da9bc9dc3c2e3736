/*
 * Shows the resonance of one kind of equipment: its star total, the list of levels with their
 * thresholds, and up to two skills with what they gain. The kind and star count are fixed when the
 * view is made, and the tables and `summary` turn them into text. Without stars, a hint on how to
 * get them takes the place of the skills.
 */
import { T_Gmlevel_Table } from '../../config/equipment';
import { ALL, carved, cross, gold, panel, well, words } from '../../core/kit';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import { Rows } from '../../core/ui/Rows';
import { group, label, picture, scroller, skinned } from '../../engine/skin';
import { type Kind, type Line, levelText, skillOf, stepOf, summaryOf } from './summary';

/**
 * A row is 70 high, which leaves a gap of 5.
 */
const STEP = 75;
/**
 * Height of the visible part of the list; `createItems` also needs it to work out the scroll
 * position.
 */
const VIEW = 349;
/**
 * STARS, NAMES and HINTS are indexed by `Kind`, which starts at 1, so their first entry is a
 * filler.
 */
const STARS = ['', 'gongm_starBlue_png', 'gongm_starpink_png', 'gongm_starRed_png'];
const NAMES = ['', '炮台', '翅膀', '神兵'];
const ACCENT = 0xfffc2a;
const HINTS = [
  [],
  [{ text: '获取 ' }, { text: '稀有及以上', color: ACCENT }, { text: ' 炮台即可获得炮台共鸣效果' }],
  [{ text: '获取 ' }, { text: '稀有及以上', color: ACCENT }, { text: ' 翅膀即可获得翅膀共鸣效果' }],
  [
    { text: '获取 ' },
    { text: '神兵', color: ACCENT },
    { text: '及 ' },
    { text: '提升神兵星级', color: ACCENT },
    { text: ' 即可获得神兵共鸣效果' },
  ],
];

/**
 * One row of the list; `star` is the picture of the kind, the same in every row.
 */
interface Level {
  text: string;
  threshold: number;
  star: string;
  isActive: boolean;
}
const GongMItemSkin = group({ width: 760, height: 70 }).with({
  rest: picture('cui_row_png', { borders: 16, ...ALL }),
  acitivBmp: picture('cui_rowOn_png', { borders: 16, ...ALL }),
  starBmp: picture('', { x: 16, centerY: -1, width: 44, height: 44 }),
  starLab: gold('', { x: 66, centerY: -1, size: 28 }),
  descLab: label({ x: 150, centerY: -1, size: 27 }),
  statusLab: label({ right: 22, centerY: -1, size: 26, color: 0xcfe8ff }),
});
class GongMItem extends skinned(GongMItemSkin) {
  /**
   * Sets both the active and the inactive look in full, so nothing of earlier data stays when a
   * row is filled again.
   */
  setData({ text, threshold, star, isActive }: Level): void {
    this.starBmp.key = star;
    this.starLab.text = `${threshold}`;
    this.descLab.text = text;
    this.descLab.color = isActive ? 0x8c4600 : 0xffffff;
    this.acitivBmp.visible = isActive;
    this.statusLab.text = isActive ? '' : '未激活';
  }
}
/** On the corner of a skill's icon. */
const STATUS = { x: 58, y: 76 };
/**
 * Two of these fill the info group: 376 + 16 between them + 376 = 768.
 */
const slot = (x: number) =>
  group({ x, y: 0, width: 376, height: 126 }, picture('cui_glass_png', { borders: 15, ...ALL }));

/**
 * `unlockDesc` lies within the area of `infoGroup`, so only one of them may be visible. Parts of
 * the two slots carry numbers because they are all reached by name from the same `ui`.
 */
const GongMSkin = panel('共鸣', 880, 664, {
  total: group({ centerX: 0, y: 58, height: 40 }).with({
    totalStar: picture('', { width: 40, height: 40 }),
    starLab: gold('', { x: 48, y: 2, size: 30 }),
  }),
  list: well({ left: 40, right: 40, y: 106, height: VIEW + 16 }).with({
    scroller: scroller({ x: 20, y: 8, width: 760, height: VIEW }).with({ listGroup: group() }),
  }),
  infoGroup: group({ left: 56, y: 482, width: 768, height: 126 }).with({
    i0: slot(0).with({
      icon0: picture('', { x: 14, centerY: 0, width: 70, height: 70 }),
      status0: picture('', STATUS),
      title0: carved('', 26, { x: 92, y: 6 }),
      desc0: words('', { x: 92, y: 38, width: 276, size: 25, lineSpacing: 2 }),
    }),
    i1: slot(392).with({
      icon1: picture('', { x: 14, centerY: 0, width: 70, height: 70 }),
      status1: picture('', STATUS),
      title1: carved('', 26, { x: 92, y: 6 }),
      desc1: words('', { x: 92, y: 38, width: 276, size: 25, lineSpacing: 2 }),
    }),
  }),
  unlockDesc: words('', { centerX: 0, y: 520, size: 24 }),
  closeBtn: cross,
});
class GongMUI extends skinned(GongMSkin, UIBase) {}

/** What the stars of one kind of equipment bring together. */
export class GongMView extends PanelView<GongMUI> {
  /**
   * `equipmentId` matters only for weapons, whose skills `skillOf` looks up by the piece; guns and
   * wings have fixed ones.
   */
  constructor(
    private readonly kind: Kind,
    private readonly stars: number,
    private readonly equipmentId: number,
  ) {
    super();
  }
  /**
   * `open` comes first, because the methods that fill the list and the slots work on `this.ui`.
   */
  initView(): void {
    const { kind, stars } = this;
    const ui = this.open(new GongMUI());
    ui.totalStar.key = STARS[kind];
    ui.starLab.text = `${NAMES[kind]}共鸣星 ${stars}`;
    this.createItems();
    ui.infoGroup.visible = stars > 0;
    ui.unlockDesc.visible = stars <= 0;
    ui.unlockDesc.runs = HINTS[kind];
    this.fillSlots(summaryOf(kind, stars));
  }
  private createItems(): void {
    const { ui, kind, stars } = this;
    const record = T_Gmlevel_Table.getDataByType(kind);
    // Thresholds are matched to gifts by index, so `unlock` and `skStar` must run in parallel.
    const levels = (record?.skStar ?? []).map(([effect], i): Level => {
      const threshold = record?.unlock[i] ?? 0;
      return { text: levelText(effect), threshold, star: STARS[kind], isActive: stars >= threshold };
    });
    new Rows(ui.listGroup, STEP, () => new GongMItem()).show(levels);
    // Bottom edge of the last reached row, or of the first row if none is reached.
    const reached = STEP * Math.max(1, stepOf(kind, stars) + 1);
    const end = STEP * levels.length - VIEW;
    // With 20 levels the end is 1500 - 349 = 1151. Three reached give 225, which is in view, so it
    // stays at 0; seven give 525 and scroll to 445, which puts the seventh row 5 below the top;
    // all 20 stop at 1151.
    ui.scroller.scrollV = reached < VIEW ? 0 : reached < end ? reached - 80 : end;
  }
  private fillSlots(lines: readonly Line[]): void {
    const { ui, kind, equipmentId } = this;
    const slots = [
      [ui.i0, ui.icon0, ui.status0, ui.title0, ui.desc0],
      [ui.i1, ui.icon1, ui.status1, ui.title1, ui.desc1],
    ] as const;
    // Reached skills come first and otherwise keep their order. The copy leaves the caller's list
    // alone, and lines beyond the second have no slot.
    const sorted = [...lines].sort((a, b) => Number(b.isReached) - Number(a.isReached));
    slots.forEach(([holder, icon, status, title, desc], i) => {
      const line = sorted[i];
      holder.visible = line !== undefined;
      if (!line) return;
      const skill = skillOf(kind, line.skill, equipmentId);
      holder.alpha = line.isReached ? 1 : 0.5;
      icon.key = skill.icon;
      status.key = line.isReached ? 'gongm_kill_png' : 'gongm_killLock_png';
      title.text = skill.name;
      desc.runs = line.runs;
    });
  }
}
export class GongMediator extends PanelMediator<GongMView> {
  constructor(view: GongMView) {
    super(view, 'GongMediator');
  }
}
