/** Who is younger may not play. */
export const ADULT = 18;

/** Whole years that the holder of a resident identity number has on a day; NaN when he can't have been born. */
export const ageOf = (id: string, today: Date): number => {
  // Old numbers have 15 digits, and two for the year.
  const born = id.length === 15 ? `19${id.slice(6, 12)}` : id.slice(6, 14);
  const day = born.replace(/(....)(..)(..)/, '$1-$2-$3');
  const date = new Date(`${day}T00:00:00Z`);
  const isDay = !Number.isNaN(date.getTime()) && date.toISOString().startsWith(day);
  const now = today.getFullYear() * 10_000 + (today.getMonth() + 1) * 100 + today.getDate();
  return isDay && Number(born) <= now ? Math.floor((now - Number(born)) / 10_000) : Number.NaN;
};
