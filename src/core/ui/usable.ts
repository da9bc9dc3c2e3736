import type { Container } from '../../engine/display';
import { FilterEnmu } from '../effects/FilterEnmu';

/** A button that can't be pressed now is grey and takes no touch. */
export const setUsable = (button: Container, on: boolean): void => {
  button.filters = on ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  button.eventMode = on ? 'static' : 'none';
};
