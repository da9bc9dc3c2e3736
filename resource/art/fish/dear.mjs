// Bosses, treasures and the fish that start a game: golden, larger, and each a figure of its own.
import { crocodile, TOADS, toad } from '../creatures/beasts.mjs';
import { DRAGONS, goldenDragon } from '../creatures/dragon.mjs';
import { airship, laserFish, monkeyKing } from '../creatures/heroes.mjs';
import { mermaid } from '../creatures/mermaid.mjs';
import { OCTOPUSES, octopusKing } from '../creatures/octopus.mjs';
import { pixiu } from '../creatures/pixiu.mjs';
import { batRay, RAYS } from '../creatures/ray.mjs';
import {
  bagFish,
  boatFish,
  bombFish,
  boxCargo,
  diceFish,
  dragonBall,
  eel,
  mapCargo,
  seal,
} from '../creatures/toys.mjs';
import { treasureFish } from '../creatures/treasure.mjs';
import { TURTLES, turtle } from '../creatures/turtle.mjs';
import { alone, swim } from './clips.mjs';
import { GOLDEN, SILVERY, species } from './common.mjs';

/**
 * The look that golden fish share: a golden glow and ten frames. Entries spread it into their
 * options, so jinlong gets both values while its hits, size and zoom stay its own. It stands last
 * in those literals, and a glow or frames written before it would be overridden; one that is to
 * differ must follow it. Fish of another colour write their glow out instead, as yinlong does with
 * SILVERY and its own ten frames. Entries such as zhadan name no frames at all and leave the
 * number to `swim`. A change here reaches every entry that spreads it.
 */
const golden = { glow: GOLDEN, frames: 10 };

/**
 * Each key names a fish and each value pairs a drawer with its measures. The hits are left, top,
 * width and height around the fish's middle; divided by zoom they are in the units of size. So
 * meirenyu's width of 505 at zoom 1.6 takes about 316 of its 400, and the rest is room for fins
 * and glow. A larger zoom needs a smaller size for the same fish. Drawers that want a palette or
 * cargo are wrapped so that it goes along with the phase; `turtle` takes its palette first, so its
 * wrapper also sets the order. `species` is called at once and hands back a drawer.
 */
export const sheets = alone({
  meirenyu: swim(mermaid, {
    hits: [-255, -180, 505, 330],
    size: [400, 320],
    zoom: 1.6,
    glow: '#FFB8D8',
    frames: 10,
    rate: 5,
  }),
  tMeiRenYu: swim(mermaid, { hits: [-300, -60, 600, 120], size: [490, 370], zoom: 1.5, glow: '#FFB8D8', frames: 10 }),
  jinlong: swim((phase) => goldenDragon(phase), {
    hits: [-340, -160, 680, 320],
    size: [520, 360],
    zoom: 1.6,
    ...golden,
  }),
  tJinLong: swim((phase) => goldenDragon(phase), {
    hits: [-300, -45, 720, 90],
    size: [630, 380],
    zoom: 1.6,
    ...golden,
  }),
  yinlong: swim((phase) => goldenDragon(phase, DRAGONS.silver), {
    hits: [-310, -130, 620, 280],
    size: [510, 360],
    zoom: 1.5,
    glow: SILVERY,
    frames: 10,
  }),
  zhangyuwang: swim((phase) => octopusKing(phase), {
    hits: [-150, -210, 300, 360],
    size: [350, 360],
    zoom: 1.3,
    glow: '#FF9AD8',
    frames: 10,
  }),
  huangjinzhangyuwang: swim((phase) => octopusKing(phase, OCTOPUSES.golden), {
    hits: [-150, -210, 300, 360],
    size: [350, 360],
    zoom: 1.3,
    ...golden,
  }),
  sunwukong: swim(monkeyKing, { hits: [-100, -130, 240, 260], size: [320, 330], ...golden }),
  feiji: swim(airship, { hits: [-270, -130, 540, 250], size: [464, 280], zoom: 1.5, ...golden }),
  tBaoShiJuE: swim((phase) => crocodile(phase), {
    hits: [-400, -90, 870, 135],
    size: [660, 220],
    zoom: 1.6,
    glow: '#B8FFD0',
    frames: 10,
  }),
  tJcxb: swim((phase) => toad(phase, TOADS.golden), { hits: [-100, -120, 240, 240], size: [490, 300], ...golden }),
  gfish1: swim(species('goldenSail'), { hits: [-170, -35, 430, 50], size: [580, 380], ...golden }),
  gfish2: swim((phase) => turtle(TURTLES.golden, phase), { hits: [-75, -80, 160, 130], size: [210, 200], ...golden }),
  gfish3: swim(species('goldenDolphin'), { hits: [-100, -50, 290, 60], size: [430, 260], ...golden }),
  gfish4: swim(species('goldenPuffer'), { hits: [-90, -80, 150, 100], size: [220, 240], ...golden }),
  gfish5: swim((phase) => batRay(phase, RAYS.golden), { hits: [-120, -140, 220, 240], size: [340, 320], ...golden }),
  gfish6: swim(species('goldenLantern'), { hits: [-140, -35, 250, 50], size: [330, 250], ...golden }),
  gfish7: swim(species('goldenGoldfish'), { hits: [-90, -40, 250, 50], size: [370, 290], ...golden }),
  spfish1: swim(eel, { hits: [-110, -10, 230, 50], size: [280, 180], glow: '#9FE4FF' }),
  boxfish: swim(treasureFish, { hits: [-100, -80, 180, 180], size: [240, 240], ...golden }),
  zhadan: swim(bombFish, { hits: [-75, -70, 180, 130], size: [260, 240], glow: '#FFB08A' }),
  boatfish: swim(boatFish, { hits: [-140, -80, 280, 175], size: [330, 250], ...golden }),
  yuanbaoyu: swim(pixiu, { hits: [-90, -80, 180, 160], size: [230, 200], ...golden }),
  shaiziyu: swim(diceFish, { hits: [-90, -30, 200, 90], size: [270, 260], glow: '#FFC0D0' }),
  fudaiyu: swim(bagFish, { hits: [-70, -25, 140, 120], size: [180, 230], ...golden }),
  longzhu: swim(dragonBall, { hits: [-140, -130, 260, 280], size: [260, 260], zoom: 1.3, ...golden }),
  gutoushayu: swim((phase) => seal(phase, boxCargo), { hits: [-80, -40, 180, 80], size: [240, 150], glow: SILVERY }),
  gutoulong: swim((phase) => seal(phase, mapCargo), { hits: [-60, -40, 140, 90], size: [210, 130], glow: SILVERY }),
  laser: swim(laserFish, { hits: [-90, -30, 220, 100], size: [310, 200], glow: '#FFB0C0' }),
});
