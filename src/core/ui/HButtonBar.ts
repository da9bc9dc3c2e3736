/*
 * Builds a row or column of tabs that carry words, or a set that carries pictures alone. The
 * setters for skin, colours, sizes and picture prefixes just store values; `setData` and
 * `setDataQueue` read them while making the tabs, so they have to be called first. A new tab is
 * dressed and handed to `put`, and when all are there one is selected. The tab then keeps its own
 * text colour, outlines and state, and taps reach the owner through `selectBack`.
 */
import type { Picture } from '../../engine/display';
import { getTexture } from '../../engine/resources';
import { Label } from '../../engine/text';
import { Tab, TabBar } from './TabBar';

const BG = 'cui_bar6_png';
const TOP = 'cui_bar5_png';
/** The default tab is so wide. */
const WIDTH = 149;
/**
 * A texture smaller than this in width or height counts as missing.
 */
const LEAST = 10;
const LOCKED = -1;

class HButtonBarItem extends Tab {
  readonly txt: Label;
  /** Outlines; 0: none are handled, below: none is drawn. */
  private c1 = 0;
  private c2 = 0;
  private chosen = false;

  constructor(
    label: string,
    private readonly dc1: number,
    private readonly dc2: number,
    index: number,
    textOffsetX = 0,
  ) {
    super(index);
    this.bg.key = BG;
    this.over.key = TOP;
    this.txt = new Label({ text: label, bold: true, align: 'center', verticalAlign: 'middle' });
    this.txt.x = textOffsetX;
    this.sizeText();
    this.addChild(this.txt);
    this.select(false);
  }

  setTextSize(size: number): void {
    this.txt.size = size;
  }
  /** Other pictures; the usual ones stand in for what is missing. */
  resetSkin(bgKey: string, selectedKey: string, width = 0, height = 0): void {
    if (bgKey && !this.dress('bg', bgKey, BG)) this.bg.visible = false;
    if (selectedKey) this.dress('over', selectedKey, TOP);
    // Comes after the pictures: a width or height of 0 takes the background's size, which a new
    // picture can change.
    this.sizeText(width, height);
  }
  resetStrokeColor(normal: number, selected: number): void {
    this.c1 = normal;
    this.c2 = selected;
    // Repeats the current state, so the new outlines show without waiting for the next selection.
    this.select(this.chosen);
  }
  override select(on: boolean): void {
    super.select(on);
    this.chosen = on;
    const color = on ? this.dc2 : this.dc1;
    this.txt.color = color;
    // Both outlines must be set; with one of them 0 the label keeps the outline it has. A negative
    // value passes this check and then removes the outline, as does one equal to the text colour.
    if (!this.c1 || !this.c2) return;
    const outline = on ? this.c2 : this.c1;
    this.txt.outline = outline > 0 && outline !== color ? outline : undefined;
  }
  protected redPlace(red: Picture) {
    // The mark overhangs the corner by 8 both ways: on a tab 149 wide, a mark 30 wide stands at x
    // 127 and ends at 157.
    return { x: this.bg.width - red.width + 8, y: -8 };
  }
  setRedOffset(x: number, y: number): void {
    this.red?.position.set(x, y);
  }

  private sizeText(width = 0, height = 0): void {
    this.txt.width = width || this.bg.width;
    this.txt.height = height || this.bg.height;
  }
  private dress(part: 'bg' | 'over', key: string, usual: string): boolean {
    const texture = getTexture(key);
    if (texture && texture.width >= LEAST && texture.height >= LEAST) {
      this[part].key = key;
      return true;
    }
    const size = texture ? `${texture.width}x${texture.height}` : 'null';
    console.warn(`[HButtonBarItem] ${part === 'bg' ? part : 'top'} texture "${key}" invalid(${size}), using default`);
    this[part].key = usual;
    return false;
  }
}

/** Tabs with words, in a line or a column; or with pictures that their owner places. */
export class HButtonBar extends TabBar<HButtonBarItem> {
  private dSkin1 = '';
  private dSkin2 = '';
  private dC1 = 0;
  private dC2 = 0;
  private defC1 = 0xffffff;
  private defC2 = 0xffffff;
  private size = 24;
  private defaultW = 0;
  private defaultH = 0;
  private dSkins: readonly string[] = [];
  private locked = false;

  setSkin(bgKey: string, selectedKey: string, strokeNormal: number, strokeSelected: number): void {
    this.dSkin1 = bgKey;
    this.dSkin2 = selectedKey;
    this.dC1 = strokeNormal;
    this.dC2 = strokeSelected;
  }
  setDefColor(normal: number, selected: number): void {
    this.defC1 = normal;
    this.defC2 = selected;
  }
  setTxtSzie(size: number): void {
    this.size = size;
  }
  setSzie(width: number, height: number): void {
    this.defaultW = width;
    this.defaultH = height;
  }

  /** In a line `gap` is what lies between two tabs, in a column the whole step. */
  setData(
    labels: readonly string[],
    onSelect?: ((index: number) => void) | null,
    selected = 0,
    gap = 10,
    direction = 'h',
    withRed = false,
    textOffsetX = 0,
  ): void {
    this.selectBack = onSelect;
    labels.forEach((label, i) => {
      const tab = new HButtonBarItem(label, this.defC1, this.defC2, i, textOffsetX);
      tab.setTextSize(this.size);
      // The selected picture is the switch: without it neither the background picture nor the size
      // from `setSzie` is applied.
      if (this.dSkin2) tab.resetSkin(this.dSkin1, this.dSkin2, this.defaultW, this.defaultH);
      if (this.dC1 && this.dC2) tab.resetStrokeColor(this.dC1, this.dC2);
      // With the default gap of 10 a line stands at 0, 159, 318, as a tab counts for 149 whatever
      // its picture; a column with a gap of 60 stands at 0, 60, 120.
      this.put(tab, direction === 'h' ? i * (WIDTH + gap) : 0, direction === 'h' ? 0 : i * gap, withRed);
    });
    this.setSelect(selected);
  }
  setSkinQueue(prefixes: readonly string[]): void {
    this.dSkins = prefixes;
  }
  /** Tabs that are pictures alone, all at the same place until their owner moves them. */
  setDataQueue(onSelect?: ((index: number) => void) | null, selected = 0, withRed = false): void {
    this.selectBack = onSelect;
    this.dSkins.forEach((prefix, i) => {
      const tab = new HButtonBarItem('', this.defC1, this.defC2, i);
      // For the prefix 'x' the ordinary picture is 'x1_png' and the selected one 'x_png'.
      tab.resetSkin(`${prefix}1_png`, `${prefix}_png`);
      this.put(tab, 0, 0, withRed);
    });
    this.setSelect(selected);
  }
  getBtns(): readonly HButtonBarItem[] {
    return this.btns;
  }
  cancelAllRed(): void {
    for (const tab of this.btns) tab.cancelRed();
  }
  setRedOffsetYByIndex(index: number, x: number, y: number): void {
    // An index without a tab is ignored; on a tab without a red mark the offset is not kept for
    // later.
    this.btns[index]?.setRedOffset(x, y);
  }
  /** True locks: every tap then only tells the owner -1. */
  setEnable(locked: boolean): void {
    this.locked = locked;
  }
  protected override tapped(tab: HButtonBarItem): void {
    // The base class isn't asked while locked, so its handling of the tap doesn't run. -1 can't be
    // mistaken for a tab, since they count from 0.
    if (this.locked) this.selectBack?.(LOCKED);
    else super.tapped(tab);
  }
}
