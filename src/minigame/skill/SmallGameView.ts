import { PropEnum } from '../../config/enums/items';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { carved, gold, words } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { getMaxGunRate } from '../../core/session/guns';
import { UIBase } from '../../core/UIBase';
import { playWarAction } from '../../core/ui/popIn';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { scene } from '../scene';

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
  titleBmp: picture('hall4_smTitle_png', { x: 110, y: 14 }),
  cardGroup: group(
    { x: 900, y: 22 },
    picture('hall_coinBg_png', { width: 180 }),
    picture('goodsicon_40016_png', { x: -18, y: -8, width: 48, height: 48 }),
  ).with({
    propLab: gold('', { x: 48, y: 6, size: 22 }),
  }),
  howLab: words('捕鱼时有机会\n掉落游戏手柄', {
    x: 1178,
    y: 596,
    middle: true,
    size: 25,
    align: 'center',
    outline: 0x140a4a,
  }),
  backBtn: group({ x: 56, y: 46, middle: true }, picture('cui_backBtn_png')),
});
class SmallGameUI extends skinned(SmallGameSkin, UIBase) {}

/** Where the hall's games of skill are chosen. */
export class SmallGameView extends FullView {
  private readonly ui = this.addChild(new SmallGameUI());
  private readonly host = this.ui.host.addChild(DBFactory.instance.creatArmature(HOST, HOST, HOST));
  private readonly items = GAMES.map(({ key }, i) => {
    const item = this.ui.cards.addChild(new SGameItemUI());
    item.face.key = `hall4_${key}_png`;
    item.position.set(361 * i + 175.5, 400);
    return item;
  });

  initView(): void {
    const { ui, host, items } = this;
    this.eventMode = 'static';
    ui.coverByBg();
    ui.backBtn.label = CONFIG.CLOSE_STR;
    this.bindClick(ui.backBtn, () => {
      Director.popViewOf(this, false);
      _Notification_.send(NotifyEnum.RETURN_HOME);
    });
    for (const [i, { lock, isHot, open }] of GAMES.entries()) {
      const isLocked = getMaxGunRate() < lock;
      items[i].lockGroup.visible = isLocked;
      items[i].hotBmp.visible = isHot && !isLocked;
      items[i].lockLab.text = `${CONFIG.expandGunRate(lock)}倍炮开启`;
      this.bindClick(items[i], isLocked ? () => popTips(items[i].lockLab.text) : open, this, ...DARKENS);
    }
    this.freshCards();
    for (const item of items) item.visible = false;
    host.once('frameEvent', () => {
      for (const item of items) item.visible = true;
      playWarAction(items);
    });
    host.play('hall4_span', 1);
    host.once('loopComplete', () => host.play('hall4_idle', 0));
  }
  freshCards(): void {
    this.ui.propLab.text = CONFIG.getPropNum(PropEnum.GAME_CARD);
  }
  override destroy(): void {
    super.destroy();
    DBFactory.instance.destory(this.host);
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class SmallGameMediator extends SimpleMediator<SmallGameView> {
  override onAdded(): void {
    this.getView().initView();
  }
  /** A game was played. */
  override update(): void {
    this.getView().freshCards();
  }
  override destroy(): void {
    this.getView().destroy();
  }
  override noEffectDestory(): void {
    this.destroy();
  }
}
