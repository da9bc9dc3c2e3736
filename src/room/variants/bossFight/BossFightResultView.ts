/*
 * Shows the awards of a won boss fight while two things run side by side: a script that moves the
 * title and the lines in, and a ticker that counts the seconds down and closes the window at zero.
 * The lines are filled before the script starts, as it only hides, scales and moves their holders.
 * The shared BossFightModel supplies the awards and keeps the prize, which is handed out in
 * closeView. Whatever still moves is stopped in destroy.
 */
import { DBFactory } from '../../../core/armature/DBFactory';
import { ShakeUtils } from '../../../core/effects/ShakeUtils';
import { ALL, cross, gold, words } from '../../../core/kit';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { Act, after, moved, run, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { UIBase } from '../../../core/UIBase';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, stage } from '../../../engine/display';
import { column, group, late, picture, scroller, skinned } from '../../../engine/skin';
import { clearOwner, setRepeater } from '../../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';

const TITLE = 'eff_nh_title';
const STAYS = 30;
const SHAKE = { rate: 20, reach: 20 };
/**
 * Shared by the rows and the holder of the own line; the script also needs the height to find
 * where that line comes to rest.
 */
const LINE = { width: 560, height: 56, middle: true };

const BossFightResultItemSkin = group({ ...LINE, middle: false }, picture('cui_row_png', { borders: 16, ...ALL })).with(
  {
    vipBmp: picture('', { x: 16, y: 6, width: 44, height: 44 }),
    nameLab: words('', { x: 76, centerY: 0, size: 24 }),
    coreBmp: picture('common_nenghe_png', { right: 84, centerY: 0, width: 36, height: 36 }),
    awardLab: gold('', { x: 482, centerY: 0, size: 26 }),
  },
);
class BossFightResultItemView extends skinned(BossFightResultItemSkin) {
  setData(vip: number, name: string, award: number): void {
    this.vipBmp.key = `cui_vipLv${vip}_png`;
    this.nameLab.text = name;
    this.awardLab.text = `${award}`;
  }
}

/** The title and the cross stand out above it. */
const [HIGH, ABOVE] = [640, 64];
/**
 * Moved down by 32, half of ABOVE, so that the 640 of the board and the 64 above it are centred as
 * one block of 704.
 */
const root = group({ width: 760, height: HIGH, centerX: 0, centerY: ABOVE / 2, middle: true }).with({
  effectGroup: group({ x: 380, y: 120 }),
  caiGroup: group({ x: 380, y: 120 }),
  twGroup: group(
    { x: 380, y: 410, width: 620, height: 380, middle: true },
    picture('hall_panel_png', { borders: 30, ...ALL }),
  ).with({
    scroll: scroller({ left: 30, right: 30, top: 28, height: 246 }).with({ itemGroup: column({ gap: 10 }) }),
  }),
  selfGroup: group({ ...LINE, x: 380, y: 410 }),
  timeLab: gold('', { centerX: 0, bottom: 4, size: 24 }),
  closeBtn: cross,
});
/**
 * Shrinks the block of 704 to a low stage but never enlarges it: a height of 528 gives a scale of
 * 0.75, one of 750 gives 1.
 */
const BossFightResultSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  fit: late(() => group({ ...ALL, middle: true, scale: Math.min(1, stage.height / (HIGH + ABOVE)) }).with({ root })),
});
class BossFightResultUI extends skinned(BossFightResultSkin, UIBase) {}

/** What the winning camp sees when a god has fallen; what was won is handed out as it closes. */
export class BossFightResultView extends PanelView<BossFightResultUI> {
  private readonly model = Director.getModelByKey(BossFightModel);
  /**
   * Kept so that destroy can give back as many as were made, even if the script was cut short
   * before the second.
   */
  private readonly titles: Armature[] = [];
  private stop?: () => void;
  private seconds = STAYS;

  constructor(private readonly shakeLayer: Container) {
    super();
  }
  initView(): void {
    const ui = this.open(new BossFightResultUI());
    // The first tick brings the cross back, a second after opening.
    ui.closeBtn.visible = false;
    ui.timeLab.text = `${STAYS}s`;
    this.fill();
    SoundMgr.playSound('bossFightSuccess');
    this.stop = run(this.script());
    setRepeater(() => this.tick(), 1000, this);
  }
  private title(host: Container): Armature {
    const made = DBFactory.instance.creatArmature(TITLE, TITLE, TITLE);
    this.titles.push(made);
    return host.addChild(made);
  }
  private fill(): void {
    const { itemGroup, selfGroup } = this.ui;
    // Sorting works in place, so a copy is sorted and the list that the model gave keeps its
    // order.
    const all = [...this.model.getEndInfo()].sort((a, b) => b.award - a.award);
    for (const { vip, name, award } of all) {
      itemGroup.addChild(new BossFightResultItemView()).setData(vip, StringUtils.replaceStr(name), award);
    }
    // Who is missing from the list still gets a line, with the current VIP level and an award of
    // 0.
    const own = all.find(({ pid }) => pid === um().getUserId());
    const line = selfGroup.addChild(new BossFightResultItemView());
    line.setData(own?.vip ?? um().getVipLevel(), um().getUserName(), own?.award ?? 0);
  }

  /** The title falls in, the own line strikes, then the others unfold around it. */
  private *script(): Script {
    const { effectGroup, caiGroup, selfGroup, twGroup } = this.ui;
    selfGroup.visible = false;
    selfGroup.scale.set(10);
    twGroup.scale.y = 0;
    const title = this.title(effectGroup);
    const win = new Act(title, 'win');
    // The second title starts at the mark inside the first one's win animation; the first turns to
    // its idle loop only when that animation has ended.
    yield win.at('eff');
    this.title(caiGroup).play('eff', 1);
    yield win.end;
    title.play('win_idle', 0);
    selfGroup.visible = true;
    yield moved(tween(selfGroup).to(sized(2), 150));
    // Shakes until the stop 200 ms later; destroy stops it too, in case the script is cut in
    // between.
    ShakeUtils.Instance.shakeObj(this.shakeLayer, 0, SHAKE.rate, SHAKE.reach);
    yield after(200);
    ShakeUtils.Instance.stop();
    // Not waited for, so it runs beside the steps below. Their pause of 800 and the shrinking of
    // 500 add up to the 1300 it waits: the board unfolds just as the own line begins to slide
    // down.
    tween(twGroup).wait(1300).to({ scaleY: 1 }, 500, ease.backOut);
    yield after(800);
    // With the skin's numbers, 410 + 380 / 2 - 56 = 544, which puts the own line below the
    // scroller and above the board's lower edge at 600.
    const rest = twGroup.y + twGroup.height / 2 - LINE.height;
    yield moved(tween(selfGroup).to(sized(1), 500, ease.backOut).to({ y: rest }, 600, ease.backOut));
  }
  private tick(): void {
    this.seconds = Math.max(0, this.seconds - 1);
    this.ui.timeLab.text = `${this.seconds}s`;
    this.ui.closeBtn.visible = true;
    if (!this.seconds) this.closeView();
  }

  override closeView(): void {
    // Ends the countdown first, or a later tick could close the window a second time.
    clearOwner(this);
    super.closeView(() => {
      _Notification_.send(NotifyEnum.BOSS_FIGHT_OTHER, 'change');
      this.model.prize?.();
      // Forgotten once it is handed out, so that another closing does not pay it again.
      this.model.prize = undefined;
    });
  }
  override destroy(): void {
    this.stop?.();
    clearOwner(this);
    ShakeUtils.Instance.stop();
    // The board's tween runs outside the script's waiting, so it is removed by itself. The ui may
    // not exist yet if the view goes before it was opened.
    for (const part of [this.ui?.selfGroup, this.ui?.twGroup]) if (part) removeTweens(part);
    // Emptying the list while walking it keeps a second destroy from giving back the same title
    // twice.
    for (const title of this.titles.splice(0)) DBFactory.instance.destory(title);
    super.destroy();
  }
}
export class BossFightResultMediator extends PanelMediator<BossFightResultView> {
  constructor(view: BossFightResultView) {
    super(view, 'BossFightResultMediator');
  }
}
