import { ageOf } from '../../config/identity';
import { TimeUtil } from './TimeUtil';

const FORMS: Readonly<Record<string, RegExp>> = {
  code: /^\d{4}$/,
  card: /^(\d{15}|\d{17}[\dXx])$/,
  pwd: /^(?!\d+$)(?![A-Za-z]+$)[A-Za-z\d]{8,16}$/,
  pwd1: /^[A-Za-z]\w{5,17}$/,
  pwd2: /^[A-Za-z\d]{7,17}$/,
  name: /^[\u4e00-\u9fa5A-Za-z\d*-]{2,16}$/,
  talk: /^(?!\d+$)(?![A-Za-z]+$)[A-Za-z\d]{10,50}$/,
  tel: /^0\d{2,3}-\d{7,8}(-\d{1,4})?$/,
  cardName: /^[\u4e00-\u9fa5]{1,6}$/,
  postal: /[1-9]\d{5}(?!\d)/,
  txq: /^[1-9]\d{4,9}$/,
  email: /^[\w-]+(\.[\w-]+)*@[\w-]+(\.[\w-]+)+$/,
  money: /^\d*(\.\d{0,2})?$/,
  date: /^\d{4}-\d{2}-\d{2}( \d{2}(:\d{2}){1,2})?$/,
  number: /^\d$/,
  number1: /^\d{0,9}$/,
  english: /^[A-Za-z]+$/,
  chinese: /^[\u4e00-\u9fa5]+$/,
  lower: /^[a-z]+$/,
  upper: /^[A-Z]+$/,
};

/** Checks what players type into forms. */
export class VerifyUtils {
  /** Whether a text has the form of a kind; kinds without a form take anything. */
  static checkStr(text: string, kind: string): boolean {
    return !Object.hasOwn(FORMS, kind) || FORMS[kind].test(text);
  }
  /** Chinese characters count twice. */
  static getStrLength(text: string): number {
    return text.length + (text.match(/[\u4e00-\u9fa5]/g)?.length ?? 0);
  }
  /** Whole years of the holder of a resident identity number, on the server's day; NaN when he can't have been born. */
  static checkAge(idNumber: string): number {
    return ageOf(idNumber, new Date(TimeUtil.getCurrTime() * 1000));
  }
  static isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  }
  static isUndefined(value: unknown): value is undefined {
    return value === undefined;
  }
}
