/** A test for a set of ids; ids come as numbers and as texts. */
export const oneOf = (...ids: readonly number[]) => {
  const set = new Set(ids);
  return (id: number): boolean => set.has(Number(id));
};
