/*
 * Breaks the coin bonus down by source and leads to where each one is raised. `openAddView` keeps
 * one window, refreshes it and puts it on the top layer; `freshUI` writes the total and hands the
 * table of sources to the rows, whose cards look up their own share. A card's button opens the
 * place that belongs to its source and then sends CLOSE_ADD_VIEW, which the window hears only
 * while it is on the stage.
 */
import { CoinChangeType } from '../../config/enums/items';
import { group, row, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { ALL, bar, button, cross, gold, panel, words } from '../kit';
import { AddModel } from '../model/AddModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { totalBonus } from '../session/bonus';
import { UIBase } from '../UIBase';
import { Rows } from './Rows';
import { DARKENS } from './UIWrap';

/** The equipment window goes to its tab when it is open, and opens there otherwise. */
const equip = (tab: number, jump: NotifyEnum) => (): void => {
  // Read at the tap and not when the table is built, since the window may have opened or closed in
  // between.
  if (!CONFIG.isOpenEquip) {
    CONFIG.openEquip(tab);
    return;
  }
  _Notification_.send(NotifyEnum.CLOSE_ESSENCE_VIEW);
  _Notification_.send(jump);
};

interface Source {
  title: string;
  /** Where the server counts it; the gun's rate is known here. */
  from?: Extract<keyof AddModel, `ITEM_TYPE_${string}`>;
  go(): void;
}
/**
 * The cards follow this order, row by row. The tab and the notification of an `equip` entry have
 * to lead to the same place, because a tap uses one or the other.
 */
const SOURCES: readonly Source[] = [
  { title: '炮台加成', from: 'ITEM_TYPE_GUN', go: equip(0, NotifyEnum.OPEN_EQUIP_GUN) },
  { title: '翅膀加成', from: 'ITEM_TYPE_WING', go: equip(1, NotifyEnum.OPEN_EQUIP_WING) },
  { title: '神器加成', from: 'ITEM_TYPE_SQ', go: () => CONFIG.openSuperWeapon() },
  { title: '神兵加成', from: 'ITEM_TYPE_GODWEAPON', go: equip(3, NotifyEnum.OPEN_EQUIP_SHEN) },
  { title: 'vip加成', from: 'ITEM_TYPE_VIP_YL', go: () => CONFIG.openVIPView() },
  { title: '宝器加成', from: 'ITEM_TYPE_BAO', go: () => CONFIG.openSuperWeapon(1, 0) },
  { title: '炮倍加成', go: equip(2, NotifyEnum.OPEN_EQUIP_UPGUN) },
  { title: '秘书加成', from: 'ITEM_TYPE_MISHU', go: () => CONFIG.openMiShu() },
  { title: '收集加成', from: 'ITEM_TYPE_SHOUJI', go: () => CONFIG.openShouji() },
];
const bonusOf = ({ from }: Source): number => {
  const model = Director.getModelByKey(AddModel);
  return from ? model.getSubAdd(model[from]) : CONFIG.getGunAddValue();
};

const CARD = { width: 300, height: 124 };
/**
 * Three cards and two gaps are 928 wide, which leaves 41 on both sides of the 1010 wide panel. The
 * nine sources fill three rows, 400 high with their gaps.
 */
const [COLUMNS, GAP] = [3, 14];
const AddItemSkin = group(CARD, bar(ALL)).with({
  titleLab: words('', { x: 20, y: 26, size: 24 }),
  addLab: gold('', { x: 20, y: 64, size: 32 }),
  gotoBtn: button('前往', { color: 'green', right: 12, centerY: 0, width: 128, height: 76, size: 27 }),
});
/** One source of the bonus, with the way to raise it. */
class AddItemView extends skinned(AddItemSkin, UIBase) {
  /**
   * Set by `setData` and read by `go`, so a card has to be filled before it can be tapped.
   */
  private source!: Source;

  constructor() {
    super();
    this.bindUIClick(this.gotoBtn, this.go, this, ...DARKENS);
  }
  setData(source: Source): void {
    this.source = source;
    this.titleLab.text = source.title;
    this.addLab.text = `${bonusOf(source)}%`;
  }
  private go(): void {
    this.source.go();
    _Notification_.send(NotifyEnum.CLOSE_ADD_VIEW);
  }
}

const AddSkin = panel('特权加成', 1010, 560, {
  total: row({ centerX: 0, y: 58, height: 48, gap: 16, across: 'middle' }).with({
    descLab: words('金币特权加成', { size: 30, bold: true }),
    addLab: gold('', { size: 40 }),
  }),
  listGroup: group({ x: 41, y: 118 }),
  closeBtn: cross,
});

/** Where the bonus on bought coins comes from. */
export class AddView extends skinned(AddSkin, UIBase) {
  /**
   * Counted from 0, index 4 falls in column 1 of row 1 and so stands at x = 314, y = 138.
   */
  private readonly rows = new Rows(
    this.listGroup,
    (i) => ({ x: (CARD.width + GAP) * (i % COLUMNS), y: (CARD.height + GAP) * Math.floor(i / COLUMNS) }),
    () => new AddItemView(),
  );

  constructor() {
    super();
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, this.closeView);
    this.bg.eventMode = 'static';
    this.bg.on('pointertap', this.closeView, this);
    // Subscribing goes with the stage because the window is kept and shown again: each showing is
    // matched by an unsubscribe. `leaveAll` is an arrow function in a field, so both calls name
    // the same function.
    this.on('onStage', () => _Notification_.subscrib(NotifyEnum.CLOSE_ADD_VIEW, this.leaveAll));
    this.on('offStage', () => _Notification_.unsubscrib(NotifyEnum.CLOSE_ADD_VIEW, this.leaveAll));
  }

  freshUI(): void {
    this.addLab.text = `${totalBonus()}%`;
    this.rows.show(SOURCES);
  }
  closeView(): void {
    // This only takes the window off the stage; `view` still holds it for the next opening.
    this.removeFromParent();
  }
  /** The player goes elsewhere: a gift pack that lies below closes as well. */
  private readonly leaveAll = (): void => {
    this.closeView();
    _Notification_.send(NotifyEnum.CLOSE_VIEW);
  };
}

let view: AddView | undefined;
/** Tells where the bonus on bought coins comes from; there is one list for all badges. */
export const openAddView = (_kind: CoinChangeType = CoinChangeType.COIN): void => {
  view ??= new AddView();
  view.freshUI();
  Director.getTopLayer().addChild(view);
};
