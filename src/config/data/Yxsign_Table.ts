/** Three days, and the pack beside them: its award names the good. */
export const Yxsign_Table = [
  [
    [10001, 2e9],
    [40001, 10],
    [40002, 10],
  ],
  [
    [10001, 3e9],
    [40004, 10],
    [40002, 10],
  ],
  [
    [10001, 5e9],
    [40005, 10],
    [40002, 10],
  ],
  [[291]],
].map((award, place) => ({ id: place + 1, type: place < 3 ? 1 : 2, award }));
