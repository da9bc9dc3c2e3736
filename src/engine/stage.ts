export const STAGE_WIDTH = 1280;
const LOWEST = 576;
const HIGHEST = 960;

/** How high the stage is for a window of these proportions, whichever way a phone is held. */
export const stageHeight = (width: number, height: number, turns = true): number => {
  const [long, short] = turns && height > width ? [height, width] : [width, height];
  return Math.round(Math.min(HIGHEST, Math.max(LOWEST, (STAGE_WIDTH * short) / (long || 1))));
};

/** Where the stage stands in the window. */
export interface Fit {
  /** Window pixels for one of the stage. */
  scale: number;
  /** The stage's own upper left corner. */
  x: number;
  y: number;
  /** By a quarter, to the right. */
  turned: boolean;
}
/** As large as it fits, in the middle; an upright phone shows it turned by a quarter. */
export const fitStage = (width: number, height: number, stageHigh: number, turns = true): Fit => {
  const turned = turns && height > width;
  const [long, short] = turned ? [height, width] : [width, height];
  const scale = Math.min(long / STAGE_WIDTH, short / stageHigh);
  const [across, down] = [STAGE_WIDTH * scale, stageHigh * scale];
  return turned
    ? { scale, x: (width + down) / 2, y: (height - across) / 2, turned }
    : { scale, x: (width - across) / 2, y: (height - down) / 2, turned };
};
/** How the page shows the stage now. */
export const shown = {
  /** So many stage pixels are one of the page's. */
  pixel: 1,
};
/** A point of the window in stage pixels. */
export const onStage = ({ scale, x, y, turned }: Fit, windowX: number, windowY: number): [x: number, y: number] =>
  turned ? [(windowY - y) / scale, (x - windowX) / scale] : [(windowX - x) / scale, (windowY - y) / scale];
