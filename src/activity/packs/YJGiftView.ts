/*
 * Offers pack 807 with its rewards in three possible amounts and weapon 91009 as the showpiece.
 * The number already bought comes from the server: fill draws the board with 0, starts to listen
 * and then calls bought(), which only sends the request. The answer rewrites the limit line.
 */
import { T_Shenbingdouble_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import { NetManager } from '../../core/net/NetManager';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';
import { itemName, Showpiece } from './Showpiece';

const THEME = 'divine';
const PACK = 807;
const WEAPON = 91009;
const RULES = '碎片获取概率如下:\n碎片200个:25%\n碎片100个:25%\n碎片50个:50%\n\n购买次数上限每周刷新';

/** Coins with shards of the newest divine weapon: luck decides how many. */
export class YJGiftView extends PackWindow {
  private readonly board = new OfferBoard(THEME, WHOLE);
  private readonly piece = new Showpiece();
  private readonly times = T_Shenbingdouble_Table.getLimitCountByShopid(PACK);

  constructor() {
    super({ theme: THEME, title: '神兵碎片', rules: RULES });
  }
  protected fill(ui: PackUI): void {
    ui.wholeGroup.addChild(this.board);
    // Each reward is listed at one, two and four times its count, so 50 shards would show as 50,
    // 100 and 200.
    const rest = (packOf(PACK)?.rest ?? []).flatMap((shards) =>
      [1, 2, 4].map((times) => ({ ...shards, count: shards.count * times })),
    );
    this.board.show({ shopId: PACK, rest, mark: '随机获得其一', limit: `限购:0/${this.times}` });
    this.piece.present(WEAPON);
    this.board.present(this.piece, itemName(WEAPON));
    this.hear(Id.SBGiftInfoRes, ({ idState }: AppMsg.SBGiftInfoRes) => {
      // A pack that the answer doesn't list counts as bought 0 times.
      const count = Number(idState.find(({ id }) => id === PACK)?.state ?? 0);
      // A limit of 0 never marks the pack as sold out, whatever the count.
      this.board.setLimit(`限购:${count}/${this.times}`, this.times > 0 && count >= this.times);
    });
    this.bought();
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
