/** The way from one point to another, in degrees: 0 is straight up, 90 to the right. */
export const getAngle = (x1: number, y1: number, x2: number, y2: number): number => {
  const angle = (Math.atan2(x2 - x1, y1 - y2) * 180) / Math.PI;
  return angle < 0 ? angle + 360 : angle;
};
/** A turret at the lower edge never looks below the horizon, wherever its shots go. */
export const turretAngle = (screenSeat: number, angle: number): number => {
  if (screenSeat > 1) return angle;
  if (angle > 90 && angle < 180) return 90;
  return angle > 180 && angle < 270 ? 270 : angle;
};
