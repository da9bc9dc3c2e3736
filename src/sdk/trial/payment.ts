import { App } from '../../core/App';
import { HttpAPI } from '../../core/net/HttpAPI';
import { getUserId } from '../../core/session/GlobalManager';
import { readJson } from '../../core/util/json';
import { tell } from './board';

/** As the game server writes the numbers of its orders. */
const NUMBER = /\d+-[\da-f]{16}/;

/** What a platform knows of a purchase that it wasn't given a number for. */
interface Bought {
  shopid?: number;
  buyDqNum?: number;
  yhItem?: number;
  /** The price in a runtime's own money, ten for a yuan. */
  buyQuantity?: number;
}
interface Ends {
  paid(): void;
  cancelled(): void;
  failed(): void;
}

/** Lets somebody pay an order, or not. A platform's own server tells the game server first. */
export const offerPayment = (call: string, order: object | string, { paid, cancelled, failed }: Ends): void => {
  const text = typeof order === 'string' ? order : JSON.stringify(order);
  const pay = (): void => {
    const [number] = NUMBER.exec(text) ?? [];
    const { shopid: shopId, buyQuantity = 0, buyDqNum = buyQuantity / 10, yhItem } = readJson<Bought>(text) ?? {};
    const bought = { player: getUserId(), shopId, buyDqNum, yhItem, payment: Date.now() };
    const report = number ? { order: number } : bought;
    const answered = (answer: string): void => {
      if (readJson<{ isPaid: boolean }>(answer)?.isPaid) paid();
      else failed();
    };
    HttpAPI.HttpPOST(`${App.HTTP_ROOT}paid`, JSON.stringify(report), null, answered, failed);
  };
  tell(call, text, { 付款: pay, 取消: cancelled, 失败: failed });
};
