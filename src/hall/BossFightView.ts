/*
 * Shows two camps over an animated ground and a list, and sends the player's choice of camp to the
 * server. Two layers of 1280 by 720 are centred on the stage: content holds the ground and the
 * list, and buttons lies over it with the tips, the camps and the close button. Building ends with
 * a first fill of the list and with playAni, which also asks the server for the basic information.
 * Later fills come through the mediator, on BOSS_FIGHT_LIST.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { NotifyEnum } from '../core/NotifyEnum';
import { NetManager } from '../core/net/NetManager';
import { _Notification_ } from '../core/notify';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import { PanelMediator } from '../core/screens/PanelMediator';
import type { Armature } from '../engine/armature/Armature';
import type { Clip } from '../engine/clip';
import { Component, Group, Picture, stage } from '../engine/display';
import { AppMsg, MsgActionDefine } from '../proto';
import { BossFightListView } from './BossFightListView';

const GROUND = 'eff_zsly';
const HIGH = 370;
const CAMPS = [
  { group: 1, x: 420, clip: 'BossFightEff_bule' },
  { group: 2, x: 860, clip: 'BossFightEff_red' },
];

/** Where the player joins a camp; the server's answer leads on into the fight. */
export class BossFightView extends FullView {
  private readonly content = new Group();
  private readonly buttons = new Group();
  private readonly list = new BossFightListView();
  private readonly clips: Clip[] = [];
  private ground?: Armature;

  initView(): void {
    for (const layer of [this.content, this.buttons]) {
      layer.position.set((stage.width - 1280) / 2, (stage.height - 720) / 2);
      this.addChild(layer);
    }
    // What lies below isn't meant.
    this.eventMode = 'static';
    const ground = DBFactory.instance.creatArmature(GROUND, GROUND, GROUND);
    ground.position.set(640, 360);
    // Grows on a tall stage but never shrinks: a height of 900 gives 1.25, a height of 640 still
    // gives 1.
    ground.scale.set(Math.max(1, stage.height / 720));
    // Hands over from enter to idle. The name is tested because idle may report its own loops here
    // too and would then be started afresh each time.
    ground.on('loopComplete', ({ animation }) => {
      if (animation === 'enter') ground.play('idle');
    });
    this.ground = this.content.addChild(ground);
    this.list.position.set(640, 310);
    this.content.addChild(this.list);
    const tips = this.buttons.addChild(new Picture('bossFight_tips_png'));
    Object.assign(tips, { middle: true, x: 640, y: Math.min(585, this.edge - 135) });
    for (const camp of CAMPS) this.addCamp(camp);
    const close = this.buttons.addChild(new Picture('cui_popCloseBtn_png'));
    Object.assign(close, {
      middle: true,
      x: 1120,
      y: Math.max(70, 760 - this.edge),
      width: 60,
      height: 60,
      label: CONFIG.CLOSE_STR,
    });
    this.bindClick(close, () => {
      Director.popViewOf(this, false);
      _Notification_.send(NotifyEnum.RETURN_HOME);
    });
    this.refreshUI();
    this.playAni();
  }
  /** The stage's lower edge, for what stands in the middle of it. */
  private get edge(): number {
    // In the layer's own coordinates: the layer is shifted by (height - 720) / 2, so the stage
    // ends at height minus that. At height 640 the edge is 680; the tips then rise from 585 to
    // 545, and the close button moves from 70 to 80, which is 40 below the stage's top.
    return (stage.height + 720) / 2;
  }
  private addCamp({ group, x, clip }: (typeof CAMPS)[number]): void {
    const area = this.buttons.addChild(new Component());
    // y is the centre of the area, so half of HIGH keeps its foot on the stage: at height 720 it
    // is 535, and the area ends exactly at 720.
    Object.assign(area, { width: 200, height: HIGH, middle: true, x, y: Math.min(565, this.edge - HIGH / 2) });
    const fire = area.addChild(ResUtils.getMC('BossFightEff', clip));
    fire.rate = 12;
    // Leaves the touches to the area, whose size is fixed, whatever frame the fire shows.
    fire.eventMode = 'none';
    fire.play(1, -1);
    this.clips.push(fire);
    this.bindClick(area, () =>
      NetManager.send(new AppMsg.BossFightSelectGroupReq({ group }), MsgActionDefine.BossFightSelectGroupReq),
    );
  }
  playAni(): void {
    this.ground?.play('enter', 1);
    NetManager.send(new AppMsg.BossFightBaseInfoReq(), MsgActionDefine.BossFightBaseInfoReq);
  }
  refreshUI(): void {
    this.list.refreshList();
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.list.destroy();
    for (const clip of this.clips) clip.stop();
    DBFactory.instance.destory(this.ground);
    this.removeFromParent();
  }
}

export class BossFightMediator extends PanelMediator<BossFightView> {
  constructor(view: BossFightView) {
    super(view, 'BossFightMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    // Subscribed before the base class does its part, so a list that is announced meanwhile is
    // already heard.
    this.subscrib(NotifyEnum.BOSS_FIGHT_LIST, () => view.refreshUI());
    super.onAdded();
  }
}
