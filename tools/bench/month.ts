import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createPlayer } from '../../server/accounts';
import { DAY, dayNumber, now, skip, startOf } from '../../server/clock';
import { turnDay } from '../../server/days';
import { settleRuns } from '../../server/events';
import { freshLogin } from '../../server/features/login';
import { game } from '../../server/game';
import { Collector } from './_collector';
import { Life, QUARTER } from './_life';

const { env } = process;
/**
 * `DAYS=3 npm run bench month` is a quick look. `GUN=23` measures players who have come so far, `FIRST=20` from so many days
 * ahead: events change their dress.
 */
const [DAYS, GUN, FIRST] = [env.DAYS ?? 30, env.GUN ?? 1, env.FIRST ?? 1].map(Number);
/** For how many quarters of an hour each fires. All of them are here for the longest. */
const PLAYERS = { idle: 0, 'one hour': 4, 'two hours': 8 };
const QUARTERS = 8;
/** Matches are open then. */
const MORNING = 10 * 3_600_000;

interface Day {
  /** Of who plays an hour, since the first day. */
  bets: number;
  gains: ReadonlyMap<string, number>;
}
const BILLION = 1e9;
/** Less isn't worth a line. */
const LITTLE = 0.05 * BILLION;

/** What boards pay without a mail comes with the night. */
const turnNight = (lives: readonly Life[]): void => {
  let turn: () => void = turnDay;
  for (const { who } of lives) {
    const before = turn;
    turn = () => void who.gain('midnight', before);
  }
  turn();
};
const live = async (lives: readonly Life[]): Promise<Day[]> => {
  const [, hour] = lives;
  const days: Day[] = [];
  while (days.length < DAYS) {
    for (const { who } of lives) freshLogin(who.line, who.player);
    for (const life of lives) life.compete();
    for (let quarter = 0; quarter < QUARTERS; quarter++) {
      for (const life of lives) life.visit(quarter);
      skip(QUARTER);
      await game.flush();
    }
    skip(DAY - QUARTERS * QUARTER);
    turnNight(lives);
    days.push({ bets: hour.bets, gains: new Map(hour.who.gains) });
  }
  return days;
};

/** The source that brought the most of a day's bets. */
const greatestShare = (days: readonly Day[], sources: readonly string[]): string => {
  let most = { share: 0, text: '' };
  for (const source of sources) {
    for (const [i, { bets, gains }] of days.entries()) {
      const before: Day | undefined = days[i - 1];
      const gained = (gains.get(source) ?? 0) - (before?.gains.get(source) ?? 0);
      const share = gained / (bets - (before?.bets ?? 0));
      if (share > most.share) most = { share, text: `${source} on day ${i + 1} of who plays an hour` };
    }
  }
  return `${Math.round(100 * most.share)} % of the day's bets, ${most.text}`;
};

/** A month on the real server, by its own clock: what players are given for nothing, in thousand millions a day. */
export const bench = async (): Promise<Record<string, string>> => {
  const folder = mkdtempSync(join(tmpdir(), 'month-'));
  await game.open(folder);
  skip(startOf(dayNumber() + FIRST) * 1000 + MORNING - now());
  settleRuns();
  const lives: Life[] = [];
  for (const quarters of Object.values(PLAYERS)) {
    const player = createPlayer()!;
    if (GUN > player.maxGunId) Object.assign(player, { maxGunId: GUN, gunId: GUN });
    lives.push(new Life(await Collector.of(player), quarters));
  }
  const days = await live(lives);
  await game.close();
  rmSync(folder, { recursive: true, force: true });

  const each = (sumOf: (life: Life) => number): string =>
    Object.keys(PLAYERS)
      .map((name, i) => `${name} ${(sumOf(lives[i]) / DAYS / BILLION).toFixed(1)}`)
      .join(', ');
  const givenBy = (source: string) => (life: Life) => life.who.gains.get(source) ?? 0;
  const greatest = (source: string): number => Math.max(...lives.map(givenBy(source)));
  const sources = [...new Set(lives.flatMap(({ who }) => [...who.gains.keys()]))]
    .filter((source) => greatest(source) >= LITTLE * DAYS)
    .sort((one, other) => greatest(other) - greatest(one));
  return {
    ...Object.fromEntries(sources.map((source) => [`month/${source}`, each(givenBy(source))])),
    'month/bets': each(({ bets }) => bets),
    'month/given': each(({ who }) => [...who.gains.values()].reduce((sum, coins) => sum + coins, 0)),
    'month/most': greatestShare(days, sources),
  };
};
