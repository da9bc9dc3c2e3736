import { Texture, updateRenderGroupTransforms } from 'pixi.js';
import { ArmatureData } from '../../src/engine/armature/ArmatureData';
import { ArmatureFactory } from '../../src/engine/armature/ArmatureFactory';
import { readArmatures } from '../../src/engine/armature/read';
import { Group } from '../../src/engine/display';
import { ticker } from '../../src/engine/ticker';
import { buildArmature } from '../pack/armature/index.mjs';
import { breathe, chain, wave } from '../pack/armature/moves.mjs';

const CROWD = 100;
const FRAMES = 600;

/** Bones that move in every way, each with a picture, and a body that bends along all of them. */
const eel = () => {
  const { names, bones } = chain('bone', 12, { at: [0, 0], step: [-10, 0] });
  const moves = [wave(names, { reach: 30, every: 1 }), names.map((bone: string) => breathe(bone))];
  const draw = (ctx: CanvasRenderingContext2D): void => ctx.fillRect(-120, -10, 120, 20);
  const scale = (ctx: CanvasRenderingContext2D): void => ctx.fillRect(-5, -5, 10, 10);
  const scales = Object.fromEntries(names.map((bone: string) => [bone, { draw: scale }]));
  return {
    bones,
    slots: { body: { along: names, draw }, ...scales },
    animations: { swim: { length: 1, times: 0, moves } },
  };
};

/** Milliseconds of a frame with 100 playing armatures of 12 bones, their places on the stage included. */
export async function bench(): Promise<Record<string, string | number>> {
  const { bytes, textures } = buildArmature('eel', eel());
  const frames = Object.fromEntries(textures.map(({ name }) => [name, [0, 0, 1, 1] as const]));
  const factory = new ArmatureFactory();
  factory.register('eel', new ArmatureData(readArmatures(bytes.slice().buffer), { frames }, Texture.WHITE));
  const sea = new Group();
  sea.enableRenderGroup();
  sea.staged = true;
  for (let i = 0; i < CROWD; i++) {
    const armature = sea.addChild(factory.build('eel', 'eel'));
    armature.play('swim', 0, i / CROWD);
  }
  const run = (): void => {
    for (let i = 0; i < FRAMES; i++) {
      ticker.step(1000 / 60);
      updateRenderGroupTransforms(sea.renderGroup, true);
    }
  };
  run();
  const start = performance.now();
  run();
  const spent = (performance.now() - start) / FRAMES;
  sea.destroy({ children: true });
  return { armatures: `${spent.toFixed(2)} ms` };
}
