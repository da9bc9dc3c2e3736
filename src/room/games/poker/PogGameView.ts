import { DBFactory } from '../../../core/armature/DBFactory';
import { carved, gold } from '../../../core/kit';
import { Act, after, all, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { MathUtils } from '../../../core/util/MathUtils';
import { Clip } from '../../../engine/clip';
import { type Container, Group, Picture, stage } from '../../../engine/display';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { type CardVO, HandShow } from './cards';
import { TurnCard } from './TurnCard';

/** Art is drawn for a stage of this height. */
const HIGH = 720;
const FELT = { width: 1000, height: 397 };
/** A curtain is drawn so wide, and hangs from a shell in the middle of the stage, which it carries whole. */
const CURTAIN = { width: 680, shell: 614 };
/** So far it swings beyond its place, and is as much wider. */
const SWING = 70;
const WAYS = 18;
const PITCH = 300;
const TABLE = 150;
const SECONDS = 10;
/** Between two cards that turn by themselves. */
const NEXT = 300;

/** Light runs round a card that its player may turn. */
class PogGameCardView extends TurnCard {
  private readonly wrap = new UIWrap(this, ...DARKENS);
  private readonly glow = this.addChildAt(new Clip('pog_lg', 'pog_lg'), 0);

  constructor(card: CardVO) {
    super(card);
    Object.assign(this.glow, { x: -130, y: -160, blendMode: 'add', eventMode: 'none' });
    this.glow.play('play');
    this.wrap.onClick = () => this.playAni(10);
  }
  protected override shows(): void {
    SoundMgr.playSound('yjml_lucky_flop');
  }
  protected override turns(): void {
    this.glow.destroy();
    this.wrap.destroy();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.wrap.destroy();
    super.destroy();
  }
}

/** A mermaid deals three cards to who has caught her fish; he turns them, or they turn when his time is over. */
export class PogGameView extends Group {
  private readonly board = new Group();
  private readonly curtains: Container[];
  private stop = (): void => {};

  constructor() {
    super();
    const { width, height } = stage;
    this.width = width;
    this.height = height;
    // Nobody aims through the table.
    this.eventMode = 'static';
    const felt = Math.max(width / FELT.width, height / FELT.height);
    const ground = Object.assign(new Picture('pog_ground_png'), { middle: true, x: width / 2, y: height / 2 });
    ground.scale.set(felt);
    const half = ((width / 2 + SWING) * CURTAIN.width) / CURTAIN.shell;
    this.curtains = ['pog_left_png', 'pog_right_png'].map((key) =>
      Object.assign(new Picture(key), { width: half, height, eventMode: 'none' }),
    );
    Object.assign(this.board, { x: width / 2, y: height / 2, scale: height / HIGH });
    this.addChild(ground, ...this.curtains, this.board);
  }

  /** Ends when the hand has been named; its picture stays. */
  *play(cards: readonly CardVO[], hand: number): Script {
    const [left, right] = this.curtains;
    const { width } = stage;
    left.x = -left.width;
    right.x = width;
    tween<Container>(left).to({ x: -SWING }, 400, ease.backOut);
    tween<Container>(right).to({ x: width + SWING - right.width }, 400, ease.backOut);

    const dealer = this.board.addChild(DBFactory.instance.creatArmature('pog', 'pog', 'pog'));
    dealer.eventMode = 'none';
    SoundMgr.playSound('ryjj_lucky_deal');
    yield new Act(dealer, 'pog_span').end;
    const way = MathUtils.randomInt(1, WAYS);
    yield new Act(dealer, `pog_${way}`, `pog_${way}_idle`).end;

    const lying = MathUtils.shuffle([...cards]);
    yield* this.choose(lying);
    dealer.destroy();
    yield this.board.addChild(new HandShow()).play(lying, hand);
  }
  private *choose(lying: readonly CardVO[]): Script {
    const table = this.board.addChild(new Group());
    const cards = lying.map((card, i) =>
      table.addChild(Object.assign(new PogGameCardView(card), { label: `card${i + 1}`, x: PITCH * (i - 1), y: TABLE })),
    );
    const time = table.addChild(gold('', { middle: true, x: -330, y: -190, size: 80 })({}));
    table.addChild(carved('点击翻牌', 40, { middle: true, x: 330, y: -190 })({}));
    this.stop = run(
      (function* () {
        for (let left = SECONDS; left > 0; left--) {
          time.text = `${left}s`;
          yield after(1000);
        }
        time.text = '';
        for (const [i, card] of cards.entries()) card.playAni(NEXT * i);
      })(),
    );
    yield all(...cards.map(({ opened }) => opened));
    this.stop();
    table.destroy({ children: true });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stop();
    for (const curtain of this.curtains) removeTweens(curtain);
    super.destroy({ children: true });
  }
}
