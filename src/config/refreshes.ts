const PRICES = [0, 0, 0, 10, 30, 60, 90, 120];
/** What the next refresh of bounties costs in forge stones, after so many of a day. */
export const refreshPrice = (refreshed: number): number => PRICES[refreshed] ?? 150;
