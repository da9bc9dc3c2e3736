/*
 * Picks a disk's picture by kind and size, and keeps the laid disks as children, so mirroring and
 * clearing work on whatever lies there at that moment.
 */
import { ChasisFish, ChasisType } from '../../config/enums/pond';
import { TweenTools } from '../../core/effects/TweenTools';
import { Group, Picture } from '../../engine/display';
import { removeTweens } from '../../engine/tween';

const TURN = 2000;

/**
 * Size counts only for shoals, where anything but GROUP_S gets the big disk.
 */
export const getChasisByType = (kind: ChasisFish, size = 0): string => {
  if (kind === ChasisFish.CATCH_WHOLE_FISH) return 'fish_disk_png';
  return size === ChasisType.GROUP_S ? 'chassis_group_small_png' : 'chassis_group_big_png';
};

/** The disks that turn beneath a shoal, or beneath fish that are caught all at once. */
export class Chassis extends Group {
  add(key: string, x: number, y: number, scale = 1): void {
    const disk = this.addChild(Object.assign(new Picture(key), { middle: true }));
    disk.position.set(x, y);
    disk.scale.set(scale);
    TweenTools.rotationLoop(disk, TURN, -1);
  }
  mirror(): void {
    // A disk at y 30 goes to -30, and a second call brings it back; disks added later keep the y
    // they are given.
    for (const disk of this.children) disk.y = -disk.y;
  }
  clear(): void {
    for (const disk of this.removeChildren()) {
      // The turning tween still holds the disk, so it must end before the disk is destroyed.
      removeTweens(disk);
      disk.destroy();
    }
  }
}
