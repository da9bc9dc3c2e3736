/*
 * Shows the hall's cards for the games of skill, locked or open by the player's highest gun, and
 * keeps what the server answers meanwhile. The cards are built with the view; then initView locks
 * them, binds their clicks and hides them until the host's animation gives its sign. An answer to
 * a game's start that comes while this mediator listens goes through `matched` into the shared
 * `late`, where SkillMediator takes it up when a game opens. Each update refreshes the purses in
 * the title.
 */
import { PropEnum } from '../../config/enums/items';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { carved, words } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { getMaxGunRate } from '../../core/session/guns';
import { UIBase } from '../../core/UIBase';
import { playWarAction } from '../../core/ui/popIn';
import { TitleUI } from '../../core/ui/TitleUI';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { scene } from '../scene';
import { late, matched } from './SkillGame';

const HOST = 'hall4_qt';
/** Each game: the gun that opens it, and how it opens; the newest wears a badge. */
const GAMES = [
  { key: 'jbtg', lock: 2000, isHot: false, open: () => CONFIG.openShootingGold() },
  { key: 'dds', lock: 3000, isHot: true, open: () => CONFIG.openFindTreasure() },
  { key: 'hxsy', lock: 5000, isHot: false, open: () => popTips('即将开放，敬请期待~') },
];

const SGameItemSkin = group({ width: 351, height: 461, middle: true }).with({
  face: picture(''),
  lockGroup: group({ visible: false }, picture('hall4_lock_png')).with({
    lockLab: carved('', 28, { x: 175, y: 330, middle: true }),
  }),
  hotBmp: picture('hall4_hot_png', { x: 268, y: -12 }),
});
class SGameItemUI extends skinned(SGameItemSkin) {}

const SmallGameSkin = scene('hall4ui_bg_png', {
  host: group({ x: 1100, y: 230 }),
  cards: group(),
  howLab: words('捕鱼时有机会\n掉落游戏手柄', {
    x: 1178,
    y: 596,
    middle: true,
    size: 25,
    align: 'center',
    outline: 0x140a4a,
  }),
});
class SmallGameUI extends skinned(SmallGameSkin, UIBase) {}

/** Where the hall's games of skill are chosen. */
export class SmallGameView extends FullView {
  private readonly ui = this.addChild(new SmallGameUI());
  private readonly title = this.addChild(new TitleUI());
  private readonly host = this.ui.host.addChild(DBFactory.instance.creatArmature(HOST, HOST, HOST));
  private readonly items = GAMES.map(({ key }, i) => {
    const item = this.ui.cards.addChild(new SGameItemUI());
    item.face.key = `hall4_${key}_png`;
    // Cards are placed by their centre: 175.5 is half of 351, and a step of 361 leaves 10 between
    // two, so the third stands at 897.5.
    item.position.set(361 * i + 175.5, 400);
    return item;
  });

  initView(): void {
    const { ui, host, items } = this;
    this.eventMode = 'static';
    ui.coverByBg();
    this.title.initData('hall4_smTitle_png', () => {
      Director.popViewOf(this, false);
      _Notification_.send(NotifyEnum.RETURN_HOME);
    });
    this.title.hold({ 3: PropEnum.GAME_CARD });
    for (const [i, { lock, isHot, open }] of GAMES.entries()) {
      // A gun of exactly the lock's rate opens the card: with 3000 the first two are open and the
      // third is locked. This is worked out once, here, so label, badge and click keep to it while
      // the view lives.
      const isLocked = getMaxGunRate() < lock;
      items[i].lockGroup.visible = isLocked;
      items[i].hotBmp.visible = isHot && !isLocked;
      items[i].lockLab.text = `${CONFIG.expandGunRate(lock)}倍炮开启`;
      this.bindClick(items[i], isLocked ? () => popTips(items[i].lockLab.text) : open, this, ...DARKENS);
    }
    for (const item of items) item.visible = false;
    // The sign has to come from the 'hall4_span' animation, as nothing else here shows the cards;
    // the listener stands before play so that an early frame is not missed.
    host.once('frameEvent', () => {
      for (const item of items) item.visible = true;
      playWarAction(items);
    });
    host.play('hall4_span', 1);
    host.once('loopComplete', () => host.play('hall4_idle', 0));
  }
  purses(): void {
    this.title.updateAllHB(CONFIG.getAllHB());
  }
  override destroy(): void {
    super.destroy();
    DBFactory.instance.destory(this.host);
    this.title.destory();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class SmallGameMediator extends SimpleMediator<SmallGameView> {
  override onAdded(): void {
    this.hear(Id.SGameRes, (answer: AppMsg.SGameRes) => {
      // Only the latest answer is kept; matched also strikes its start off late.asked.
      late.answer = matched(answer);
    });
    this.getView().initView();
  }
  /** A game was played. */
  override update(): void {
    this.getView().purses();
  }
  override destroy(): void {
    // SkillGame works on the same object, so it is emptied in place rather than replaced.
    Object.assign(late, { answer: undefined, asked: [] });
    this.getView().destroy();
  }
}
