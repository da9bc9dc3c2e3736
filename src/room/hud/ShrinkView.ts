/*
 * Fills a sliding menu with the buttons that suit the room type and runs what they stand for.
 * Opening slides it in, waits and then closes it; a tap on the background or on a button closes it
 * sooner. The side set by setDirection decides both ends of the slide, so it has to be known
 * before the menu opens. The room hears of the opening at once, but of the closing only when the
 * slide out has ended. Leaving the room and changing the table are handled here too.
 */
import { InRoomStatus } from '../../config/enums/status';
import { T_RoomType_Table } from '../../config/rooms';
import { CONFIG } from '../../core/CONFIG';
import { Guide } from '../../core/guide/Guide';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { checkRoom, gotoBossRoom, gotoRoom } from '../../core/session/rooms';
import { Buttons } from '../../core/ui/Buttons';
import { askPlayer } from '../../core/ui/dialogs';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { type Group, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { ExitRoomView } from '../windows/ExitRoomView';
import { ShrinkSkin } from './barSkins';

/**
 * Milliseconds. An untouched menu begins to leave after 200 + 7000.
 */
const SLIDE = 200;
const STAYS = 7000;
const PITCH = 90;
const MARKED = 0xffc02f;

/** The side menu: it slides in from the own side and leaves by itself. */
export class ShrinkView extends ShrinkSkin {
  private isLeft = true;
  /**
   * Kept here so that isRed can answer for both marks together.
   */
  private readonly reds = { gift: false, achieve: false };
  private readonly buttons = new Buttons();
  private exit?: ExitRoomView;

  constructor(private readonly roomType: number) {
    super();
    this.eventMode = 'passive';
    // The background spans the stage and takes taps, so a tap beside the buttons closes the menu.
    Object.assign(this.bg, { width: stage.width, height: stage.height, eventMode: 'static' });
    this.bg.on('pointertap', this.closeUI, this);
    this.listButtons();
  }

  private listButtons(): void {
    const { roomType, btnGroup } = this;
    const { backBtn, fishkindBtn, settingBtn, giftBtn, achieveBtn, changeBtn, sjBtn } = this;
    // The order of this list is the order on screen, from top to bottom. A room type that is
    // neither coin, energy nor special keeps just the common buttons.
    const shown = [backBtn];
    if (!CONFIG.isBossRoom(roomType)) shown.push(fishkindBtn);
    shown.push(settingBtn);
    if (CONFIG.isCoin(roomType)) shown.push(giftBtn, achieveBtn, changeBtn, sjBtn);
    else if (CONFIG.isEnergy(roomType)) shown.push(changeBtn, sjBtn);
    else if (CONFIG.isSpecialNormal(roomType)) shown.push(changeBtn);
    // Takes out whatever the group held, so that the buttons this room lacks don't appear.
    btnGroup.removeChildren();
    for (const [i, button] of shown.entries()) {
      // Subtracting half the size puts the middle of a button on the grid: x 28, and y 31, 121,
      // 211 and so on.
      button.position.set(28 - button.width / 2, 31 + PITCH * i - button.height / 2);
      btnGroup.addChild(button);
    }
    // Centres the column by its scaled height. Three buttons make 90 * 3 - 6 = 264; at scale 1 on
    // a stage 640 high the group starts at 188.
    btnGroup.y = (stage.height - btnGroup.scale.y * (PITCH * shown.length - 6)) / 2;
    // Buttons that aren't shown are bound as well, which does nothing while they are off the
    // stage. Leaving and changing the table pass false, so they work even while the guide holds
    // the others back.
    this.bind(backBtn, () => this.exitRoom(), false);
    this.bind(fishkindBtn, () => CONFIG.openFishKinds());
    this.bind(settingBtn, () => CONFIG.openSetting(true));
    this.bind(giftBtn, () => CONFIG.openWelfaceTask());
    this.bind(achieveBtn, () => CONFIG.openAchieve());
    this.bind(sjBtn, () => CONFIG.openShouji());
    this.bind(changeBtn, () => this.changeTable(), false);
  }
  private bind(button: Group, run: () => void, waitsForGuide = true): void {
    const press = (): void => {
      // While the guide holds the button back, the press is dropped and the menu stays open.
      if (waitsForGuide && Guide.checkGuideStatus()) return;
      this.closeUI();
      run();
    };
    this.buttons.bind(button, press, this, []);
  }

  setDirection(isLeft: boolean): void {
    this.isLeft = isLeft;
    // The background is mirrored for the left side; the buttons and the text are moved instead, as
    // mirroring would turn them round.
    this.rootBg.scale.x = isLeft ? -1 : 1;
    this.btnGroup.x = isLeft ? 47 + (ScreenFit.isLongScreen ? ScreenFit.longScreenOffetX : 0) : 105;
    this.tipsLab.x = isLeft ? 17 : 72;
  }
  /**
   * Where the menu rests. With a root 150 wide on a stage of 1136 this is 0 at the left and 986 at
   * the right; outside gives -150 and 1136.
   */
  private get inside(): number {
    return this.isLeft ? 0 : stage.width - this.root.width;
  }
  private get outside(): number {
    return this.isLeft ? -this.root.width : stage.width;
  }
  openUI(): void {
    _Notification_.send(NotifyEnum.ROOM_SET_STATUS, true);
    const { root, inside } = this;
    // Drops a slide or a wait still running, whose closing call would otherwise cut the new stay
    // short.
    removeTweens(root);
    root.x = this.outside;
    tween(root).to({ x: inside }, SLIDE).wait(STAYS).call(this.closeUI, this);
  }
  closeUI(): void {
    const { root, outside } = this;
    removeTweens(root);
    // Starts from the resting place even if the menu was still sliding in, so the way out has its
    // full length.
    root.x = this.inside;
    tween(root)
      .to({ x: outside }, SLIDE)
      .call(() => _Notification_.send(NotifyEnum.ROOM_SET_STATUS, false));
  }

  redGiftAlert(on: boolean): void {
    this.mark('gift', RedTipsUitls.GIFT, this.giftBtn, on);
  }
  redAchieveAlert(on: boolean): void {
    this.mark('achieve', RedTipsUitls.ACHIEVE, this.achieveBtn, on);
  }
  isRed(): boolean {
    return this.reds.gift || this.reds.achieve;
  }
  private mark(what: 'gift' | 'achieve', key: string, button: Group, on: boolean): void {
    this.reds[what] = on;
    if (on) RedTipsUitls.addRed(button, key, 78, 13);
    else RedTipsUitls.removeRed(key);
  }

  // ── Leaving ────────────────────────────────────────────────────────────────

  /** Asks before the player leaves. */
  exitRoom(): void {
    // During the guide there is no question: once passGuide calls back, the guide is ended and the
    // player goes to room 1.
    if (CONFIG.openGuide) {
      Guide.passGuide(() => {
        Guide.endGuide();
        gotoRoom(1);
      });
      return;
    }
    // The window is built once and opened again later. It is added to the layer both times, which
    // also brings it back to the front.
    if (this.exit) this.exit.openView();
    else this.exit = new ExitRoomView();
    Director.getUILayer().addChild(this.exit);
  }
  destroyExitRoom(): void {
    this.exit?.destroy();
    this.exit = undefined;
  }

  /** Another table of the same kind. */
  private changeTable(): void {
    const roomType = um().getRoomType();
    // The level itself is enough: with a threshold of 3, level 3 passes and level 2 gets the hint.
    if (um().getVipLevel() < CONFIG.unlockChangeRoom) {
      popTips(`vip${CONFIG.unlockChangeRoom}开启换房功能~`);
      return;
    }
    // Boss rooms have their own way in and skip the purse check below.
    if (CONFIG.isBossRoom(roomType)) {
      gotoBossRoom(roomType);
      return;
    }
    const room = T_RoomType_Table.getVoByKey(roomType);
    // Only a known room with too small a purse goes on to the question; in every other case the
    // change is made at once.
    if (!room || checkRoom(room) !== InRoomStatus.NO_COIN) {
      gotoRoom(roomType, CONFIG.isEnergy(roomType));
      return;
    }
    const energy = CONFIG.isEnergy(roomType);
    const purse = energy ? '能量' : '金币';
    const question = askPlayer(
      [
        { text: `${purse}不足,进入` },
        { text: `【${room.name}】`, color: MARKED },
        { text: '需' },
        { text: CONFIG.reconvertHB(room.minCoins), color: MARKED },
        { text: `${purse}~` },
      ],
      () => _Notification_.send(NotifyEnum.POP_SHOP),
    );
    question.setOkBtnLabel('去充值');
    question.setCancelBtnLabel('不换了');
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.destroyExitRoom();
    // The pending call would otherwise act on a destroyed root.
    removeTweens(this.root);
    this.buttons.release();
    super.destroy({ children: true });
  }
}
