/*
 * Puts a slider together from three pictures, hangs it on its holder and passes what it tells on
 * to `slid`.
 */
import type { Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { SliderBar } from './SliderBar';

const ENDS = { left: 12, right: 12, top: 0, bottom: 0 };

/** A slider in the kit's look that counts from one on. */
export const countSlider = (holder: Group, width: number, slid: (value: number) => void): SliderBar => {
  const [track, fill] = ['cui_sprobg_png', 'cui_sprotop_png'].map((key) =>
    picture(key, { borders: ENDS, width, height: 20 })({}),
  );
  const thumb = picture('cui_sprobar_png')({});
  // The thumb's position then marks a point 22 pixels inside its picture, not its corner.
  thumb.pivot.set(22, 22);
  const slider = holder.addChild(new SliderBar(track, fill, thumb));
  slider.setMinValue = 1;
  slider.on('slide', slid);
  return slider;
};
