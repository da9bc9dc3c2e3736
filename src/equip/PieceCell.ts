/*
 * Draws one piece of a collection as a tile that can be tapped. `setData` reads the bag and the
 * collection's worn and chosen ids at that moment, so a tile has to be given its piece again when
 * any of these change. A tap hands the id of the piece to the callback and changes nothing in the
 * tile itself.
 */
import { CONFIG } from '../core/CONFIG';
import { ALL, carved } from '../core/kit';
import { fitIcon } from '../core/ui/fitIcon';
import { group, picture, skinned } from '../engine/skin';
import { canRise, type Kind, type Piece } from './pieces';

export const CELL = { width: 115, height: 115 };
/** Spirits and secretaries look out of a higher frame. */
export const PORTRAIT = { width: 115, height: 141 };
/** So far their heads look out over it. */
const HEAD = 17;
const RING = 7;
export const WORN = 0xb6ff8a;
const [HELD, MISSING] = [0xffffff, 0xc8d4e6];

const EquipBtnSkin = group(CELL).with({
  bg: picture('cui_itemBg1_png', ALL),
  portrait: picture('', ALL),
  awardBmp: picture('', { x: 57, y: 56, middle: true }),
  lockBmp: picture('cui_glass_png', { borders: 15, ...ALL, alpha: 0.55 }),
  sbg: picture('cui_pick_png', { borders: 40, left: -RING, right: -RING, top: -RING, bottom: -RING }),
  limitBmp: picture('flygun_limit_png', { x: 2, y: 2 }),
  descLab: carved('', 21, { centerX: 0, bottom: 6 }),
  hcBmp: picture('', { right: -2, top: -4 }),
});
/** What a list knows of its pieces. */
interface Collection {
  readonly kind: Kind;
  readonly wornId: number;
  readonly curId: number;
}

/** A piece in the list. */
export class EquipBtn extends skinned(EquipBtnSkin) {
  private piece?: Piece;

  constructor(
    private readonly collection: Collection,
    choose: (id: number) => void,
  ) {
    super();
    this.eventMode = 'static';
    // The piece is read at the tap, so a tile that was given another one answers for the latest,
    // and an empty one stays silent.
    this.on('pointertap', () => this.piece && choose(this.piece.id));
  }
  setData(piece: Piece): void {
    const { id, quality, portrait } = piece;
    const held = CONFIG.getPropItem(id);
    this.piece = piece;
    // With a portrait the tile grows from 115 to 141.
    this.height = portrait ? PORTRAIT.height : CELL.height;
    this.lockBmp.top = portrait ? HEAD : 0;
    // The ring starts 7 above the glass: at 10 under a portrait's head, at -7 on a plain tile.
    this.sbg.top = this.lockBmp.top - RING;
    // Quality 2 takes `cui_itemBg3_png`; from 5 upwards it stays at 6.
    this.bg.key = portrait ? portrait.ground : `cui_itemBg${Math.min(6, quality + 1)}_png`;
    this.portrait.key = portrait?.role ?? '';
    this.lockBmp.visible = !held;
    this.limitBmp.visible = !!held?.expried;
    this.hcBmp.visible = canRise(piece);
    // A piece held only for a time gets the same sign as one that is missing.
    this.hcBmp.key = held && !held.expried ? 'flygun_f8_png' : 'flygun_f7_png';
    this.write(this.collection.wornId === id, !!held);
    this.sbg.visible = this.collection.curId === id;
    if (!portrait) fitIcon(this.awardBmp, id, 92);
  }
  /** Spirits and artifacts tell whether they are there as well. */
  private write(isWorn: boolean, isHeld: boolean): void {
    const { descLab, collection } = this;
    const { hasPortraits, rising } = collection.kind;
    // Being worn goes before everything else; kinds with neither portraits nor `rising` otherwise
    // stay without words.
    descLab.text = isWorn ? '使用中' : !hasPortraits && !rising ? '' : isHeld ? '已拥有' : '未拥有';
    descLab.color = isWorn ? WORN : isHeld ? HELD : MISSING;
  }
}
