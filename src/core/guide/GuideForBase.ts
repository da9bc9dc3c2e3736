import { type Container, Shape, stage, toStage } from '../../engine/display';
import { loadGroup, releaseGroup } from '../../engine/resources';
import { group, label, picture, skinned } from '../../engine/skin';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { removeTweens, sized, tween } from '../../engine/tween';
import { CONFIG } from '../CONFIG';
import { ALL } from '../kit';
import type { Wait } from '../motion/script';
import { UIBase } from '../UIBase';
import { GuideUtils } from './GuideUtils';
import { Shade } from './Shade';

const GROUP = 'guide';
const BUBBLE = { width: 463, height: 126 };
const ROLE = 150;
/** From the bubble's end to the pointer, and from the pointer to what it points at. */
const POINTER = 102;
const GAP = 34;
/** How near to the bubble's ends its pointer may be. */
const REACH = 40;
const EDGE = 12;
/** Tells at the stage's foot how to go on. */
const FOOT = 90;
const TIP_FOOT = 34;
/** Half as wide as that may be. */
const TIP = 150;
const GO_ON = '点击任意处继续';

/** A rectangle on the stage. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}
/** So far a red dot stands out beyond its button: the light falls on all of it. */
const DOT = 14;
const ROUND = 24;

/** Where a part stands on the stage. */
export const placeOf = (part: Container): Area => {
  const { x, y } = toStage(part, { x: 0, y: 0 });
  const end = toStage(part, { x: part.width, y: part.height });
  return { x, y, width: end.x - x, height: end.y - y };
};
export interface Saying {
  words: string;
  size?: number;
  /** The end at which the bubble has its pointer; who speaks stands at the other. */
  side: 'left' | 'right';
  /** It hangs below what it tells of. */
  below?: boolean;
  /** So far the light falls beyond that, if not as far as red dots stand out. */
  light?: number;
}

const GuideForRoom = group().with({
  talkGroup: group({ ...BUBBLE, visible: false }, picture('guide_bg_png', { borders: 34, ...ALL })).with({
    arrow: picture('gt_bottum_png', { width: 40, height: 30, middle: true }),
    talkTxt: label({
      x: 26,
      centerY: -4,
      width: BUBBLE.width - 52,
      size: 26,
      bold: true,
      color: 0xa0580a,
      align: 'center',
      lineSpacing: 6,
      wrap: true,
    }),
    roleBmp: picture('guide_role_png', { width: ROLE * 1.1, height: ROLE, middle: true, y: 56 }),
  }),
  tipsTxt: label({
    centerX: 0,
    bottom: TIP_FOOT,
    middle: true,
    size: 28,
    bold: true,
    color: 0xffffff,
    outline: 0x20140a,
  }),
});

/** Leads step by step: all is dark but what is told of, and the first tap after a moment does what was explained. */
export class GuideForBase extends skinned(GuideForRoom, UIBase) {
  private readonly shade = new Shade({ color: 0, alpha: 0.75 });
  private timer = -1;
  private hole?: Area;

  /** `taken`: so much at the stage's foot has keys, which no words cover; `keys` stand there alone. */
  constructor(
    private readonly taken = 0,
    private readonly keys: readonly Area[] = [],
  ) {
    super();
    this.addChildAt(this.shade, 0);
    this.tipsTxt.bottom = TIP_FOOT + taken;
    loadGroup(GROUP, { done: () => this.showTap() });
  }

  /** Shows one step; it comes with the tap that ends it. */
  step(saying: Saying, ...holes: readonly Area[]): Wait {
    return (go) => {
      const { light = DOT } = saying;
      const lit = new Shape();
      for (const { x, y, width, height } of holes)
        lit.roundRect(x - light, y - light, width + 2 * light, height + 2 * light, ROUND).fill(0);
      this.shade.cut(lit);
      this.speak(saying, holes);
      this.countDown(Math.max(1, CONFIG.guideWaitTime));
      const tapped = (): void => {
        if (this.timer >= 0) {
          this.pulse();
          return;
        }
        end();
        go();
      };
      const end = (): void => {
        this.off('pointertap', tapped);
      };
      this.on('pointertap', tapped);
      return end;
    };
  }

  private speak({ words, size = 26, side, below = false }: Saying, [hole, ...others]: readonly Area[]): void {
    const { talkGroup, arrow, talkTxt, roleBmp } = this;
    const isLeft = side === 'left';
    talkTxt.size = size;
    talkTxt.text = words;
    talkGroup.visible = true;
    arrow.visible = hole !== undefined;
    roleBmp.x = isLeft ? BUBBLE.width + ROLE / 2 : -ROLE / 2;
    const pointer = isLeft ? POINTER : BUBBLE.width - POINTER;
    const [from, to] = isLeft ? [EDGE, EDGE + ROLE] : [EDGE + ROLE, EDGE];
    const { x, y, width, height } = hole ?? { x: stage.width / 2, y: stage.height / 2, width: 0, height: 0 };
    const [middle, last] = [x + width / 2, stage.width - BUBBLE.width - to];
    let left = Math.min(last, Math.max(from, middle - pointer));
    const [over, under] = [y - BUBBLE.height - GAP, y + height + GAP];
    const lowest = stage.height - BUBBLE.height - FOOT - this.taken;
    // Without room on its side it goes to the other: what it tells of stays in sight.
    const isBelow = below ? under <= lowest || over < EDGE : over < EDGE && under <= lowest;
    const top = Math.min(lowest, Math.max(EDGE, isBelow ? under : over));
    // As far as its pointer allows it leaves the rest in sight, too.
    const beside = others.filter((one) => one.x < x && one.y < top + BUBBLE.height && one.y + one.height > top);
    const free = Math.max(left, ...beside.map((one) => one.x + one.width + DOT));
    left = Math.max(left, Math.min(free, middle - REACH, last));
    talkGroup.position.set(left, top);
    const at = Math.min(BUBBLE.width - REACH, Math.max(REACH, middle - left));
    arrow.position.set(at, isBelow ? -6 : BUBBLE.height - 4);
    arrow.scale.y = isBelow ? -1 : 1;
    this.hole = hole;
    this.showTap();
    this.placeTip([hole, ...others, ...this.keys]);
  }
  /** Where the player would tap, once its picture is there. */
  private showTap(): void {
    const { hole, shade } = this;
    if (shade.destroyed) return;
    if (hole) GuideUtils.instance().showEFClick(this, hole.x + hole.width / 2, hole.y + hole.height / 2);
    else GuideUtils.instance().hideEFClick();
  }

  /** Not on what is told of, nor on keys. */
  private placeTip(holes: readonly (Area | undefined)[]): void {
    const low = stage.height - FOOT - this.taken;
    const isFree = (x: number): boolean =>
      !holes.some((one) => one && one.y + one.height > low && one.x < x + TIP && one.x + one.width > x - TIP);
    const places = [1 / 2, 3 / 4, 1 / 4].map((part) => part * stage.width);
    this.tipsTxt.centerX = (places.find(isFree) ?? places[0]) - places[0];
  }

  private countDown(seconds: number): void {
    clearTimer(this.timer);
    let left = seconds;
    this.tipsTxt.text = `${left}s后${GO_ON}`;
    this.timer = setRepeater(() => {
      left--;
      this.tipsTxt.text = left > 0 ? `${left}s后${GO_ON}` : GO_ON;
      if (left > 0) return;
      clearTimer(this.timer);
      this.timer = -1;
    }, 1000);
  }
  /** Not yet. */
  private pulse(): void {
    removeTweens(this.tipsTxt);
    this.tipsTxt.scale.set(1);
    tween<Container>(this.tipsTxt).to(sized(0.9), 200).to(sized(1), 200);
  }

  override destroy(): void {
    if (this.shade.destroyed) return;
    clearTimer(this.timer);
    removeTweens(this.tipsTxt);
    GuideUtils.instance().hideEFClick();
    this.shade.destroy({ children: true });
    super.destroy();
    this.removeFromParent();
    releaseGroup(GROUP);
  }
}
