import { T_GBShow_Table } from '../../config/equipment';
import { packOf } from '../../config/packs';
import { ZeroBuyModel } from '../../core/model/countdowns';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { Figure } from '../parts/Figure';
import { TILE } from './OfferBoard';
import { OfferWindow } from './OfferWindow';
import type { PackUI } from './PackWindow';
import { inWords } from './priceTag';
import { SkillIcons } from './SkillIcons';

const THEME = 'divine';
const PACKS = [405, 406, 407];
/** Who praises each. */
const FIGURES = ['msb_xwp', 'msb_y', 'msb_hwsq'];
const SECOND = 1000;
/** What makes the offer: it comes once, which a pale rim keeps apart from the dark ground, and its price comes back. */
const ONCE = { color: 0xe74c0e, bold: true, outline: 0xfff4f1, outlineWidth: 2.5 };
const BACK = { color: 0xef81ff, bold: true };
/** A ring is drawn for a cell of this size. */
const RING = 100;
/** What makes the gun and its wings worth having. */
const GUN_SKILLS = [14, 13];
const RULES =
  '1、活动时限7天，到期活动永久关闭；\n2、活动每档礼包限购1次；\n3、活动礼包返还点劵将于购买起第5天通过邮件返还；';

/** What tells packs of the same price apart. */
const pieceOf = (shopId: number): string => `\n${itemName(packOf(shopId)?.rest[0]?.itemId ?? 0)}`;

/** Great equipment whose price comes back in full some days later. */
export class ZeroBuyView extends OfferWindow {
  private readonly skills = new SkillIcons(true);
  /** A light that runs round the price, and coins that shine. */
  private readonly lights = [
    new Figure({ art: 'msb', enters: '', rests: 'idle_05', x: 145, y: 40 }),
    new Figure({ art: 'msb', enters: '', rests: 'idle_04', x: 62, y: 60, scale: 0.58 }),
  ];
  /** Runes on both sides of the skills, of a gun or of a divine weapon. */
  private readonly runes = new Figure({ art: 'msb', enters: '', rests: 'idle_07', x: 154, y: 50, scale: 0.88 });
  /** Run round the gun and its wings, or round the divine weapon. */
  private readonly rings = [0, 1].map(
    () => new Figure({ art: 'msb', enters: '', rests: 'idle_06', x: TILE / 2, y: TILE / 2, scale: TILE / RING }),
  );

  constructor() {
    super({
      theme: THEME,
      title: '0元购',
      rules: RULES,
      sign: { art: 'msb', rests: 'idle_01', isWhole: true },
      event: 'refunds',
    });
  }
  protected fill(ui: PackUI): void {
    this.skills.position.set(92, 16);
    const { board, lights } = this;
    board.stageGroup.addChild(this.runes, this.skills);
    board.priceBtn.addChild(lights[0]);
    board.headGroup.addChildAt(lights[1], 0);
    // The chest with its coins stands for them.
    board.headBmp.visible = false;
    const tellTime = (): void => {
      const left = Director.getModelByKey(ZeroBuyModel).getTimerDesc(1);
      ui.timeLab.text = `剩余时间：${left}`;
    };
    tellTime();
    setRepeater(tellTime, SECOND, this);
    this.bought();
  }
  protected show(at: number): void {
    const shopId = PACKS[at];
    const pack = packOf(shopId);
    const [prize] = pack?.rest ?? [];
    if (!pack || !prize) return;
    const isSold = um().getXgLbBoughtByIds([shopId]);
    const limit = [
      { text: '返还100%点券，终身' },
      { text: '限购一次', ...ONCE },
      { text: '　限时购买\n' },
      { text: '5天后全额返还', ...BACK },
      { text: `${pack.price[1]}`, ...BACK, color: 0xfed700 },
      { text: '点券', ...BACK },
    ];
    this.board.show({ shopId, isSold, limit, figure: { art: FIGURES[at] } });
    inWords(this.board, `${pack.price[1]}元`);
    const weapon = T_GBShow_Table.getVoByKey(prize.itemId);
    this.board.nameLab.text = weapon ? `神兵-${itemName(prize.itemId)}` : '典藏玄武炮翅';
    this.skills.show(weapon?.icSkill ?? GUN_SKILLS);
    this.runes.rest(weapon ? 'idle_03' : 'idle_07');
    for (const [i, ring] of this.rings.entries()) {
      ring.rest(weapon ? 'idle_02' : 'idle_06');
      ring.visible = !weapon || i === 0;
      this.board.awardRow.children[i]?.addChildAt(ring, 1);
    }
  }
  /** Its show begins anew. */
  protected override chosenAgain(): void {
    const { board } = this;
    board.stage.clear();
    this.show(PACKS.indexOf(board.shopId));
    board.arrive();
  }
  protected override bought(): void {
    const prices = PACKS.map((id) => `${packOf(id)?.price[1] ?? 0}元`);
    this.offer(
      prices.map((price, i) =>
        prices.indexOf(price) === prices.lastIndexOf(price) ? price : price + pieceOf(PACKS[i]),
      ),
      PACKS.map((id) => um().getXgLbBoughtByIds([id])),
    );
  }
  override destroy(): void {
    clearOwner(this);
    for (const light of [...this.lights, ...this.rings, this.runes]) light.destroy();
    this.skills.destroy();
    super.destroy();
  }
}
