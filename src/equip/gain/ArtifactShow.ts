/*
 * Plays an artifact's picture inside an animated light. `play` sets the picture at once and then
 * waits for the light's armature to load; the load callback swaps the old light for the new one,
 * hangs the stars in its slots and runs the entrance, followed by the resting animation. `light`
 * holds the one armature on show, so that the next `play` or `destroy` can give it back.
 */
import { T_SQShow_Table } from '../../config/equipment';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL } from '../../core/kit';
import { ResUtils } from '../../core/res/ResUtils';
import { UIBase } from '../../core/UIBase';
import { GunShowView } from '../../core/ui/GunShowView';
import type { Armature } from '../../engine/armature/Armature';
import { Picture, stage } from '../../engine/display';
import { group, late, own, picture, skinned } from '../../engine/skin';

const [STARS, SIZE, NAME] = [5, 0.7, 44];
/** What happens to an artifact: the light that it stands in, and its two animations. */
export const [WON, RISEN, TREASURE_RISEN] = [
  ['shenqi_huode', 'span', 'idle'],
  ['shenqi_huode', 'span_2', 'idle_2'],
  ['sqzl', 'span_02', 'idle_02'],
] as const;
export type Moment = typeof WON | typeof RISEN | typeof TREASURE_RISEN;

const ArtifactShowSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  fit: late(() =>
    group({ x: stage.width / 2, y: stage.height / 2, scale: Math.min(1, stage.height / 720) }).with({
      lightGroup: group(),
      show: own(() => new GunShowView(), { x: -210 * SIZE, y: -110 - 240 * SIZE, scale: SIZE }),
    }),
  ),
});

/** An artifact in its light, over everything: it was won, or has another level. */
export class ArtifactShow extends skinned(ArtifactShowSkin, UIBase) {
  private light?: Armature;

  constructor() {
    super();
    this.eventMode = 'static';
    this.fit.eventMode = 'none';
  }
  /** `level` counts the stars that shine; `onSeen` runs when the entrance is over. */
  play(id: number, [key, entrance, rest]: Moment, level = 0, onSeen?: () => void): void {
    const record = T_SQShow_Table.getVoByKey(id);
    if (record) this.show.showBao(record, false);
    this.show.gunNameLab.size = NAME;
    ResUtils.loadDBRes(key, () => {
      // The load may finish after the view was destroyed; a light added then would have nobody
      // left to give it back.
      if (this.destroyed) return;
      this.clearLight();
      const light = DBFactory.instance.getDB(key, key, key);
      this.light = this.lightGroup.addChild(light);
      for (let i = 1; i <= STARS; i++) {
        // With level 3, slots 1 to 3 get the shining star and a glow, while slots 4 and 5 get the
        // other star and no glow. Level 0 picks no star key for any slot.
        this.hang(`star_${i}`, level && (i <= level ? 'squi_star_png' : 'squi_star1_png'));
        this.hang(`glow_${i}`, i <= level && 'sq_glow1_png');
      }
      // Listening starts before the entrance plays and ends with its first `complete`, so the
      // resting animation can't call `onSeen` again.
      light.once('complete', () => {
        light.play(rest, 0);
        onSeen?.();
      });
      light.play(entrance, 1);
    });
  }
  private hang(name: string, key: string | false | 0): void {
    // An armature without this slot simply goes without the picture.
    const slot = this.light?.slot(name);
    if (!slot) return;
    const shown = new Picture(key || '');
    shown.middle = true;
    slot.display = shown;
  }
  private clearLight(): void {
    if (this.light) DBFactory.instance.simpleDestory(this.light);
    this.light = undefined;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.clearLight();
    this.show.destroy();
    super.destroy();
    this.removeFromParent();
  }
}
