/*
 * Shows a board of three cards drawn by an armature, with touch areas and text strips laid over
 * it. playAni runs the entrance, whose end reveals the texts and the close button and starts the
 * idle animation. checkBossFightState fills the texts from the model, the configuration and the
 * player's standing, and may be called again to refresh them. A tap on a card sends a notification
 * with its number, and closing is left to the callback the owner passes in.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { ALL, carved, crossAt } from '../core/kit';
import { BossFightModel } from '../core/model/BossFightModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { um } from '../core/session/GlobalManager';
import { checkUserGunId } from '../core/session/guns';
import { UIBase } from '../core/UIBase';
import type { Armature } from '../engine/armature/Armature';
import { Component, stage } from '../engine/display';
import { group, late, own, picture, skinned } from '../engine/skin';

const BOARD = 'hall_moredb';
/**
 * Distance between card centres: indices 0, 1 and 2 stand at -344, 0 and 344 around the root.
 */
const PITCH = 344;
/** Height of the cards with the notes above and below them. */
const HIGH = 650;
/** The gun that the battle for energy wants, by its multiple. */
const ENERGY_GUN = 50_000_000;
/**
 * Index 0 starts at -344 - 158 = -502, and with a width of 316 it is centred on -344.
 */
const hit = (i: number) => own(() => new Component(), { x: (i - 1) * PITCH - 158, y: -250, width: 316, height: 500 });
/** The strip at the foot of a card. */
const note = (i: number) => ({ x: (i - 1) * PITCH - 130, y: 189, width: 260, height: 44 });
const plate = picture('cui_well_png', { borders: 16, ...ALL });
const said = carved('', 24, { centerX: 0, centerY: -1 });

/**
 * The root shrinks on a stage lower than 650 (at 585 it is 585 / 650 = 0.9) and is never enlarged.
 */
const HallMore = late(() =>
  group().with({
    bg: picture('cui_shade_png'),
    root: group({ x: stage.width / 2, y: stage.height / 2 + 6, scale: Math.min(1, stage.height / HIGH) }).with({
      dbGroup: group(),
      otherGroup: group().with({
        otherState: picture('', { x: -PITCH, y: -296, middle: true }),
        timeGroup: group(note(0)).with({ otherTime: said }),
        lockGroup2: group(note(1)).with({ lockLab2: said }),
        matchGroup: group(note(2), carved('每日9-21点', 24, { centerX: 0, centerY: -1 })),
        unlockGroup2: group({ ...note(1), y: 20 }, plate).with({ unlockGunLab: said }),
      }),
      hit1: hit(0),
      hit2: hit(1),
      hit3: hit(2),
    }),
    btnClose: crossAt({ x: stage.width - 68, y: 68 }),
  }),
);

/** The board of the other games: the fight of the camps, the battle for energy and the points match. */
export class HallMoreView extends skinned(HallMore, UIBase) {
  private board?: Armature;

  constructor(onClose: () => void) {
    super();
    this.btnClose.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.btnClose, onClose);
    for (const [i, area] of [this.hit1, this.hit2, this.hit3].entries()) {
      // The cards send '1', '2' and '3'; the energy card of the hall sends the same '2'.
      area.on('pointertap', () => _Notification_.send(NotifyEnum.OPEN_MORE_GAME, `${i + 1}`));
    }
  }

  playAni(): void {
    this.otherGroup.visible = this.btnClose.visible = false;
    // Made at the first showing and kept, so the listener below is attached once however often the
    // entrance is replayed.
    if (!this.board) {
      this.board = this.dbGroup.addChild(DBFactory.instance.creatArmature(BOARD, BOARD, BOARD));
      this.board.on('loopComplete', ({ animation }) => {
        // The listener stays on during the idle animation, so the end of anything but the entrance
        // is ignored.
        if (animation !== 'span') return;
        this.otherGroup.visible = this.btnClose.visible = true;
        this.board?.play('idle', 0);
      });
    }
    this.board.play('span', 1);
  }
  checkBossFightState(): void {
    const { Open, St, Et } = Director.getModelByKey(BossFightModel);
    this.otherState.key = `hall_bossFight_fight${Open ? 'Ing' : 'ed'}_png`;
    // A -1 in either hour hides the strip, though its text is still written below.
    this.timeGroup.visible = St !== -1 && Et !== -1;
    this.otherTime.text = `每日${St}-${Et}点`;
    const isVip = um().getVipLevel() >= CONFIG.unlockEnergy;
    this.lockLab2.text = isVip ? '点击前往众神战场' : `VIP${CONFIG.unlockEnergy}解锁`;
    // Independent of the VIP level above: this plate follows the player's gun, and its text shows
    // the ENERGY_GUN constant. If the gun id in CONFIG changes, the constant must follow.
    this.unlockGroup2.visible = !checkUserGunId(CONFIG.unlockEnergyTry);
    this.unlockGunLab.text = `${CONFIG.reconvertHB(ENERGY_GUN)}炮解锁`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // Without a call to playAni there is no board to hand back.
    if (this.board) DBFactory.instance.destory(this.board);
  }
}
