import type { T_Fish } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { LoaderUtil } from '../../core/res/LoaderUtil';
import { ResUtils } from '../../core/res/ResUtils';
import { um } from '../../core/session/player';
import { Clip, hasClip } from '../../engine/clip';
import { type Container, Group } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';

/** Where the art of a fish begins, from the corner of its frame. */
export interface ArtPlace {
  readonly offsetX: number;
  readonly offsetY: number;
}

/** What a fish wears beside its picture stays upright, however the fish is turned. */
export const turnOver = (extra: Container): void => {
  extra.y = -extra.y;
  extra.scaleX = -extra.scaleX;
  extra.scaleY = -extra.scaleY;
};

/** What a fish is worth by now, of the kinds that count up while they are shot. */
export class PotLabel extends Group {
  private readonly worth = new BitmapLabel('font14_fnt', '');

  constructor(art: string, lock: readonly [number, number], { offsetX, offsetY }: ArtPlace) {
    super();
    const plate = LoaderUtil.rateBossTxtRes(art);
    plate.middle = true;
    this.worth.middle = true;
    this.worth.scale.set(0.9);
    this.addChild(plate, this.worth);
    this.position.set(...LoaderUtil.rateBossDisPos(art, lock, offsetX, offsetY));
    this.text = CONFIG.getRateFishScore(art);
  }
  set text(text: string) {
    this.worth.text = text;
  }
}

/** Something that moves on a fish: "key,x,y", held by its foot. */
export const carried = (
  wanted: string,
  [lockX, lockY]: readonly [number, number],
  { offsetX, offsetY }: ArtPlace,
): Clip => {
  const [key, dx, dy] = wanted.split(',');
  const clip = new Clip();
  clip.position.set(lockX + offsetX - Number(dx), lockY + offsetY - Number(dy));
  ResUtils.loadRes(key, () => {
    if (clip.destroyed || !clip.fill(key)) return;
    clip.pivot.set(clip.width / 2, clip.height);
    clip.play('play', -1);
  });
  return clip;
};

const PLATES: Readonly<Record<number, readonly [width: number, height: number]>> = { 1: [153, 154], 2: [266, 266] };
const plateKey = ({ dicp }: T_Fish): string => `diCp${dicp}`;
/** In the special rooms the dear ones swim on a plate. */
export const swimsOnPlate = (kind: T_Fish): boolean =>
  CONFIG.isSpecialNormal(um().getRoomType()) && hasClip(plateKey(kind)) && !!PLATES[kind.dicp];
export const plateOf = (kind: T_Fish): Clip => {
  const [width, height] = PLATES[kind.dicp];
  const plate = new Clip(plateKey(kind));
  plate.pivot.set(width / 2, height / 2);
  plate.scale.set(kind.cpScale ?? 1);
  plate.play('play', -1);
  return plate;
};
