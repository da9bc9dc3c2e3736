/*
 * Shows in a row what the player holds of the four items that pay for a match. The purses are
 * built once, and fresh writes their amounts whenever UPDATE_ALLHB is sent while the row is on the
 * stage.
 */
import { PropEnum } from '../../../config/enums/items';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold } from '../../../core/kit';
import { EventCenter } from '../../../core/notify';
import { um } from '../../../core/session/player';
import { fitIcon } from '../../../core/ui/fitIcon';
import { Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';

const { GOLD, GEM, FISH_TICKIT, FORGE_STONE } = PropEnum;
/**
 * The purses, their places and the amounts in fresh go by this order; index 0 is the wide one.
 */
const HELD = [GOLD, GEM, FISH_TICKIT, FORGE_STONE];
/** Coins take more letters than the others. */
const [COINS, OTHER, GAP] = [176, 144, 8];
const purseSkin = (width: number) =>
  group({ width, height: 40 }, picture('cui_well_png', { borders: 16, ...ALL })).with({
    icon: picture('', { x: 24, centerY: 0, middle: true }),
    countLab: gold('', { x: 46, centerY: 0, size: 22 }),
  });
class Purse extends skinned(purseSkin(OTHER)) {}

/** What a match can be entered with: coins, gems, tickets and stones. */
export class Purses extends Group {
  private readonly purses = HELD.map((itemId, i) => {
    const purse = this.addChild(new Purse(purseSkin(i ? OTHER : COINS)));
    // The first stands at 0, the others at 184, 336 and 488: 176 + 8, then steps of 144 + 8.
    purse.x = i && COINS + GAP + (OTHER + GAP) * (i - 1);
    fitIcon(purse.icon, itemId, 34);
    return purse;
  });

  constructor() {
    super();
    this.on('onStage', () => EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, this.fresh, this));
    // Without this the event centre would go on calling a row that has left the stage.
    this.on('offStage', () => EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, this.fresh, this));
  }
  fresh(): void {
    const player = um();
    const held = [player.getCoins(), player.getMoney(), player.getFishTicket(), CONFIG.getPropNum(FORGE_STONE)];
    for (const [i, { countLab }] of this.purses.entries()) countLab.text = CONFIG.reconvertItemHB(HELD[i], held[i]);
  }
}
