/*
 * Loads what a small pond needs, builds it and lets a finger shoot in it. The resource list comes
 * first, since groups and sounds are found through it; then the stage, fonts and pictures load
 * side by side. From there pointer events only aim the turret and switch its fire, while one frame
 * handler moves shoal and turret. An error on the way is told on the splash, which stays until the
 * pond is filled.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { button } from '../core/kit';
import { UIWrap } from '../core/ui/UIWrap';
import { openStage } from '../engine/app';
import { Group, Picture, stage } from '../engine/display';
import { removeSplash, tellOnSplash } from '../engine/page';
import type { ResourceList } from '../engine/resourceList';
import { loadGroup, useResourceList } from '../engine/resources';
import { loadSound, startSound, unlockSound } from '../engine/sound';
import { loadTextFonts } from '../engine/text';
import { onFrame, setRepeater } from '../engine/ticker';
import { ENDS } from '../engine/touch';
import { tween } from '../engine/tween';
import { Shoal } from './Shoal';
import { TryWindow } from './TryWindow';
import { Turret } from './Turret';

/** The engine's own stage: a small living pond to try things in. */
const ROOT = 'resource/';
const MUSIC = 'bgm_scene1_mp3';
const ROAR_EVERY = 9000;

const fillStage = (): void => {
  const water = new Picture('background_1_png');
  water.width = stage.width;
  water.height = stage.height;
  const fish = new Group();
  fish.label = 'fish';
  const shots = new Group();
  const pond = stage.addChild(new Group());
  // The order is the depth: shots lie over the fish, and the turret, added later, over both.
  pond.addChild(water, fish, shots);

  const shoal = new Shoal(fish);
  const dragon = fish.addChild(DBFactory.instance.creatArmature('dragon', 'dragon', 'dragon'));
  dragon.label = 'dragon';
  dragon.position.set(stage.width / 2, stage.height * 0.4);
  dragon.play('swim', 0);
  dragon.eventMode = 'static';
  const roar = (): void => {
    dragon.play('attack', 1);
    loadSound('bossRoar_mp3', () => startSound('bossRoar_mp3'));
  };
  dragon.on('pointertap', roar);
  setRepeater(roar, ROAR_EVERY);
  // The attack plays once; without this the dragon would not swim on after a roar.
  dragon.on('complete', () => dragon.play('swim', 0));
  // The last leg ends where the first began, so the loop has no jump. On a stage 1280 wide x goes
  // 640, 870.4, 460.8 and back to 640 in 15 seconds.
  tween(dragon, { loop: true })
    .to({ x: stage.width * 0.68 }, 5000)
    .to({ x: stage.width * 0.36 }, 7000)
    .to({ x: stage.width / 2 }, 3000);

  const turret = pond.addChild(new Turret(shots, shoal));
  turret.label = 'turret';
  water.eventMode = 'static';
  pond.eventMode = 'static';
  // Aims here too, because a touch may come without a move before it. A press on the dragon
  // bubbles up to the pond, so it fires as well.
  pond.on('pointerdown', ({ global }) => {
    turret.aim(global.x, global.y);
    turret.firing = true;
  });
  pond.on('pointermove', ({ global }) => turret.aim(global.x, global.y));
  for (const end of ENDS) {
    pond.on(end, () => {
      turret.firing = false;
    });
  }
  // Fish move first, so bullets are tested against where the fish are in this frame.
  onFrame((ms) => {
    shoal.step(ms);
    turret.step(ms);
  });

  // Hangs on the stage and not in the pond, so pressing it doesn't fire the gun.
  const open = stage.addChild(button('打开窗口', { color: 'blue' })({}));
  open.label = 'openBtn';
  open.position.set(stage.width - 120, 52);
  new UIWrap(open).onClick = () => stage.addChild(new TryWindow());
};

const start = async (): Promise<void> => {
  const page = document.getElementById('gameDiv');
  if (!page) return;
  const list = (await (await fetch(`${ROOT}default.res.json`)).json()) as ResourceList;
  useResourceList(list, ROOT);
  unlockSound(window);
  // The group's callback ignores what it is told, so files that failed to load don't stop the
  // start.
  const [app] = await Promise.all([
    openStage(page),
    loadTextFonts(),
    new Promise<void>((done) => loadGroup('stage', { done: () => done() })),
  ]);
  if (!app) return;
  fillStage();
  removeSplash();
  loadSound(MUSIC, () => startSound(MUSIC, { times: 0, volume: 0.5 }));
};

start().catch((error) => {
  console.error(error);
  tellOnSplash('网络不太顺畅，请重新连接。');
});
