/*
 * Puts one piece of equipment into an animated light, and holds the lookups for type, name and
 * duration that the pop-ups share. `show` fills in the piece, asks DBCache for the armature and,
 * when it arrives, moves the piece and its name into the armature's slots; after the entrance the
 * caller's `seen` runs and may reveal tips. `rest` takes all this back, so it belongs between one
 * `show` and the next.
 */
import { BagItemType as Type } from '../../config/enums/items';
import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table, T_Msshow_Table } from '../../config/equipment';
import { T_Item_Table } from '../../config/general';
import { DBCache } from '../../core/armature/DBCache';
import { ALL, caption, carved, cross, gold, plate } from '../../core/kit';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import { GunShowView } from '../../core/ui/GunShowView';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Armature } from '../../engine/armature/Armature';
import { stage } from '../../engine/display';
import { group, late, own, picture, skinned } from '../../engine/skin';

/**
 * An item without a record counts as type 0.
 */
export const typeOf = (itemId: number): number => T_Item_Table.getVoByKey(itemId)?.type ?? 0;

/** Equipment that has resonance stars: the numbers of their shows, and how players call them. */
export const RESONANT: Readonly<Record<number, { kind: 1 | 2 | 3; name: string; star: string }>> = {
  [Type.BATTERY]: { kind: 1, name: '炮台', star: 'gongm_starBlue_png' },
  [Type.WING]: { kind: 2, name: '翅膀', star: 'gongm_starpink_png' },
  [Type.GB]: { kind: 3, name: '神兵', star: 'gongm_starRed_png' },
};

/** What has run since a piece was given isn't taken off yet. */
const WHOLE = 600;
/** How long a piece lasts, behind its name. */
export const lasting = ({ expried, expriedSec }: { expried: number; expriedSec: number }): string => {
  // Seconds win over days, and are rounded up to full ten minutes: 86390 becomes 86400, a whole
  // day, and 601 becomes 1200. With neither above zero, the piece is permanent.
  if (expriedSec > 0) return `(${TimeUtil.getOnlyDHMS(Math.ceil(expriedSec / WHOLE) * WHOLE)})`;
  return expried > 0 ? `(${expried}天)` : '(永久)';
};

const news = (y: number) =>
  group({ x: 40, y, width: 330, height: 96 }, picture('cui_glass_png', { borders: 15, ...ALL }));

/** What happens to a piece: it is new, it has ended, or its like was there before. Each has an animation of its own. */
export enum Occasion {
  /**
   * These numbers are part of the animation names: `show` plays `span1` and then `idle1` for New.
   * Another number would ask the armature for another animation.
   */
  New = 1,
  Ended = 2,
  Again = 3,
}
const ART = 'getORunEquipAni';

/** The pop-ups over the whole screen that show one piece in its light. */
const PieceSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  fit: late(() =>
    group({ ...ALL, middle: true, scale: Math.min(1, stage.height / 680) }).with({
      root: group({ width: 1280, height: 640, centerX: 0, centerY: 0, middle: true }).with({
        dbGroup: group({ x: 640, y: 316 }).with({
          piece: group({ width: 420, height: 460, middle: true }).with({
            equipGroup: own(() => new GunShowView(), {}),
            iconBmp: picture('', { x: 210, y: 240, middle: true }),
          }),
          nameLab: gold('', { size: 36, middle: true }),
        }),
        RTipsGroup: group(
          { right: 40, y: 250, width: 300, height: 120 },
          picture('cui_glass_png', { borders: 15, ...ALL }),
        ).with({
          infoLab: carved('', 26, { centerX: 0, y: 14 }),
          starBmp: picture('', { x: 56, y: 58, width: 44, height: 44 }),
          infoStarLab: gold('', { x: 112, y: 60, size: 30 }),
        }),
        lTipsGroup0: news(180).with({
          licon0: picture('', { x: 14, centerY: 0, width: 70, height: 70 }),
          info0Lab: carved('', 24, { x: 92, centerY: 0, width: 232, lineSpacing: 2 }),
        }),
        lTipsGroup1: news(290).with({
          licon1: picture('', { x: 14, centerY: 0, width: 70, height: 70 }),
          info1Lab: carved('', 24, { x: 92, centerY: 0, width: 232, lineSpacing: 2 }),
        }),
        btnGet: plate({ width: 240, height: 80, centerX: 0, bottom: 0 }).with({ btnLab: caption('立即装备', 34) }),
        closeBtn: group({ right: 60, top: 0 }).with({ crossBtn: cross }),
      }),
    }),
  ),
});

/** Shows a piece of equipment alive, and anything else as its picture. */
export class PieceStage extends skinned(PieceSkin, UIBase) {
  private light?: Armature;
  /** What arrives for an earlier piece goes back unseen. */
  private version = 0;

  /** `seen` runs once it stands there. */
  show(itemId: number, name: string, occasion: Occasion, seen: () => void): void {
    this.fill(itemId);
    this.nameLab.text = name;
    // The piece stays hidden until its light is there, so it isn't seen standing without one.
    this.dbGroup.visible = false;
    // The tips may still be visible from the piece before; `tellStars` and the caller turn on what
    // applies to this one.
    this.RTipsGroup.visible = this.lTipsGroup0.visible = this.lTipsGroup1.visible = false;
    // Each request keeps its own number. If `show` makes it 1 and `rest` raises the field to 2
    // before the armature arrives, the check compares 1 with 2 and the armature isn't wanted any
    // more.
    const version = ++this.version;
    DBCache.Inst().bring(
      ART,
      () => version === this.version,
      (light) => {
        // Index 0 puts the light behind whatever else the group holds.
        this.light = this.dbGroup.addChildAt(light, 0);
        this.dbGroup.visible = true;
        // From here on the armature carries the piece and the name label; `rest` has to fetch them
        // back.
        light.put('huode', this.piece);
        light.put('name', this.nameLab);
        // The listener is set before the entrance starts and fires once, so `seen` runs once for
        // each armature that arrives.
        light.once('complete', () => {
          light.play(`idle${occasion}`, 0);
          seen();
        });
        light.play(`span${occasion}`, 1);
      },
    );
  }
  private fill(itemId: number): void {
    const { equipGroup, iconBmp } = this;
    const type = typeOf(itemId);
    // The order of the tables must match the order of the cast, because the cast gives each place
    // the record type of its own show method.
    const [gun, wing, weapon] = [T_GunShow_Table, T_FlyShow_Table, T_GBShow_Table].map((table) =>
      table.getVoByKey(itemId),
    ) as [
      Parameters<GunShowView['show']>[0]?,
      Parameters<GunShowView['showFly']>[0]?,
      Parameters<GunShowView['showGBRole']>[0]?,
    ];
    const secretary = T_Msshow_Table.getVoByKey(itemId);
    // A resonant kind or a secretary uses the live view, and everything else the flat picture; the
    // two are never visible together.
    equipGroup.visible = type in RESONANT || secretary !== undefined;
    iconBmp.visible = !equipGroup.visible;
    // The scale is set in the callback, when the view reports that the gun is there.
    if (type === Type.BATTERY && gun) equipGroup.show(gun, false, () => equipGroup.changeGunScale(1.5));
    else if (type === Type.WING && wing) equipGroup.showFly(wing, false, () => equipGroup.changeFlyScale(1.4));
    else if (type === Type.GB && weapon) equipGroup.showGBRole(weapon, false);
    else if (secretary) equipGroup.showSecretary(secretary);
    else fitIcon(iconBmp, itemId, 200);
    // The name already stands in `nameLab`, so the view's own label would show it twice.
    equipGroup.gunNameLab.visible = false;
  }
  /** What the piece changes in its kind's resonance. */
  tellStars(type: number, verb: string, { oldStar, newStar }: { oldStar: number; newStar: number }): void {
    const resonance = RESONANT[type];
    // Visibility is decided before the early return, so a kind without resonance also hides the
    // group. From 3 to 5 stars it reads `3>>5`.
    this.RTipsGroup.visible = resonance !== undefined && oldStar !== newStar;
    if (!resonance) return;
    this.infoLab.text = `${resonance.name}共鸣星${verb}`;
    this.starBmp.key = resonance.star;
    this.infoStarLab.text = `${oldStar}>>${newStar}`;
  }
  /** It leaves the stage and can show another piece. */
  rest(): void {
    // A load that is still on its way now fails its version check.
    this.version++;
    this.equipGroup.destroy();
    // The piece and the label must leave the armature before it goes back to the cache, or they
    // would go with it and be missing from the next show.
    this.dbGroup.addChild(this.piece, this.nameLab);
    DBCache.Inst().revert(this.light);
    this.light = undefined;
    this.removeFromParent();
  }
}
/**
 * The record's `name` is a key for Language, not the text itself.
 */
export const nameOf = (itemId: number): string => Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
