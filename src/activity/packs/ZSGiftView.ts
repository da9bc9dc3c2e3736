import { T_Shop_Table } from '../../config/general';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import { OfferBoard } from './OfferBoard';
import { PackPager } from './PackPager';
import { type PackUI, PackWindow } from './PackWindow';

const THEME = 'gods';
/** From which gun on each pack is the right one. */
const PACKS: readonly [pack: number, fromGun: number][] = [
  [111, 0],
  [112, 28],
  [113, 33],
  [214, 44],
  [215, 54],
];

/** The page to open on: the pack for a gun, or the next one down that is still to be had. */
const pageFor = (listed: readonly number[], gun: number): number => {
  const fitting = PACKS.findLast(([pack, from]) => gun >= from && listed.includes(pack));
  return Math.max(0, listed.indexOf(fitting?.[0] ?? 0));
};
const isSold = (id: number): boolean =>
  (T_Shop_Table.getVoById(id)?.dayLimit ?? 0) !== 0 && um().getXgLbBoughtByIds([id]);

/** Packs of energy for each size of gun, once a day. */
export class ZSGiftView extends PackWindow {
  private readonly pager = new PackPager();
  private boards: OfferBoard[] = [];

  constructor(private wanted = -1) {
    super({ theme: THEME, title: '众神礼包' });
  }
  protected fill(ui: PackUI): void {
    ui.contentGroup.addChild(this.pager);
    // Without tabs the pages stand in the middle.
    ui.contentGroup.x = (ui.root.width - ui.contentGroup.width) / 2;
    this.list();
  }
  /** What can be bought today, each on its board. */
  private list(): void {
    const { contentGroup } = this.ui;
    const listed = PACKS.map(([id]) => id).filter((id) => !isSold(id));
    this.boards = listed.map((shopId) => {
      const board = new OfferBoard(THEME, { width: contentGroup.width, height: contentGroup.height });
      board.show({ shopId, limit: '每日限购：0/1' });
      return board;
    });
    this.pager.visible = listed.length > 0;
    if (!listed.length) {
      popTips('真厉害,礼包都被你买空了~');
      return;
    }
    const at = listed.indexOf(this.wanted);
    this.pager.show(this.boards, at >= 0 ? at : pageFor(listed, um().getMaxGunID()));
  }
  protected override bought(): void {
    for (const board of this.boards) {
      const isGone = isSold(board.shopId);
      board.setLimit(`每日限购：${Number(isGone)}/1`, isGone);
    }
  }
  /** Also those come back that were sold out when it opened. */
  protected override renew(): void {
    const old = this.boards;
    this.wanted = old[this.pager.at]?.shopId ?? this.wanted;
    this.list();
    for (const board of old) board.destroy();
  }
  override destroy(): void {
    this.pager.destroy();
    super.destroy();
  }
}
