/*
 * Offers the tiers of one discounted pack, with prices and goods that depend on the kind of room.
 * The rows of the table are the tiers, and their order is the index that `show` receives. `bought`
 * gives the window the prices and what is sold out, and `fill` calls it for the first state.
 * `show` then fills the shared board with one tier and, for one kind of figure, adds lights that
 * stay on the board from tier to tier.
 */
import { type T_Jjshop, T_Jjshop_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import type { FigureLook } from '../parts/Figure';
import { lit } from '../parts/lights';
import { TILE } from './OfferBoard';
import { OfferWindow } from './OfferWindow';
import type { PackLook, PackUI } from './PackWindow';
import { inWords } from './priceTag';

/** The discount calls. */
const BREATHES = 1.08;
/** Lights are drawn for a cell and a key of this size. */
const [CELL, KEY] = [96, 244];

/** Light runs round all that this one offers. */
const SHINING = 'jqlb';

/** Bought for either currency, a tier is gone for both. */
const boughtOf = ({ shopidc, shopidp }: T_Jjshop): number =>
  Math.max(um().getXgLbBoughtCount(shopidc), um().getXgLbBoughtCount(shopidp));

/**
 * The second entry of the price is the amount; an unknown pack costs 0.
 */
const priceOf = (shopId: number): string => `${packOf(shopId)?.price[1] ?? 0}点券`;

/** One discounted pack in five sizes, for what the room is played with. */
export class TierPackView extends OfferWindow {
  private readonly tiers = T_Jjshop_Table.getAllVo();
  /**
   * Tiles that have their light already. `show` runs again for other tiers, and without this set
   * the lights would pile up on a tile that is kept.
   */
  private readonly shining = new Set<Container>();
  private keyLight?: Clip;
  private readonly isPet = CONFIG.isEnergy(um().getRoomType());

  constructor(
    look: PackLook,
    private readonly figure: FigureLook,
  ) {
    super(look);
  }
  protected fill(ui: PackUI): void {
    const { jqlbST, jqlbET } = Director.getModelByKey(HDModel);
    ui.timeLab.text = TimeUtil.period(jqlbST, jqlbET);
    this.bought();
    TweenTools.scale(this.board.markGroup, BREATHES, 800);
  }
  protected show(at: number): void {
    const tier = this.tiers[at];
    const { shopidc, shopidp, times, zk } = tier;
    // Capped, so that the label stays within its limit: counts of 1 and 3 with a limit of 2 read
    // 2/2.
    const bought = Math.min(boughtOf(tier), times);
    const shopId = this.isPet ? shopidp : shopidc;
    this.board.show({
      shopId,
      mark: zk,
      limit: `限购${bought}/${times}`,
      isSold: bought >= times,
      figure: this.figure,
    });
    inWords(this.board, priceOf(shopId));
    if (this.figure.art === SHINING) this.shine(bought < times);
  }
  /**
   * Makes the key's light once and from then on shows or hides it. It is scaled to the button: one
   * 122 wide gets a light of half size.
   */
  private shine(isLeft: boolean): void {
    const { awardRow, priceBtn } = this.board;
    const { width, height } = priceBtn;
    this.keyLight ??= priceBtn.addChild(
      lit('jqlbEff_guang', { x: width / 2, y: height / 2 - 2, scale: width / KEY }, true),
    );
    this.keyLight.visible = isLeft;
    for (const tile of awardRow.children) {
      if (this.shining.has(tile)) continue;
      this.shining.add(tile);
      // Index 1 lays the light over the tile's first child and under the others.
      tile.addChildAt(lit('jqlbEff_liu', { x: TILE / 2, y: TILE / 2, scale: TILE / CELL }, true), 1);
    }
  }
  protected override bought(): void {
    this.offer(
      this.tiers.map(({ shopidc }) => priceOf(shopidc)),
      this.tiers.map((tier) => boughtOf(tier) >= tier.times),
    );
  }
  override destroy(): void {
    // The breathing was started in `fill` and has to stop before its group is destroyed.
    TweenTools.clearTween(this.board.markGroup);
    super.destroy();
  }
}
