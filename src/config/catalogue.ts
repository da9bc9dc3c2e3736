/**
 * What a shot's price times the fish's multiple comes to at least, for the catalogue to count a catch. One brings about one
 * draw, good for some 4e10: that has to be next to nothing of what it pays.
 */
export const LEAST = 1e12;
