/** The token that the holiday's tasks pay and its exchange takes, by the holiday's dress; then they start anew. */
export const round = [1, 2, 3, 4, 5, 6, 1, 7, 8, 9, 7, 10, 4, 12, 13, 8, 9, 11, 13, 4, 14, 11, 16, 14, 9, 11].map(
  (token) => 61000 + token,
);
export const tokens = [...round, ...round];
