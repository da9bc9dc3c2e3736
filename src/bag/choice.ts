import { Order } from '../core/session/orders';

/** What was chosen out of a box: the chooser asks for it, and the bag hears the answer. */
export const choice = new Order();
