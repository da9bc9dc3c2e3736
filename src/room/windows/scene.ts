import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, cross } from '../../core/kit';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, stage } from '../../engine/display';
import { type Content, group, late, picture } from '../../engine/skin';

/** What stands on a scene keeps this far from its upper and lower ends: that much of it a low stage cuts off. */
const EDGE = 66;
const HIGH = 720;

/** A panel as large as the stage, on a ground of its own; what stands on it has its place on 1280x720 pixels. */
export const scene = <const C extends Content>(ground: string, content: C) =>
  group().with({
    bg: picture(ground, ALL),
    fit: late(() =>
      group({ ...ALL, middle: true, scale: Math.min(1, stage.height / (HIGH - 2 * EDGE)) }).with({
        root: group({ width: 1280, height: HIGH, centerX: 0, centerY: 0, middle: true }).with(content),
      }),
    ),
  });

/** What closes a scene, and what explains it, in its upper corner. */
export const corner = group({ y: 100, width: 1242, height: 60 }).with({ closeBtn: cross });
export const help = group({ x: 1130, y: 100, width: 70, height: 70, middle: true }, picture('cui_helpBtn_png', ALL));

/** Brings an animation by the name that it shares with its files; fingers reach what lies under it. */
export const bring = (name: string, into: Container): Armature => {
  const db = into.addChild(DBFactory.instance.creatArmature(name, name, name));
  db.eventMode = 'none';
  return db;
};
/** Puts a show into the middle of the stage, smaller where that is too low for it. */
export const toMiddle = (show: Container): void => {
  show.position.set(stage.width / 2, stage.height / 2);
  show.scale.set(Math.min(1, stage.height / HIGH));
};
