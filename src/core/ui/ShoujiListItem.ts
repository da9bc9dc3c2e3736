/*
 * Draws a collection card from a BoardItem, with a light animation borrowed from DBCache. The
 * entry and the light can arrive in either order, so setData and the cache's callback both end in
 * shine, which waits until it has the two. fitFish and Stars hold no card state and can serve
 * other views.
 */
import type { Armature } from '../../engine/armature/Armature';
import { type Container, Group, Picture } from '../../engine/display';
import { group, picture, row, skinned } from '../../engine/skin';
import { DBCache } from '../armature/DBCache';
import { gold } from '../kit';
import { type BoardItem, type Border, fishNameOf, getDisplayBorderData } from '../model/ShoujiData';
import { Act, after, type Wait } from '../motion/script';
import { IconUtil } from '../res/IconUtil';
import { ResUtils } from '../res/ResUtils';
import { Copies } from './Rows';

const GLOW = 'shoujicard_db';
const [WIDTH, HEIGHT] = [219, 332];
const STARS = 6;
/** The fish fills so much of its card. */
const WINDOW = { width: 188, height: 200 };

/** Shows a fish as large as fits. */
export const fitFish = (board: Picture, fishId: number, { width, height }: typeof WINDOW): void => {
  const { icon } = IconUtil.getFishResById(fishId);
  board.key = '';
  // The label notes which icon was asked for last. If the board gets another fish while this one
  // loads, the labels differ and the late texture is dropped.
  board.label = icon;
  if (!icon) return;
  ResUtils.loadResSingle(icon, (texture) => {
    if (!texture || board.destroyed || board.label !== icon) return;
    board.texture = texture;
    // The smaller ratio wins, so neither side sticks out: a texture of 376 by 300 in a window of
    // 188 by 200 is scaled by 0.5 to 188 by 150.
    board.scale.set(Math.min(width / texture.width, height / texture.height));
  });
};

/** Six places for stars, so many of them filled. */
export class Stars extends Group {
  private readonly places: Copies<Picture>;
  constructor(size: number, step: number) {
    super();
    this.places = new Copies(
      this,
      (i) => ({ x: step * i }),
      () => Object.assign(new Picture(), { width: size, height: size }),
    );
    // Five steps and one star: size 26 and step 27 give 161.
    this.width = step * (STARS - 1) + size;
    this.height = size;
  }
  show(stars: number): void {
    for (const [i, place] of this.places.take(STARS).entries()) {
      place.key = i < stars ? 'shoujicard_star_png' : 'shoujicard_starbg_png';
    }
  }
  placeOf(star: number): Container {
    // Counts from 0, and anything beyond the last place answers the last: 6 gives the sixth star,
    // as 5 does.
    return this.places.take(STARS)[Math.min(star, STARS - 1)];
  }
}

const CardSkin = group({ width: WIDTH, height: HEIGHT }).with({
  borderStyle: picture('', { width: WIDTH, height: HEIGHT }),
  boardImg: picture('', { x: WIDTH / 2, y: 122, middle: true }),
  starRow: row({ centerX: 0, y: 232 }).with({ starGroup: () => new Stars(26, 27) }),
  boardName: gold('', { centerX: 0, y: 276, size: 23 }),
  dbGroup: group({ x: WIDTH / 2, y: HEIGHT / 2 - 1 }),
  redDot: picture('alertPoint_png', { right: 4, top: 0 }),
});

/** A card of the collection book: the fish, its rank and its stars. */
export class ShoujiListItem extends skinned(CardSkin) {
  static readonly WIDTH = WIDTH;
  static readonly HEIGHT = HEIGHT;
  private glow?: Armature;
  private shown?: BoardItem;

  constructor() {
    super();
    // The light may come after the card has gone, so the second argument tells whether the card
    // still lives.
    DBCache.Inst().bring(
      GLOW,
      () => !this.destroyed,
      (glow) => {
        this.glow = this.dbGroup.addChild(glow);
        this.shine();
      },
    );
  }
  get fishId(): number {
    return this.shown?.fishId ?? 0;
  }
  setData(entry: BoardItem): void {
    // Must come before shown is replaced, because fishId reads it. The same fish keeps its picture
    // and isn't loaded again.
    if (entry.fishId !== this.fishId) fitFish(this.boardImg, entry.fishId, WINDOW);
    this.shown = entry;
    this.boardName.text = fishNameOf(entry.fishId);
    this.redDot.visible = entry.redDot;
    // An entry with neither an originColor nor a current task is drawn darker and slightly
    // transparent.
    const isNew = !entry.originColor && entry.curTaskId === 0;
    this.boardImg.tint = isNew ? 0x5a6c90 : 0xffffff;
    this.boardImg.alpha = isNew ? 0.8 : 1;
    const border = getDisplayBorderData(entry);
    this.borderStyle.key = `shoujicard_bg${border.borderStyle}_png`;
    this.starGroup.show(border.starNum);
    this.shine();
  }
  /** It has a new star: light breaks out of it. */
  playLvUpEff(entry: BoardItem): Wait {
    this.setData(entry);
    const { glow } = this;
    // Without the light there is nothing to wait for, but the caller still gets a Wait.
    if (!glow) return after(0);
    const light = new Act(glow, 'update');
    // Afterwards shine brings back the idle light, unless the card was destroyed meanwhile.
    light.end(() => this.destroyed || this.shine());
    return light.end;
  }
  /** Light runs round the frame of what has a star, the more the higher its rank. */
  private shine(): void {
    const { glow, shown } = this;
    if (!glow || !shown) return;
    const { borderStyle }: Border = getDisplayBorderData(shown);
    glow.visible = shown.curTaskId > 0;
    // Two border styles share a light: 1 and 2 play idle1, 3 and 4 idle2, and from 5 on it stays
    // at idle3.
    if (glow.visible) glow.play(`idle${Math.min(3, Math.ceil(borderStyle / 2))}`, 0);
    else glow.stop();
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The light goes back to the cache first, since destroying the children would take it along
    // while it hangs in dbGroup.
    DBCache.Inst().revert(this.glow);
    super.destroy({ children: true });
  }
}
