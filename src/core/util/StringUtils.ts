const WIDE_COMMA = '，';
/** Digits in groups of three. */
const group = (digits: string, comma: string): string => digits.replace(/\B(?=(\d{3})+$)/g, comma);
const floorTo2 = (value: number): number => Math.floor(value * 100) / 100;

const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];
/** A number below 10,000. */
const inChinese = (n: number): string => {
  const digits = [...`${n}`].map((digit, i, all) =>
    digit === '0' ? '零' : DIGITS[Number(digit)] + UNITS[all.length - 1 - i],
  );
  return digits.join('').replace(/零+/g, '零').replace(/零$/, '');
};

type Filling = string | number | boolean | null | undefined | Readonly<Record<string, unknown>>;
const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null;

/** Texts and amounts in the forms that screens show. */
export class StringUtils {
  /** A name that others may see: ab***yz. */
  static replaceStr(text: string): string {
    if (text.length <= 4) return text;
    return text.slice(0, 2) + '*'.repeat(Math.min(3, text.length - 4)) + text.slice(-2);
  }

  /** Fills {0}, {1} … with the arguments, or {name} from a record that comes first. */
  static formatString(template: string | null | undefined, ...args: Filling[]): string {
    if (!template || !args.length) return template ?? '';
    const [first] = args;
    return template.replace(/\{([\w|]+)\}/g, (_, key: string) => {
      let value: unknown = /^\d+$/.test(key) ? args[Number(key)] : undefined;
      if (!value && isRecord(first) && Object.hasOwn(first, key)) {
        const member = first[key];
        if (member !== undefined && member !== null && member !== '') value = member;
      }
      return `${value ?? ''}`;
    });
  }

  /** An amount in groups of three, with "，", or with "," in any other style; its fraction stays unless it is 0. */
  static toEnInLocaleString(numberText: string | number, style = 0): string {
    const text = `${numberText}`;
    const whole = Number.parseInt(text, 10);
    const fraction = text.split('.')[1];
    return group(`${whole}`, style ? ',' : WIDE_COMMA) + (Number(fraction) > 0 ? `.${fraction}` : '');
  }
  /** A whole number in groups of three. */
  static formatNumToDotString(n: number): string {
    return group(`${n}`, WIDE_COMMA);
  }
  /** Coins, cut to hundredths; from a million million on in 亿. */
  static GoldToFormat(v?: number | null): string {
    if (v === undefined || v === null) return '';
    const amount = floorTo2(v);
    if (amount >= 1e12) return `${group(`${Math.floor(amount / 1e8)}`, ',')}亿`;
    return StringUtils.toEnInLocaleString(amount, 2);
  }

  /** At most so many characters, then dots. */
  static fontNumber(text: string, max: number): string {
    return text.length > max ? `${text.slice(0, max)}...` : text;
  }

  /** A whole number from 1 on, below a hundred million, as it is read: 三, 十二, 一百零五. */
  static numberToChinese(n: number): string {
    const [high, low] = [Math.floor(n / 10_000), n % 10_000];
    const text = high
      ? `${inChinese(high)}万${low && low < 1000 ? '零' : ''}${low ? inChinese(low) : ''}`
      : inChinese(low);
    return text.replace(/^一十/, '十');
  }
}
