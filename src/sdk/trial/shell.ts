/*
 * Plays the app around the page. The game registers listeners by name and sends its own messages
 * through `call`; answers go back through `say` as JSON text. Payments and logins have paths of
 * their own, and the remaining messages are shown on the board, two of them with an answer as
 * well.
 */
import { CenterEvent as Name } from '../../core/CenterEvent';
import type { Shell } from '../../engine/shell';
import { param, user } from './address';
import { tell } from './board';
import { offerPayment } from './payment';

const [PAID, CANCELLED, FAILED] = [0, 1, 2];
const DEVICE = 1;

/** Stands in for the app around the page, whichever its channel: each finds the fields that it reads. */
export class TrialShell implements Shell {
  private readonly listeners = new Map<string, (text: string) => void>();
  private isKnown = false;

  listen(name: string, listener: (text: string) => void): void {
    // One listener per name: a second one replaces the first. `say` drops an answer that nobody
    // listens for.
    this.listeners.set(name, listener);
  }
  say(name: string, answer: object): void {
    this.listeners.get(name)?.(JSON.stringify(answer));
  }
  call(name: string, text: string): void {
    if (name === Name.SNATIVE_PAY_QD) this.pay(text);
    else if (name === Name.SNATIVE_LOGIN_QD && text === 'login') this.logIn();
    else {
      tell(name, text);
      if (name === Name.SNATIVE_CANNEL_DATA) this.tellChannel();
      if (name === Name.SNATIVE_DATA_QD) this.tellDevice();
    }
  }

  private logIn(): void {
    const [name, token] = [user(), `token-of-${user()}`];
    tell(Name.SNATIVE_LOGIN_QD, name, { 退出登录: () => this.say(Name.NATIVE_LOGIN_QD, { key: 'logout' }) });
    // The same name under four spellings, since each channel reads its own field.
    const names = { userid: name, userID: name, playName: name, rName: name };
    this.say(Name.NATIVE_LOGIN_QD, { key: 'login', ...names, token, level: 1, signTS: '1700000000' });
  }
  private tellChannel(): void {
    const sub = param('sub', '');
    // `?sub=7` sends the text 7 in both fields; without it they differ, 2 and 15.
    this.say(Name.NATIVE_CANNEL_ID, { channelID: sub || 2, cannelID: sub || 15 });
    this.say(Name.NATIVE_CANNEL_ZFTYPE, { zf_type: param('zf', '0') });
    this.say(Name.NATIVE_FLAG, { flag1: 'one', flag2: 'two' });
  }
  /** Once it hears of a player. */
  private tellDevice(): void {
    // Answered the first time only; later reports are just shown.
    if (!this.isKnown) this.say(Name.NATIVE_DATA_QD, { code: DEVICE, modes: 'trial::shell' });
    this.isKnown = true;
  }
  private pay(text: string): void {
    const { shopid = 0 } = JSON.parse(text) as { shopid?: number };
    // Builds the callback for one outcome: shop id 12 when paid sends code 0, `shopId` 12 and
    // `productId` as the text 12.
    const end = (code: number) => (): void =>
      this.say(Name.NATIVE_PAY_QD, {
        code,
        shopId: shopid,
        productId: `${shopid}`,
        purchaseToken: 'trial',
        accountFlag: 0,
      });
    offerPayment(Name.SNATIVE_PAY_QD, text, { paid: end(PAID), cancelled: end(CANCELLED), failed: end(FAILED) });
  }
}
