/*
 * Shows a catch in a special room as an animated plate at the winner's seat, with the gold and, in
 * one look, the fish's card hung into it. play fills the label and card, then runs a script that
 * waits for the art and lasts as long as the animation. When that ends, over is told but nothing
 * is cleared here: the plate's props stay until stop or destroy is called.
 */
import { T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { fitNumber } from '../../../core/ui/fitText';
import { StringUtils } from '../../../core/util/StringUtils';
import { Picture } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { goldOf } from '../flights/coins';
import { Props } from '../Props';
import { placeOf, type ShowRoom } from '../ShowRoom';

export const PLATES = 'cp';
interface Look {
  animation: string;
  amount: string;
  /** Where the fish's card hangs. */
  card?: string;
  size: number;
  further: number;
}
/**
 * Kind 3 plays idle_01 at 0.7 of its size, with the amount in y_011 and the card in y_01. A kind
 * that isn't listed gets the look of 1.
 */
const LOOKS: Readonly<Record<number, Look>> = {
  1: { animation: 'idle_02', amount: 'y_02', size: 1, further: 0 },
  2: { animation: 'idle_04', amount: 'y_04', size: 1, further: 0 },
  3: { animation: 'idle_01', amount: 'y_011', card: 'y_01', size: 0.7, further: 20 },
};
const PLATE_WIDTH = 430;
/** Writes what was won as large as the plate allows. */
export const writeGold = (amount: BitmapLabel, items: readonly Reward[]): void => {
  fitNumber(amount, StringUtils.toEnInLocaleString(CONFIG.expandCurrency(goldOf(items))), PLATE_WIDTH);
};

/** The plate of a catch in a special room. */
export class SpecialEffect {
  private readonly props = new Props();
  private readonly amount = Object.assign(new BitmapLabel('font4_fnt'), { middle: true });
  private readonly card = Object.assign(new Picture(), { middle: true });
  private giveUp?: () => void;

  constructor(private readonly over: (plate: SpecialEffect) => void) {}

  play(kind: number, items: readonly Reward[], roomer: Roomer, room: ShowRoom, fishId: string): void {
    writeGold(this.amount, items);
    this.card.key = `c_${T_Fish_Table.getVoByKey(fishId)?.resRunUrl}_png`;
    this.giveUp = run(this.script(LOOKS[kind] ?? LOOKS[1], roomer, room), () => this.over(this));
  }
  stop(): void {
    this.giveUp?.();
    this.props.clear();
  }
  destroy(): void {
    // The script is given up first, so it can't go on to use the label and card destroyed below.
    // The card is destroyed by itself because looks 1 and 2 never hang it into the plate.
    this.stop();
    this.amount.destroy();
    this.card.destroy();
  }

  private *script({ animation, amount, card, size, further }: Look, roomer: Roomer, room: ShowRoom): Script {
    yield loadedArt(PLATES);
    const { x, y } = placeOf(room, roomer);
    // The smaller look stands 20 further out: 240 and 220 instead of 220 and 200.
    const db = this.props.armature(PLATES, { x, y: y(220 + further, 200 + further) }, size);
    db.put(amount, this.amount);
    if (card) db.put(card, this.card);
    room.getTipsLayer().addChild(db);
    SoundMgr.playSound('CoinLightMove');
    yield new Act(db, animation).end;
  }
}
