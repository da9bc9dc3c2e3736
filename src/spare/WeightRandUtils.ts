export class WeightRandUtils {
  /** The kind of one entry, drawn by the entries' weights. */
  static weight_rand<K>(list: ReadonlyArray<{ readonly kind: K; readonly weight: number }>): K | undefined {
    const total = list.reduce((sum, { weight }) => sum + weight, 0);
    let left = Math.random() * total;
    return (list.find(({ weight }) => (left -= weight) < 0) ?? list.at(-1))?.kind;
  }
}
