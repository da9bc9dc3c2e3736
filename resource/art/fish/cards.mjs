// The fish as still pictures: on plates, in lists and notices, and their names in carved letters.
import { lettering } from '../base/lettering.mjs';
import { inks } from '../base/palette.mjs';
import { drawFigure, roomOf } from '../creatures/creatures.mjs';
import { sheets as atlases } from './atlas.mjs';
import { sheets as common } from './common.mjs';
import { sheets as dear, greatOnes, plateOnly } from './dear.mjs';
import { NAMES } from './names.mjs';

const sheets = Object.values({ ...common, ...dear, ...atlases });
const swimmers = Object.assign({ ...greatOnes, ...plateOnly }, ...sheets.map((sheet) => sheet.figures));

/** A fish that fills a picture, whatever its shape. */
const still = (key, width, height) => ({
  size: [width, height],
  draw(ctx) {
    const { parts, glow } = swimmers[key];
    // The room is left, top, right and bottom of the figure, so differences of its entries give
    // width and height.
    const room = roomOf(parts);
    // A glow reaches beyond the figure, so it is given a wider margin, 12 in all against 4.
    const edge = glow ? 12 : 4;
    // The smaller ratio wins, so the whole fish fits in both directions. Without a glow, a figure
    // of 200 by 100 on a plate of 150 by 120 gets min(146 / 200, 116 / 100) = 0.73.
    const scale = Math.min((width - edge) / (room[2] - room[0]), (height - edge) / (room[3] - room[1]));
    ctx.translate(width / 2, height / 2);
    // One fixed moment of the swim is shown, so the picture is the same each time.
    drawFigure(ctx, parts, room, { scale, phase: 0.08, glow });
  },
});

const SIZE = 40;
/**
 * Each letter is given a square of SIZE, with 8 to spare at either end. Three letters make a
 * picture 136 wide with its middle at 68. That suits characters as wide as they are high.
 */
const name = (text) => ({
  size: [text.length * SIZE + 16, SIZE + 14],
  draw: (ctx) => lettering(ctx, text, text.length * (SIZE / 2) + 8, SIZE / 2 + 6, { size: SIZE, ink: inks.title }),
});

/** Icon numbers of the list of kinds; two kinds may share a picture. */
const KINDS = {
  1001: 'meirenyu',
  1002: 'jinlong',
  1003: 'huangjinzhangyuwang',
  1004: 'sunwukong',
  1007: 'gutoulong',
  1008: 'gfish1',
  1010: 'yinlong',
  1011: 'zhangyuwang',
  1012: 'tJinJuChiSha',
  1013: 'zqfish_yinsha',
  1017: 'zqfish_jinsha',
  1018: 'tJinWuGui',
  1021: 'tJinBianFuYu',
  1022: 'tJinSha',
  1024: 'tYinSha',
  1027: 'fish1',
  1028: 'tShaYu',
  1029: 'zqfish_longxia',
  1030: 'tLanDieYu',
  1032: 'zqfish_hetun',
  1033: 'fish6',
  1035: 'zqfish_yaoyu',
  1036: 'tWuGui',
  1037: 'tDengLongYu',
  1038: 'fish10',
  1039: 'zqfish_xiaochouyu',
  1040: 'fish14',
  1041: 'tHuDieYu',
  1042: 'fish12',
  1043: 'jianyu',
  1044: 'zqfish_jinyu',
  1101: 'spfish1',
  1102: 'boxfish',
  1103: 'zhadan',
  1104: 'huafeiyu',
  1105: 'boatfish',
  1106: 'yuanbaoyu',
  1107: 'longzhu',
  1108: 'shaiziyu',
  1109: 'fudaiyu',
  1121: 'gutoushayu',
  1122: 'gutoulong',
  1123: 'laser',
  1203: 'feiji',
  1339: 'gamefish',
  1354: 'fanpaiyu',
  1401: 'tJinJuChiSha',
  1402: 'tJinSha',
  1403: 'tJinBianFuYu',
  1404: 'tJinWuGui',
  1405: 'tJinHeTun',
  1406: 'tJinChanChu',
  1407: 'tJinBanYu',
  1408: 'tJinHuDieYu',
  1409: 'tYinChiJuSha',
  1410: 'tYinSha',
  1411: 'tShaYu',
  1412: 'tBianFuYu',
  1413: 'tJianYu',
  1414: 'tChanChu',
  1415: 'tWuGui',
  1416: 'tHeTun',
  1417: 'tBanYu',
  1418: 'tDengLongYu',
  1419: 'tReDaiYu',
  1420: 'tLanDieYu',
  1421: 'zqfish_jinyu',
  1422: 'tHuDieYu',
  1423: 'tXiaoChouYu',
  1451: 'tJcxb',
  1456: 'zqfish_longxia',
  1457: 'tCaiHongYu',
  1601: 'tMeiRenYu',
  1602: 'tBaoShiJuE',
  1603: 'tJinLong',
};

/**
 * Keeps the names and turns each value into a picture. If a name comes twice, the later entry
 * wins.
 */
const named = (entries, make) => Object.fromEntries(entries.map(([key, value]) => [key, make(value)]));

/**
 * Three families of names: `c_` and a key for the fish, the same with `_f` for its carved name,
 * and `fishkind_` with a number. The last draw nothing themselves and only name a plate:
 * `fishkind_1001` is like `c_meirenyu`, and 1012 and 1401 both lead to `c_tJinJuChiSha`. A changed
 * prefix must therefore be changed in both places.
 */
export const pictures = {
  ...named(
    Object.keys(swimmers).map((key) => [`c_${key}`, key]),
    (key) => still(key, 150, 120),
  ),
  ...named(
    Object.entries(NAMES).map(([key, text]) => [`c_${key}_f`, text]),
    name,
  ),
  ...named(
    Object.entries(KINDS).map(([icon, key]) => [`fishkind_${icon}`, key]),
    (key) => ({ like: `c_${key}` }),
  ),
};
