import { Player, startGame, stopGame, tellServer } from '../../test/journey/browser';
import { paintedLetters } from './_letters';
import { look, type Sized } from './_phone';

const PHONE = { width: 812, height: 375 };
const WINDOWS = [
  ...['openShop', 'openVIPView', 'openBag', 'openEquip', 'openEmailView', 'openUserInfo', 'openSetting'],
  ...['openWelfaceTask', 'openAchieve', 'openActivityCenter', 'openGiftCenter', 'openFishKinds'],
];
/** With this gun most is open. */
const GUN = 22;
/** `WORST=9 npm run bench phone` names so many of the smallest in each place. */
const { WORST = '1' } = process.env;

declare const CONFIG: Record<string, (...args: unknown[]) => void>;

const smallest = (all: readonly Sized[]): string => {
  const sorted = [...new Map(all.map((one) => [one[1], one])).values()].sort(([a], [b]) => a - b);
  return sorted
    .slice(0, Number(WORST))
    .map(([size, what]) => `${size.toFixed(1)} px (${what})`)
    .join(', ');
};

/** On a phone: the smallest place where a key answers, and the smallest letters, painted ones included. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const painted = await paintedLetters();
  await startGame();
  const player = await Player.open('/', PHONE);
  const found: Record<string, string> = {};
  const measure = async (place: string, layer?: string): Promise<void> => {
    const { keys, letters, pictures } = await look(player, layer);
    const onPictures = pictures.flatMap(([scale, key]): Sized[] => (painted(key) ? [[scale * painted(key), key]] : []));
    found[`phone/${place}`] = `keys ${smallest(keys)}, letters ${smallest([...letters, ...onPictures])}`;
  };

  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  tellServer(`等级 ${await player.ownId()} ${GUN} 5`);
  await player.toHall();
  await player.page.reload();
  await player.tap('btnLogin');
  await player.see('t1Btn');
  await player.clear(5);
  await measure('hall');
  for (const name of WINDOWS) {
    await player.page.evaluate((launcher) => CONFIG[launcher](), name);
    await player.page.waitForTimeout(2500);
    await measure(name, 'uiLayer');
    await player.clear(1);
  }
  await player.tap('start_btn');
  await player.see('shrinkBtn');
  await player.page.waitForTimeout(8000);
  // What is new there is explained first, tap by tap, and a window stays open after it.
  while (await player.find('talkGroup')) {
    await player.page.mouse.click(PHONE.width / 2, 60, { delay: 40 });
    await player.page.waitForTimeout(1200);
  }
  await player.clear();
  await measure('pond');
  await stopGame();
  return found;
};
