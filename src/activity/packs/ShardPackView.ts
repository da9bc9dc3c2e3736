import { T_Shenbingdouble_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import { NetManager } from '../../core/net/NetManager';
import { itemName } from '../../core/text/itemName';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { OfferPiece } from '../parts/OfferPiece';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'divine';
const SECRETARY = 171_001;
const RENEWAL = '购买次数上限每周刷新';
/** What is said of the odds, by weapon. */
const RULES: Readonly<Record<number, string>> = {
  91009: `碎片获取概率如下:\n碎片200个:25%\n碎片100个:25%\n碎片50个:50%\n\n${RENEWAL}`,
  [SECRETARY]: `碎片获取概率如下:\n128档位:\n碎片100个:10%\n碎片50个:20%\n碎片25个:70%\n\n328档位:\n碎片200个:25%\n碎片100个:25%\n碎片50个:50%\n\n648档位:\n碎片400个:25%\n碎片200个:25%\n碎片100个:50%\n\n${RENEWAL}`,
};

/** Coins with shards of a divine weapon or of the secretary: luck decides how many. */
export class ShardPackView extends PackWindow {
  private readonly packs: readonly number[];
  private readonly board: OfferBoard;
  private readonly piece = new OfferPiece();
  private counts: readonly AppMsg.IdState[] = [];
  private shopId: number;

  constructor(
    private readonly weapon: number,
    wanted = 0,
  ) {
    super({ theme: THEME, title: weapon === SECRETARY ? '秘书碎片' : '神兵碎片', rules: RULES[weapon] });
    this.packs = T_Shenbingdouble_Table.getAllVo().find(({ sqid }) => sqid === weapon)?.shopid ?? [];
    this.shopId = this.packs.includes(wanted) ? wanted : this.packs[0];
    this.board = new OfferBoard(THEME, this.packs.length > 1 ? PAGE : WHOLE);
  }
  protected fill(ui: PackUI): void {
    const { packs, weapon, piece, board } = this;
    (packs.length > 1 ? ui.contentGroup : ui.wholeGroup).addChild(board);
    if (packs.length > 1) {
      const names = packs.map((id) => `${packOf(id)?.price[1] ?? 0}元`);
      this.showTabs(names, packs.indexOf(this.shopId), (tab) => this.show(packs[tab]));
    }
    this.show(this.shopId);
    piece.present(weapon);
    board.present(piece, itemName(weapon));
    this.hear(Id.SBGiftInfoRes, ({ idState }: AppMsg.SBGiftInfoRes) => {
      this.counts = idState;
      this.freshLimit();
    });
    this.bought();
  }
  private show(shopId: number): void {
    this.shopId = shopId;
    const rest = (packOf(shopId)?.rest ?? []).flatMap((shards) =>
      [1, 2, 4].map((times) => ({ ...shards, count: shards.count * times })),
    );
    this.board.show({ shopId, rest });
    this.freshLimit();
  }
  private freshLimit(): void {
    const times = T_Shenbingdouble_Table.getLimitCountByShopid(this.shopId);
    const count = Number(this.counts.find(({ id }) => id === this.shopId)?.state ?? 0);
    this.board.setLimit(`随机获得其中一种　限购:${count}/${times}`, times > 0 && count >= times);
  }
  protected override bought(): void {
    NetManager.send(new AppMsg.SBGiftInfoReq(), Id.SBGiftInfoReq);
  }
  override destroy(): void {
    this.piece.destroy();
    this.board.destroy();
    super.destroy();
  }
}
