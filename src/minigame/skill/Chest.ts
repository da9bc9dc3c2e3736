import { DBFactory } from '../../core/armature/DBFactory';
import { Act, run, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Group } from '../../engine/display';

const ART = 'ft_tong';
const CLOSED = 'ting_01';
/** What may sit in a chest, and what it is worth. */
export const CONTENTS = [
  { name: 'jinbi', no: '01', score: 2000, sound: 's_suc' },
  { name: 'jinbi', no: '02', score: 6000, sound: 's_suc' },
  { name: 'jinbi', no: '03', score: 10_000, sound: 's_suc' },
  { name: 'haidao', no: '01', score: 0, sound: 's_fail' },
] as const;
type Content = (typeof CONTENTS)[number];

/** A chest in the sand: it opens, shows what it holds, and closes again unless somebody is quick. */
export class Chest extends Group {
  private readonly db = this.addChild(DBFactory.instance.creatArmature(ART, ART, ART));
  private content?: Content;
  private stop?: () => void;
  private tapped?: (content: Content) => void;

  constructor() {
    super();
    this.db.eventMode = 'static';
    this.db.on('pointertap', this.hit, this);
    this.rest();
  }
  /** Each looks out when it likes. */
  private rest(): void {
    this.db.play(CLOSED, 0, Math.random());
  }
  /** It comes out of the sand; a moment in it calls the start. */
  appear(): Wait {
    const act = new Act(this.db, 'chuxian_01', CLOSED);
    return act.at('start');
  }
  /** Opens it. It comes when the chest has closed by itself; `tapped` hears of a quick hand. */
  open(content: Content, tapped: (content: Content) => void): Wait {
    return (go) => {
      this.stop?.();
      this.tapped = tapped;
      this.content = content;
      this.stop = run(this.live(content), () => go());
      return () => {};
    };
  }
  private *live({ name, no }: Content): Script {
    yield new Act(this.db, `${name}chuxian_${no}`).end;
    yield new Act(this.db, `${name}chixu_${no}`).end;
    this.lock();
    yield new Act(this.db, `${name}huishou_${no}`, CLOSED).end;
  }
  private hit(): void {
    const { content, tapped } = this;
    if (!content || !tapped) return;
    this.lock();
    tapped(content);
  }
  /** What the quick hand has brought. */
  *burst({ name, no, sound }: Content): Script {
    this.stop?.();
    SoundMgr.playSound(sound);
    yield new Act(this.db, `${name}jida_${no}`, CLOSED).end;
  }
  /** Taps count no more. */
  lock(): void {
    this.tapped = undefined;
  }
  close(): void {
    this.stop?.();
    this.lock();
    this.rest();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stop?.();
    DBFactory.instance.destory(this.db);
    super.destroy({ children: true });
  }
}
