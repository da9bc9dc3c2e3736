import { DBFactory } from '../../core/armature/DBFactory';
import { carved } from '../../core/kit';
import { ResUtils } from '../../core/res/ResUtils';
import type { Armature } from '../../engine/armature/Armature';
import type { Clip } from '../../engine/clip';
import { Group } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';

export const NODE = 84;
/** A compass of stars, and what happens around each medal. */
export const LIGHTS = 'tf_dzzl';
/** Its medals are drawn so wide. */
const MEDAL = 92;
/** The ways between talents, by page. */
export const WAYS = ['effect_talentBar_1', 'effect_talentBar_3', 'effect_talentBar_2'] as const;
const [LONG, MIDDLE, THIN] = [190, 12, 0.7];

const NodeSkin = group({ width: NODE, height: NODE, middle: true }).with({
  iconBmp: picture('', { width: NODE, height: NODE }),
  dbGroup: group({ x: NODE / 2, y: NODE / 2, scale: NODE / MEDAL }),
  lockBmp: picture('cui_lock_png', { centerX: 0, centerY: 0, scale: 0.5 }),
  levelLab: carved('', 23, { centerX: 0, bottom: -10, color: 0xffe27a }),
});
interface Shown {
  page: number;
  index: number;
  level: number;
  most: number;
  isOpen: boolean;
  isChosen: boolean;
}

/** A talent in the tree: lights tell whether it is open or chosen, and celebrate it. */
export class TalentNode extends skinned(NodeSkin) {
  index = 0;
  private light?: Armature;
  private prefix = '';
  /** What goes on when nothing is celebrated. */
  private rest = '';
  private isBusy = false;

  constructor() {
    super();
    this.eventMode = 'static';
  }
  setData({ page, index, level, most, isOpen, isChosen }: Shown): void {
    this.index = index;
    this.iconBmp.key = `Talent_item${page + 1}_${index + 1}_png`;
    this.iconBmp.alpha = isOpen ? 1 : 0.45;
    this.lockBmp.visible = !isOpen;
    this.levelLab.text = `${level}/${most}`;
    this.prefix = `idle${page + 1}_`;
    this.rest = isChosen ? `${this.prefix}03` : isOpen ? `${this.prefix}04` : '';
    if (!this.isBusy) this.calm();
  }
  /** Its lights are there. */
  wake(): void {
    if (this.light) return;
    this.light = this.dbGroup.addChild(DBFactory.instance.creatArmature(LIGHTS, LIGHTS, LIGHTS));
    this.light.eventMode = 'none';
    this.calm();
  }
  private calm(): void {
    const { light, rest } = this;
    this.isBusy = false;
    if (!light) return;
    light.visible = rest !== '';
    if (rest && (light.animation !== rest || !light.playing)) light.play(rest, 0);
  }
  /** Its level rises: "01"; its lock springs open: "02". */
  celebrate(what: '01' | '02'): void {
    const { light } = this;
    if (!light) return;
    light.off('complete', this.calm, this);
    light.once('complete', this.calm, this);
    light.visible = this.isBusy = true;
    light.play(this.prefix + what, 1);
  }
  /** Another page has nothing to celebrate. */
  settle(): void {
    this.light?.off('complete', this.calm, this);
    this.isBusy = false;
  }
}

type Spot = readonly [x: number, y: number];

/** The light that runs from one talent to the next and stays there. */
export class TalentWay extends Group {
  private clip?: Clip;
  private page = -1;
  private isRunning = false;

  lay(page: number, [x0, y0]: Spot, [x1, y1]: Spot, isOpen: boolean): void {
    if (page !== this.page) {
      this.clip?.destroy();
      this.clip = this.addChild(ResUtils.getMC(WAYS[page]));
      this.clip.pivot.y = MIDDLE;
      this.page = page;
      this.isRunning = false;
    }
    this.position.set(x0, y0);
    this.angle = (Math.atan2(y1 - y0, x1 - x0) * 180) / Math.PI;
    this.clip?.scale.set(Math.hypot(x1 - x0, y1 - y0) / LONG, THIN);
    if (this.isRunning) return;
    this.visible = isOpen;
    if (isOpen && !this.clip?.playing) this.clip?.play('idle');
  }
  run(arrived: () => void): void {
    this.visible = this.isRunning = true;
    this.clip?.play('run', 1, () => {
      this.isRunning = false;
      this.clip?.play('idle');
      arrived();
    });
  }
  /** Nobody waits for its end any more. */
  halt(): void {
    this.isRunning = false;
    this.clip?.stop();
  }
}
