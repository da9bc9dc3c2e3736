import { T_Fish_Table } from '../config/fish';
import { ALL, bar, gold, words } from '../core/kit';
import { BossFightModel } from '../core/model/BossFightModel';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { Language } from '../core/text/Language';
import { fightRules } from '../core/ui/fightRules';
import { openRules } from '../core/ui/RuleView';
import { UIWrap } from '../core/ui/UIWrap';
import { TimeUtil } from '../core/util/TimeUtil';
import { Group, stage } from '../engine/display';
import { group, picture, row, scroller, skinned } from '../engine/skin';
import type { AppMsg } from '../proto';

type Fall = AppMsg.BossFightHistoryInfo;
const LINE = 116;
const A_LINE = 5;
const A_BATCH = 20;
/** Without a victor it is only as high as its line of words: the gods stand behind it. */
const [HIGH, EMPTY] = [360, 150];
/** On a low stage the flames of the camps stand higher. */
const height = (): number => HIGH - Math.max(0, 720 - stage.height) * 0.75;
/** The title's clip, and how far over the stage's middle it stands. */
const TITLE = { x: 184, y: 82.5, over: 224 };
const LOGOS: Readonly<Record<number, string>> = { 1: 'bossFight_zhu_png', 2: 'bossFight_feng_png' };

/** The lines of one camp have a band behind their names and times. */
const BANDED = 1;
const BAND = { y: 57, width: 640, height: 52, alpha: 0.55 };

const BossFightListHeadSkin = group({ width: 104, height: 108 }).with({
  bossBmp: picture('', { x: 21, y: 0, width: 62, height: 62 }),
  nameLab: words('', { centerX: 0, y: 61, size: 21 }),
  timeLab: gold('', { centerX: 0, y: 84, size: 21 }),
});
class BossFightListHeadView extends skinned(BossFightListHeadSkin) {
  constructor({ bossId, costTime }: Fall) {
    super();
    const fish = T_Fish_Table.getVoByKey(bossId);
    this.bossBmp.key = `bossFight_boss_${bossId}_png`;
    this.nameLab.text = fish ? Language.getText(fish.name) : '';
    this.timeLab.text = TimeUtil.minSecondStr1(costTime);
  }
}

/** Bosses that one camp has felled in a row, a line at a time. */
const lineOf = (falls: readonly Fall[], withLogo: boolean): Group => {
  const line = new Group();
  if (falls[0].group === BANDED) line.addChild(bar(BAND)({}));
  if (withLogo) line.addChild(picture(LOGOS[falls[0].group] ?? '', { x: 0, y: 8, width: 76, height: 76 })({}));
  for (const [i, fall] of falls.entries()) {
    line.addChild(Object.assign(new BossFightListHeadView(fall), { x: 84 + 108 * i }));
  }
  return line;
};
/** The last run of a camp comes first; within it the falls keep their order. */
export const runsOf = (history: readonly Fall[]): Fall[][] => {
  const runs: Fall[][] = [];
  for (const fall of history) {
    if (runs.at(-1)?.[0].group === fall.group) runs.at(-1)?.push(fall);
    else runs.push([fall]);
  }
  return runs.reverse();
};

const BossFightListSkin = group({ width: 720, height: HIGH }, picture('hall_panel_png', { borders: 30, ...ALL })).with({
  dbGroup: group({ x: 360, y: 6 }),
  scroller: scroller({ left: 36, right: 24, top: 76, bottom: 22 }).with({ list: group() }),
  nullLab: words('今日首领尚未倒下，等你来战！', { centerX: 0, bottom: 40, size: 26 }),
  help: row({ right: 24, top: 20 }).with({ helpBmp: picture('cui_helpBtn_png', { width: 48, height: 48 }) }),
});

/** Which camp has felled which boss today. */
export class BossFightListView extends skinned(BossFightListSkin) {
  private readonly movie = ResUtils.getMC('BossFightEff_Title');
  private readonly wrap = new UIWrap(this.help);
  private runs: Fall[][] = [];
  private lines = 0;

  constructor() {
    super();
    this.pivot.set(this.width / 2, this.height / 2);
    this.movie.pivot.set(TITLE.x, TITLE.y);
    // On a low stage its shell would leave it at the top.
    this.movie.scale.set(Math.min(1, (stage.height / 2 - TITLE.over - 2) / TITLE.y));
    this.movie.rate = 12;
    this.movie.eventMode = 'none';
    this.movie.play(1, -1);
    this.dbGroup.addChild(this.movie);
    this.wrap.onClick = () => openRules(fightRules());
    this.scroller.on('scroll', this.checkEnd, this);
  }

  refreshList(): void {
    for (const line of this.list.removeChildren()) line.destroy({ children: true });
    this.lines = 0;
    this.runs = runsOf(Director.getModelByKey(BossFightModel).getHistoryInfo());
    const isEmpty = !this.runs.length;
    this.nullLab.visible = isEmpty;
    this.height = isEmpty ? EMPTY : height();
    this.createItems();
  }
  /** Whole runs, until there are enough lines for a while. */
  private createItems(): void {
    const enough = this.lines + A_BATCH;
    while (this.lines < enough) {
      const run = this.runs.shift();
      if (!run) return;
      for (let from = 0; from < run.length; from += A_LINE) {
        const line = lineOf(run.slice(from, from + A_LINE), from === 0);
        line.y = LINE * this.lines++;
        this.list.addChild(line);
      }
    }
  }
  private checkEnd(): void {
    const { scrollV, height, contentHeight } = this.scroller;
    if (scrollV + height >= contentHeight) this.createItems();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.movie.stop();
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}
