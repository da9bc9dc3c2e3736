import type { Picture } from '../../engine/display';
import { type Part, picture, row } from '../../engine/skin';
import type { Label } from '../../engine/text';

/** What stands on the key of a pack: a ticket and how many it costs, or words. */
export const priceTag = (priceLab: Part<Label>, ticket = 40) =>
  row({ centerX: 0, centerY: -3, height: ticket, gap: 4, across: 'middle' }).with({
    ticketBmp: picture('cui_pt_png', { width: ticket, height: ticket }),
    priceLab,
  });
interface PriceTag {
  readonly ticketBmp: Picture;
  readonly priceLab: Label;
}
export const inTickets = ({ ticketBmp, priceLab }: PriceTag, price: number | string): void => {
  ticketBmp.visible = true;
  priceLab.text = price;
};
export const inWords = ({ ticketBmp, priceLab }: PriceTag, words: string): void => {
  ticketBmp.visible = false;
  priceLab.text = words;
};
