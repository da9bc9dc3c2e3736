/*
 * Keeps 26 clips swimming across the stage. The constructor makes and scatters them, `step` moves
 * them by the elapsed milliseconds, and `send` draws a new course for one that has left or been
 * caught. A course is only a record, so a newly sent clip changes place at the next `step`.
 */
import { MCFactory } from '../core/motion/MCFactory';
import { Clip } from '../engine/clip';
import { type Container, stage } from '../engine/display';

const KINDS = [
  'tXiaoChouYu',
  'tHuDieYu',
  'tCaiHongYu',
  'tLanDieYu',
  'tReDaiYu',
  'tDengLongYu',
  'tHeTun',
  'tWuGui',
  'tShaYu',
];
const COUNT = 26;

interface Swimmer {
  clip: Clip;
  speed: number;
  /** Its way across: height, how far it swings and how often. */
  y: number;
  swing: number;
  beat: number;
  gone: number;
}

/** Fish on gentle waves across the pond, who come back on another way. */
export class Shoal {
  private readonly swimmers: Swimmer[] = [];

  constructor(layer: Container) {
    for (let i = 0; i < COUNT; i++) {
      // The power favours the front of the list: a draw of 0.5 becomes 0.33, times 9 is 2.97, so
      // index 2 instead of 4.
      const name = KINDS[Math.min(KINDS.length - 1, Math.floor(Math.random() ** 1.6 * KINDS.length))];
      const clip = layer.addChild(new Clip(name));
      MCFactory.instance.setCenter(clip, true);
      clip.play();
      const swimmer = { clip, speed: 0, y: 0, swing: 0, beat: 0, gone: 0 };
      this.send(swimmer);
      // Has to follow `send`, which sets it to 0; this scatters the fish over the whole way at the
      // start.
      swimmer.gone = Math.random() * (stage.width + 400);
      this.swimmers.push(swimmer);
    }
  }

  step(ms: number): void {
    for (const swimmer of this.swimmers) {
      const { clip, speed, y, swing, beat } = swimmer;
      swimmer.gone += Math.abs(speed) * ms;
      const way = Math.sign(speed);
      const phase = swimmer.gone * beat;
      // A way begins and ends 200 beyond the edges, hence the 400 added to its length.
      clip.x = way > 0 ? swimmer.gone - 200 : stage.width + 200 - swimmer.gone;
      clip.y = y + Math.sin(phase) * swing;
      clip.scale.x = way;
      // The slope of the wave above, so the fish points along its path; `way` turns the sign for a
      // mirrored one.
      clip.rotation = Math.atan(Math.cos(phase) * swing * beat) * way;
      if (swimmer.gone > stage.width + 400) this.send(swimmer);
    }
  }

  /** The fish under a point, if any. */
  at(x: number, y: number): Clip | undefined {
    return this.swimmers.find(({ clip }) => {
      return Math.abs(clip.x - x) < clip.width * 0.35 && Math.abs(clip.y - y) < clip.height * 0.35;
    })?.clip;
  }
  /** A caught fish begins anew. */
  release(clip: Clip): void {
    const swimmer = this.swimmers.find((one) => one.clip === clip);
    if (swimmer) this.send(swimmer);
  }

  private send(swimmer: Swimmer): void {
    swimmer.speed = (0.05 + Math.random() * 0.08) * (Math.random() < 0.5 ? -1 : 1);
    swimmer.y = 90 + Math.random() * (stage.height - 260);
    swimmer.swing = 12 + Math.random() * 60;
    swimmer.beat = 0.004 + Math.random() * 0.006;
    swimmer.gone = 0;
    swimmer.clip.alpha = 1;
  }
}
