/*
 * Lets the player pick a head or a frame from a grid with two tabs. Showing a tab fills a shared
 * pool of items and marks the one in use; a tap on an owned item moves the mark and remembers its
 * id. Nothing leaves the panel until it is confirmed. Then the player model is changed at once,
 * the matching request is sent and the rest of the game is notified.
 */
import { ChangeGunState } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { ALL, button, cross, ink, panel, sheet } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { LoaderUtil } from '../../core/res/LoaderUtil';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { HButtonBar } from '../../core/ui/HButtonBar';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, own, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';

const HEADS = [1, 2, 3, 4, 5, 6];
const FRAME = 1;

const ChangeItemSkin = group({ width: 215, height: 140 }).with({
  selBmp: picture('cui_rowOn_png', { borders: 16, ...ALL, visible: false }),
  pic: group({ centerX: 0, top: 6, width: 96, height: 96 }).with({ iconBmp: picture('', ALL) }),
  nameLab: ink({ centerX: 0, bottom: 6, size: 21 }),
});

/** A head or a frame to choose. */
class HeadItem extends skinned(ChangeItemSkin) {
  id = 0;
  owned = true;
  private readonly wrap = new UIWrap(this, ...DARKENS);

  /**
   * Items are used again for other ids and for the other tab, so whatever depends on the id is set
   * anew here, the tap handler included. Heads and the default frame 0 count as owned; another
   * frame must be among the player's props.
   */
  setData(id: number, isFrame: boolean, onTap: (item: HeadItem) => void): void {
    this.id = id;
    this.wrap.onClick = () => onTap(this);
    const held = isFrame && id ? CONFIG.getPropItem(id) : null;
    this.owned = !isFrame || id === 0 || held !== null;
    // Null takes away the gray that an earlier use of the item may have left.
    this.filters = this.owned ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
    if (!isFrame) {
      this.nameLab.text = `头像${id}`;
      this.iconBmp.key = `head_${id}_png`;
      return;
    }
    // A frame that is not held shows its name alone. A held one adds its time: 0 or less means
    // permanent, anything above is turned into days.
    const time = !held ? '' : held.expried <= 0 ? '(永久)' : `(${CONFIG.getDayByExpried(held.expried)}天)`;
    this.nameLab.text = id ? `${Language.getText(T_Item_Table.getVoByKey(id)?.name ?? 0)}${time}` : '默认';
    // The texture may come after the item has been given another id; then it is dropped, or it
    // would cover the newer picture.
    ResUtils.loadResSingle(IconUtil.getKuangById(id), (texture) => {
      if (texture && this.id === id) this.iconBmp.texture = texture;
    });
  }
  select(on: boolean): void {
    this.selBmp.visible = on;
  }
  override destroy(): void {
    this.wrap.destroy();
    this.removeFromParent();
  }
}

const ChangeHeadSkin = panel('更换头像', 800, 570, {
  tabs: own(() => new HButtonBar(), { x: 65, y: 75 }),
  paper: sheet({ left: 40, right: 40, top: 140, height: 310 }).with({ listGroup: group({ x: 17, y: 10 }) }),
  cencelBtn: button('取消', { color: 'blue', width: 200, height: 72, centerX: -120, bottom: 32 }),
  sureBtn: button('确定', { width: 200, height: 72, centerX: 120, bottom: 32 }),
  closeBtn: cross,
});
class ChangeHeadUI extends skinned(ChangeHeadSkin, UIBase) {}

/** Chooses a head, or a frame around it. */
export class ChangeHeadView extends PanelView<ChangeHeadUI> {
  private readonly player = Director.getModelByKey(UserModel);
  /**
   * The pool grows to the longest list shown so far. Items beyond the present list stay in it, off
   * the stage, for later use.
   */
  private readonly items: HeadItem[] = [];
  private tab = 0;
  private current?: number;

  initView(): void {
    const ui = this.open(new ChangeHeadUI());
    ui.tabs.setDefColor(0xcdebff, 0x6a2c00);
    ui.tabs.setData(['选择头像', '选择头像框'], this.showTab, 0, 5);
    ui.bindUIClick(ui.cencelBtn, () => this.closeView());
    ui.bindUIClick(ui.sureBtn, this.confirm, this);
    this.showTab(0);
  }

  /**
   * Switching tabs starts again from the value in use, so a choice not yet confirmed on the other
   * tab is lost.
   */
  private readonly showTab = (tab: number): void => {
    this.tab = tab;
    const isFrame = tab === FRAME;
    this.current = isFrame ? this.player.getCurKuangId() : Number(this.player.getHeadUrl());
    this.ui.listGroup.removeChildren();
    for (const [i, id] of (isFrame ? LoaderUtil.headKuangs : HEADS).entries()) {
      const item = (this.items[i] ??= new HeadItem());
      item.setData(id, isFrame, this.choose);
      item.select(id === this.current);
      // Three to a row: item 4 lands at x 235, y 150. With items of 215 by 140 that leaves gaps of
      // 20 and 10.
      item.position.set((i % 3) * 235, 150 * Math.floor(i / 3));
      this.ui.listGroup.addChild(item);
    }
  };
  /**
   * An item not owned brings a tip and leaves the earlier choice standing.
   */
  private readonly choose = (chosen: HeadItem): void => {
    if (!chosen.owned) {
      popTips('暂未获得该道具~');
      return;
    }
    this.current = chosen.id;
    for (const item of this.items) item.select(item === chosen);
  };

  private confirm(): void {
    const id = this.current;
    const isFrame = this.tab === FRAME;
    const before = isFrame ? this.player.getCurKuangId() : Number(this.player.getHeadUrl());
    // Choosing what is already in use sends nothing and just closes.
    if (id === undefined || id === before) {
      this.closeView();
      return;
    }
    if (isFrame) {
      this.player.setCurKuangId(id);
      const request = new AppMsg.ChangeGunReq({ type: ChangeGunState.CHANGE_KUANG, changeValue: id });
      NetManager.send(request, MsgActionDefine.ChangeGunReq);
    } else {
      this.player.setHeadUrl(`${id}`);
      NetManager.send(new AppMsg.ChangeUserHeadReq({ url: `${id}` }), MsgActionDefine.ChangeUserHeadReq);
    }
    // Sent after the model has changed, so listeners that read the player find the new picture.
    // The type is 1 for a head and 2 for a frame, one more than the tab.
    _Notification_.send(NotifyEnum.UPDATE_HEAD, { type: isFrame ? 2 : 1, id });
    _Notification_.send(NotifyEnum.FRESH_USERINFO);
    this.leave();
  }

  override destroy(): void {
    // Goes through the pool instead of the list group, because items of a longer tab may hang
    // nowhere at the moment.
    for (const item of this.items) item.destroy();
    super.destroy();
  }
}
export class ChangeHeadMediator extends PanelMediator<ChangeHeadView> {
  constructor(view: ChangeHeadView) {
    super(view, 'ChangeHeadMediator');
  }
}
