/*
 * Runs a scripted tour of the forge that darkens the page, lights the parts in question and waits
 * at each step. The constructor starts it only in the third room and while the history doesn't
 * record it as done. `lead` goes through the steps in order, and `step` swaps the lights of the
 * last one for its own. At the end the gift is claimed, the tour is recorded and everything is
 * taken down; `destroy` can also break it off earlier.
 */
import { RequesetRoomState } from '../../config/enums/status';
import { DBFactory } from '../../core/armature/DBFactory';
import { type Area, GuideForBase, placeOf, type Saying } from '../../core/guide/GuideForBase';
import { HistoryModel } from '../../core/model/HistoryModel';
import { loadedArt } from '../../core/motion/art';
import { after, run, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import type { Armature } from '../../engine/armature/Armature';
import type { Container } from '../../engine/display';
import type { ForgePage } from './ForgePage';

const FRAMES = 'xbyxn';
/** Each frame of light as it is drawn. */
const SIZES = {
  idle_01: [104, 72],
  idle_02: [132, 132],
  idle_03: [430, 250],
  idle_04: [196, 74],
  idle_05: [262, 112],
} as const;
type Frame = keyof typeof SIZES;
/** How far it runs round its part: the page beyond stays dark. */
const APART = 6;
/** The gun whose gift is given at the end. */
const GIFT = 15;

/** Leads through the forge, once, whoever has come to it from the third pond. */
export class ForgeGuide {
  private guide?: GuideForBase;
  private lights: Armature[] = [];
  /**
   * Unset where no tour was due; then `destroy` has no script to end.
   */
  private stop?: () => void;

  constructor(
    private readonly page: ForgePage,
    private readonly back: Container,
  ) {
    // The record is written only at the very end, so a tour broken off before that starts again
    // with the next `ForgeGuide`.
    const isNew = um().getRoomType() === RequesetRoomState.ROOM3 && !this.history.getDuanZaoGuide();
    if (isNew) this.stop = run(this.lead());
  }
  private get history(): HistoryModel {
    return Director.getModelByKey(HistoryModel);
  }

  private *lead(): Script {
    const { page, back } = this;
    yield after(100);
    // `light` builds its armatures at once from this art, so it has to be there before the first
    // step.
    yield loadedArt(FRAMES);
    this.guide = Director.getUILayer().addChild(new GuideForBase(0, [placeOf(page.btns)]));
    const { pages, upBtn, putBtn, slots, bottomGroup } = page;
    yield* this.step({ words: '点击 “领取免费”\n炮倍升级礼包', side: 'right' }, [pages.freeBtn, 'idle_05']);
    yield* this.step(
      {
        words: '材料水晶放满四个格子点击 “锻造” 即可升级炮倍。\n可以点击 “一键放入” 自动放入材料哦~',
        size: 21,
        side: 'left',
      },
      [upBtn, 'idle_04'],
      [putBtn, 'idle_04'],
      ...slots.children.map((slot): [Container, Frame] => [slot, 'idle_02']),
    );
    yield* this.step(
      {
        words:
          '捕获任意鱼有概率掉落水晶，越高级的渔场掉落水晶品质越高。同时炮倍越高、捕获鱼倍数越高，掉落水晶数量会越多！',
        size: 21,
        side: 'left',
      },
      [bottomGroup, 'idle_03'],
    );
    yield* this.step({ words: '点击返回渔场', side: 'right', below: true }, [back, 'idle_01']);
    pages.claim(GIFT);
    // Recorded before the teardown, because `destroy` stops the very script that is running here.
    this.history.setDuanZaoGuide(true);
    this.destroy();
  }
  private *step(saying: Saying, ...all: [part: Container, frame: Frame][]): Script {
    const { guide } = this;
    // The best gun has nothing to forge any more.
    const parts = all.filter(([part]) => part.visible);
    // With no visible part the step is passed over without waiting, and the script goes on to the
    // next.
    if (!guide || !parts.length) return;
    const places = parts.map(([part]) => placeOf(part));
    const step = guide.step({ ...saying, light: APART }, ...places);
    // The old lights stay until the next step has its parts; cleared any later, the new ones would
    // go with them.
    this.clear();
    // `places` and `parts` share their order, so the index joins each frame to its own area.
    this.lights = parts.map(([, frame], i) => this.light(places[i], frame));
    yield step;
  }
  private light({ x, y, width, height }: Area, frame: Frame): Armature {
    const light = DBFactory.instance.creatArmature(FRAMES, FRAMES, FRAMES);
    const [wide, high] = SIZES[frame];
    // Taps must go through the light to the part beneath.
    light.eventMode = 'none';
    light.position.set(x + width / 2, y + height / 2);
    // A part of 120 by 60 with `idle_04` is to be covered with 132 by 72, so the drawn 196 by 74
    // is scaled by about 0.67 and 0.97.
    light.scale.set((width + 2 * APART) / wide, (height + 2 * APART) / high);
    light.play(frame, 0);
    // Index 1 puts it right above the guide's lowest child and beneath whatever else the guide
    // holds.
    return this.guide?.addChildAt(light, 1) ?? light;
  }
  private clear(): void {
    for (const light of this.lights) DBFactory.instance.simpleDestory(light);
    this.lights = [];
  }
  /**
   * `lead` ends with this itself; a later call finds neither lights nor guide to remove.
   */
  destroy(): void {
    this.stop?.();
    this.clear();
    this.guide?.destroy();
    this.guide = undefined;
  }
}
