import { Group, Picture } from '../../engine/display';
import { HDModel } from '../model/HDModel';
import { Director } from '../screens/Director';
import { checkUserGunId } from '../session/guns';
import { ActivityBtnBase } from './ActivityBtnBase';
import type { EntryName } from './entries';

/** What a drawer offers; the coin kinds serve the hall too. */
export enum DrawerType {
  TeHuiCoin = 1,
  TeHuiPet = 2,
  TreasureCoin = 3,
  TreasurePet = 4,
  GBTehuiCoin = 5,
  GBTehuiPet = 6,
  Call = 7,
}

/** A button of a drawer: its style, and what must hold when the drawer is built. */
type Place = readonly [entry: EntryName, style: number, when?: () => unknown];
const events = (): HDModel => Director.getModelByKey(HDModel);
const from = (gun: number, on: (events: HDModel) => number) => () => checkUserGunId(gun) && on(events());
/** These come to the activity center in turns: without its panel a button would lead to another one. */
const inCenter = (panel: number) => () => events().hasPanel(panel);

const offers = (style: number): Place[] => [
  ['LsxlButton', style, from(8, (on) => on.getLSXLSkin())],
  ['JqlbButton', style, from(15, (on) => on.getJQLBSkin())],
];
const weapons = (style: number): Place[] => [
  ['NswzButton', style, from(15, (on) => on.getNSWZSkin())],
  ['GBGift1Button', style, from(15, (on) => on.getGBGiftSkin())],
  ['GBGiftButton', style],
];
const CONTENTS: Readonly<Record<DrawerType, readonly Place[]>> = {
  [DrawerType.TeHuiCoin]: [...offers(1), ['GiftCenterButton', 1], ['UpGunTYButton', 1]],
  [DrawerType.TeHuiPet]: [...offers(0), ['ZSGiftButton', 1], ['ACZztButton', 1]],
  [DrawerType.TreasureCoin]: [
    ['QlzlButton', 1, inCenter(13)],
    ['ACLotteryButton', 1, inCenter(1)],
    ['YiJiButton', 1, from(8, (on) => on.getYJSkin())],
  ],
  [DrawerType.TreasurePet]: [['ACLotteryButton', 1]],
  [DrawerType.GBTehuiCoin]: weapons(1),
  [DrawerType.GBTehuiPet]: weapons(0),
  [DrawerType.Call]: [
    ['BigHaoJiaoButton', 1],
    ['NengHeChooseButton', 1],
  ],
};

const STEP = 112;
const LINE = 80;
const ONE_LINE = 4;
/** The frame stands out so far: the names at its foot lie within it. */
const [BESIDE, ABOVE, BELOW] = [6, 6, 18];
const TIP = 5;

/** A strip of entry buttons that folds out beside the button which opens it. Its buttons are chosen once, when it is built. */
export class ButtonDrawer extends Group {
  private readonly btns: ActivityBtnBase[];

  constructor(type: DrawerType, perLine = 4, isLeft = false, hallStyle = false) {
    super();
    this.btns = CONTENTS[type]
      .filter(([, , when]) => !when || when())
      .map(([name, style]) => new ActivityBtnBase(name, style));
    const count = this.btns.length;
    const width = STEP * Math.min(perLine, count);
    const ground = hallStyle
      ? new Picture('nhall_morebg1_png', { left: 20, top: 30, right: 20, bottom: 30 })
      : new Picture('room_drawBarBg_png', 40);
    ground.position.set(-BESIDE, -ABOVE);
    ground.width = width + 2 * BESIDE;
    ground.height = (count > ONE_LINE ? LINE * Math.ceil(count / perLine) : LINE) + ABOVE + BELOW;
    this.addChild(ground);
    for (const [i, btn] of this.btns.entries()) {
      const line = i < perLine ? 0 : 1;
      btn.x = STEP * (i - line * perLine + 0.5);
      btn.y = 5 + btn.height / 2 + line * (btn.height + 10);
      this.addChild(btn);
    }
    this.pivot.x = isLeft ? 0 : width;
    if (!hallStyle) this.addArrow(isLeft, width);
  }
  private addArrow(isLeft: boolean, width: number): void {
    const arrow = this.addChild(new Picture('room_drawArrow_png'));
    arrow.middle = true;
    // It grows out of the frame.
    arrow.position.set(isLeft ? -BESIDE - TIP : width + BESIDE + TIP, LINE / 2);
    if (isLeft) arrow.scale.x = -1;
  }

  override destroy(): void {
    if (this.destroyed) return;
    for (const btn of this.btns) btn.destory();
    this.removeFromParent();
    super.destroy({ children: true });
  }
  destory(): void {
    this.destroy();
  }
}
