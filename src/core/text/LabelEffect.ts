import type { Container } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { CONFIG } from '../CONFIG';
import { StringUtils } from '../util/StringUtils';

/** A label that numbers roll on. */
export type Counter = Container & { text: string /** A mirror that stays centred. */; labAutoCenter?: boolean };

export interface RollOptions {
  /** Milliseconds in all. */
  time?: number;
  /** Milliseconds between two steps. */
  regulator?: number;
  initNum?: number;
  num?: number;
  /** 1: the numbers are shown as they are; others are amounts, shown larger as all amounts are. */
  isRate?: number;
  /** 1 counts in 万, 2 in 亿. */
  isWan?: number;
  frontStr?: string;
  /** Groups with "," instead of "，". */
  isEN?: boolean;
  /** Another way to write the amounts. */
  written?: (amount: number) => string;
  endCall?: ((num: number | undefined) => void) | null;
}

const MIN_INTERVAL = 30;
const UNITS: Record<number, readonly [size: number, name: string]> = { 1: [1e4, '万'], 2: [1e8, '亿'] };
const above0 = (value: number | undefined, fallback: number): number => (value && value > 0 ? value : fallback);

const write = (label: Counter, text: string, centred = false): void => {
  label.text = text;
  if (centred) label.pivot.x = label.width / 2;
};

/** Rolls a number from one value to another: jackpots, pools, win counters. */
export class LabelEffect {
  /** The whole number that shows. */
  initial = 0;
  isPlay = false;
  private timer = -1;
  private target?: Counter;
  private options: RollOptions = {};
  private autoCenter = false;
  private grouped = true;
  private countStyle = false;
  private lastText?: string;
  private readonly mirrors = new Map<Counter, boolean>();

  /** A new roll takes the place of a running one, whose end callback never runs; so does a label that leaves the stage. */
  playEffect(
    label: Counter | undefined | null,
    options: RollOptions,
    autoCenter = false,
    grouped = true,
    countStyle = false,
  ): void {
    this.clearEffect();
    this.target = label ?? undefined;
    this.options = options;
    this.autoCenter = autoCenter;
    this.grouped = grouped;
    this.countStyle = countStyle;
    this.lastText = undefined;
    this.isPlay = true;
    this.target?.once('offStage', this.destroy, this);

    const shown = (value = 0): number => (options.isRate === 1 ? value : CONFIG.expandCurrency(value));
    const [start, end] = [shown(options.initNum), shown(options.num)];
    this.initial = start;
    if (start === end) {
      this.render();
      this.finish();
      return;
    }
    const interval = Math.max(MIN_INTERVAL, above0(options.regulator, 100));
    const steps = Math.max(1, Math.ceil(above0(options.time, 1000) / interval));
    let step = 0;
    this.timer = setRepeater(() => {
      const last = ++step >= steps;
      const value = Math.floor(last ? end : start + ((end - start) / steps) * step);
      if (value !== this.initial || last) {
        this.initial = value;
        this.render();
      }
      if (last) this.finish();
    }, interval);
  }

  /** Another label shows the bare number as well. */
  addLab(mirror: Counter, grouped = false): void {
    if (this.mirrors.has(mirror)) return;
    this.mirrors.set(mirror, grouped);
    this.reflect();
  }
  removeLab(mirror: Counter): void {
    this.mirrors.delete(mirror);
  }
  removeAllLab(): void {
    this.mirrors.clear();
  }
  getValue(): number {
    return this.initial;
  }

  clearEffect(): void {
    clearTimer(this.timer);
    this.timer = -1;
    this.target?.off('offStage', this.destroy, this);
    this.isPlay = false;
  }
  destroy(): void {
    this.clearEffect();
    this.removeAllLab();
    this.target = undefined;
    this.options = {};
    this.lastText = undefined;
    this.initial = 0;
  }

  private finish(): void {
    const { endCall, num } = this.options;
    this.clearEffect();
    this.target = undefined;
    this.lastText = undefined;
    endCall?.(num);
  }
  private render(): void {
    const { isWan = 0, frontStr = '', isEN, written } = this.options;
    const [size, unit] = UNITS[isWan] ?? [1, ''];
    const number = Math.floor(this.initial / size);
    const digits = this.grouped
      ? StringUtils.toEnInLocaleString(number, isEN ? 1 : 0)
      : this.countStyle
        ? CONFIG.reconvertCount(0, number)
        : `${number}`;
    const text = written ? written(this.initial) : frontStr + digits + unit;
    if (text === this.lastText) return;
    this.lastText = text;
    if (this.target) write(this.target, text, this.autoCenter);
    this.reflect();
  }
  private reflect(): void {
    for (const [mirror, grouped] of this.mirrors) {
      const text = grouped ? StringUtils.toEnInLocaleString(this.initial) : `${this.initial}`;
      write(mirror, text, mirror.labAutoCenter);
    }
  }
}
