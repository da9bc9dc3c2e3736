/*
 * A window for turning shards into maps. The price comes from CONFIG and is written into the texts
 * once, when the window is built, while the counts are read again at each opening. The button
 * compares the shards held at that moment with the price and only then sends the request.
 */
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { fitIcon } from '../../core/ui/fitIcon';
import { PopUp } from '../../core/ui/PopUp';
import { popTips } from '../../core/ui/tips';
import { picture, skinned } from '../../engine/skin';
import { MsgActionDefine as Id } from '../../proto';

export const MAP = 60010;
export const SHARD = 60016;
const CELL = 130;

const { words, cell, button } = wearing('center');
/**
 * The cells start at 110 and 380 and are 130 wide. In a panel of 620 that leaves 110 free on
 * either side, as 620 - 380 - 130 is 110.
 */
const side = (x: number) => cell({ x, y: 90, width: CELL, height: CELL });
const ExchangeSkin = panel(
  '碎片兑换',
  620,
  400,
  {
    shardGroup: side(110).with({
      shardBmp: picture('', { x: CELL / 2, y: CELL / 2 - 6, middle: true }),
      prop1NumLab: gold('', { centerX: 0, y: CELL + 6, size: 26 }),
    }),
    tipsLab: gold('', { centerX: 0, y: 132, size: 34 }),
    mapGroup: side(380).with({
      mapBmp: picture('', { x: CELL / 2, y: CELL / 2 - 6, middle: true }),
      prop2NumLab: gold('', { centerX: 0, y: CELL + 6, size: 26 }),
    }),
    tipsFontLab: words('', { centerX: 0, y: 262, size: 22 }),
    getBtn: button('兑 换', { x: 310, y: 336, width: 210, height: 70 }),
    closeBtn: cross,
  },
  'center',
);

/** Shards of treasure maps become maps. */
export class ACTreasureEcView extends skinned(ExchangeSkin, PopUp) {
  constructor() {
    super();
    fitIcon(this.shardBmp, SHARD, 90);
    fitIcon(this.mapBmp, MAP, 90);
    const price = CONFIG.boss4ECCount;
    this.tipsLab.text = `x${price} ➜`;
    this.tipsFontLab.text = `${price}碎片 可兑换 1宝盒`;
    const exchange = (): void => {
      // Counts at the tap and not from the label, which may be older. Holding exactly the price is
      // enough.
      if (CONFIG.getPropNum(SHARD) < price) popTips('碎片数量不足~');
      else NetManager.send({ itemId: SHARD }, Id.PixCombineReq);
    };
    this.bindUIClick(this.getBtn, exchange, this, false, 1, [210, 70]);
  }
  override open(): void {
    const held = CONFIG.getPropNum(SHARD);
    this.prop1NumLab.text = `${held}`;
    // Whole maps only: at a price of 10, 25 shards give 2 and the other 5 are not counted.
    this.prop2NumLab.text = `${Math.floor(held / CONFIG.boss4ECCount)}`;
    super.open();
  }
}
