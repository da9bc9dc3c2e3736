/** Worked out when it is first asked for: tables come late. */
export const lazy = <T>(make: () => T) => {
  let made: T | undefined;
  return (): T => (made ??= make());
};
export const sumOf = (all: readonly number[]): number => all.reduce((sum, value) => sum + value, 0);
