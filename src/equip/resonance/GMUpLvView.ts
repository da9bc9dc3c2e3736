/*
 * Plays the show of resonance stars won or lost by one kind of equipment, then waits for a tap.
 * `initView` has the armature brought, `play` starts it, and from there its frame events drive the
 * rest through `hear`: stars, shaking, the new number and the end. `isPlaying` holds taps back
 * until `open`. Leaving lets `ConvertModel` go on after a rise, or opens the next in the queue
 * after a fall.
 */
import { T_Gmlevel_Table } from '../../config/equipment';
import { DBCache } from '../../core/armature/DBCache';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold, words } from '../../core/kit';
import { ConvertModel } from '../../core/model/ConvertModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { Kind, levelText } from './summary';

const SHOW = 'zq_gmuplv';
/** What each kind shows: its emblem, its stars, and how it falls. */
const LOOKS = {
  [Kind.Gun]: { emblem: 'zq_gmup_lan_png', star: 'zq_gmup_lanstar_png', fall: 'span4_03' },
  [Kind.Wing]: { emblem: 'zq_gmup_zi_png', star: 'zq_gmup_zistar_png', fall: 'span4_02' },
  [Kind.Weapon]: { emblem: 'zq_gmup_hong_png', star: 'zq_gmup_hongsrat_png', fall: 'span4_01' },
} as const;
/** Where one star stands, or two, and so on. */
const PLACES = [[], [3], [2, 3], [2, 3, 4], [1, 2, 3, 4], [1, 2, 3, 4, 5]];
/**
 * PLACES ends at five stars, so a larger gain is drawn as five, while the number still shows the
 * true total.
 */
const MOST = 5;
/** Its wings reach higher than its plate reaches down. */
const [STAR, BESIDE, HIGH, LOWER] = [62, 380, 640, 16];

/**
 * `tipsLab` starts hidden, and its visibility also tells `play` whether `open` has already run.
 */
const GMUpLvSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group(),
  tipsLab: words('点击屏幕继续', { centerX: 0, bottom: 14, size: 26, visible: false }),
});
class GmUpLvUI extends skinned(GMUpLvSkin, UIBase) {}

/** Resonance stars come, or go with equipment that has ended. */
export class GMUpLvView extends FullView {
  private readonly ui = this.addChild(new GmUpLvUI());
  private readonly lab = gold('', { size: 46, middle: true })({});
  private db?: Armature;
  /**
   * True from the start, so that taps do nothing while the armature is still loading.
   */
  private isPlaying = true;
  /**
   * Remembered so that `destroy` can end a shake whose closing event never came.
   */
  private isShaking = false;

  constructor(
    private readonly kind: Kind,
    private readonly isUp: boolean,
    private readonly gained: number,
    private readonly oldStars: number,
    private readonly newStars: number,
  ) {
    super();
  }
  initView(): void {
    const { ui } = this;
    this.lab.text = `${this.oldStars}`;
    ui.eventMode = 'static';
    ui.on('pointertap', this.leave, this);
    SoundMgr.playSound('getAward');
    UIUtil.startLoading();
    DBCache.Inst().bring(
      SHOW,
      () => !this.destroyed,
      (db) => this.play(db),
    );
  }
  private play(db: Armature): void {
    UIUtil.closeLoading();
    const { emblem, fall } = LOOKS[this.kind];
    const stars = Math.min(MOST, this.gained);
    this.db = this.ui.root.addChild(db);
    // A stage 576 high gives 0.9; one of 720 would give 1.125 and is held at 1.1.
    const scale = Math.min(1.1, stage.height / HIGH);
    db.position.set(stage.width / 2, stage.height / 2 + LOWER * scale);
    db.scale.set(scale);
    db.on('frameEvent', ({ name }: ArmatureEvent) => this.hear(name, stars));
    // This opens the view if no closeView event did. Without the check, a late end could clear
    // `isPlaying` after `leave` had set it, and a second tap would leave twice.
    db.once('complete', () => {
      if (!this.ui.tipsLab.visible) this.open();
    });
    db.put('sz2', this.lab);
    if (this.isUp) db.put('hz', picture(emblem, { middle: true })({}));
    // Odd and even counts have their own animations: 3 stars play span_5 and 4 play span_4. A gain
    // of 6 is cut to 5 first, so it plays span_5.
    db.play(this.isUp ? `span_${stars % 2 ? 5 : 4}` : fall, 1);
  }
  private hear(event: string, stars: number): void {
    if (event === 'showStar' && this.isUp) this.showStars(stars);
    else if (event === 'shakestart' || event === 'shakeend') this.shake(event === 'shakestart');
    else if (event === 'changeNum') {
      this.lab.text = `${this.newStars}`;
      this.tipGmDesc();
    } else if (event === 'closeView') this.open();
  }
  /**
   * `count` must stay within PLACES; two stars, for example, fill the slots star2 and star3.
   */
  private showStars(count: number): void {
    const { star } = LOOKS[this.kind];
    for (const place of PLACES[count])
      this.db?.put(`star${place}`, picture(star, { middle: true, width: STAR, height: STAR })({}));
  }
  /** A room behind it shakes; the stars have gone by then. */
  private shake(on: boolean): void {
    this.isShaking = on;
    _Notification_.send(NotifyEnum.SHARK_SCREEN, on);
    // Slots are emptied only when the shaking starts; ending it just sends the notification.
    for (let place = 1; on && place <= MOST; place++) {
      const slot = this.db?.slot(`star${place}`);
      if (slot) slot.display = null;
    }
  }
  /** From now on a tap leaves it. */
  private open(): void {
    this.isPlaying = false;
    this.ui.tipsLab.visible = true;
  }
  /** The lowest level that the new stars have reached is told of. */
  private tipGmDesc(): void {
    const record = T_Gmlevel_Table.getDataByType(this.kind);
    // With thresholds 5, 15 and 20, going from 10 to 25 finds 15. A fall finds none, as no
    // threshold lies above the old count and within the new one, so no tip appears.
    const level = record?.unlock.findIndex((stars) => this.oldStars < stars && stars <= this.newStars) ?? -1;
    const text = level < 0 ? '' : levelText(record?.skStar[level][0] ?? 0);
    // It rises beside the number, neither over it nor over the ribbon.
    if (text) popTips(text, [stage.width / 2 + BESIDE, stage.height * 0.9]);
  }
  /**
   * Setting `isPlaying` again makes further taps do nothing once the view is on its way out.
   */
  private leave(): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    Director.popViewOf(this, false);
    if (this.isUp) Director.getModelByKey(ConvertModel).pauseUpdate = false;
    else CONFIG.openUnPropByQueue();
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // `shake(false)` doesn't touch the armature's slots, so it can still run after
    // `super.destroy`.
    if (this.isShaking) this.shake(false);
    DBCache.Inst().destroy(this.db);
    // The label is destroyed by itself, since it sits in no slot if the armature never came.
    this.lab.destroy();
    // The view may go before `play` has closed the loading sign.
    UIUtil.closeLoading();
    this.ui.destroy();
    this.removeFromParent();
    // However it goes, what waits behind it isn't held up.
    Director.getModelByKey(ConvertModel).pauseUpdate = false;
  }
}
export class GMUpLvMediator extends PanelMediator<GMUpLvView> {
  constructor(view: GMUpLvView) {
    super(view, 'GMUpLvMediator');
  }
}
