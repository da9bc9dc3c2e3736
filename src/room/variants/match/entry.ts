import { PropEnum, ShopIndex } from '../../../config/enums/items';
import { RequesetRoomState } from '../../../config/enums/status';
import { matchFee, type T_Match, T_Match_Table } from '../../../config/rooms';
import type { Reward } from '../../../config/table';
import { CONFIG } from '../../../core/CONFIG';
import { carved } from '../../../core/kit';
import type { DjsObj } from '../../../core/model/DjsObj';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { IconUtil } from '../../../core/res/IconUtil';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { askPlayer } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import type { Picture } from '../../../engine/display';
import { picture, row } from '../../../engine/skin';
import type { Label } from '../../../engine/text';

const { GOLD, GEM, FORGE_STONE, FISH_TICKIT } = PropEnum;
const GEMS = 0xfb8f20;

/** The match that was chosen in the hall; who comes another way plays the first. */
export const matchHere = (): T_Match =>
  (CONFIG.tMatch as T_Match | undefined) ?? T_Match_Table.getVoListByRoomId(RequesetRoomState.DjsRoom)[0];
/** How the own player stands. */
export const standing = (): DjsObj | null | undefined =>
  Director.getModelByKey(RoomModel).getRoomerById(um().getUserId())?.getDjsObj();

const ICON = 26;
/** The foot of a key that enters a run: what that costs. */
export const fee = (y: number) =>
  row({ centerX: 0, y, height: ICON, gap: 6, across: 'middle' }).with({
    feeIcon: picture('', { width: ICON, height: ICON }),
    feeLab: carved('', 21),
  });
export const showFee = ({ feeIcon, feeLab }: { feeIcon: Picture; feeLab: Label }): void => {
  const { item, count } = feeNow();
  feeIcon.visible = count > 0;
  feeIcon.key = IconUtil.getPropRes(item);
  feeLab.text = count ? CONFIG.reconvertCount(item, count) : '免费';
};

const held = (item: number): number => {
  if (item === GOLD) return um().getCoins();
  return item === FISH_TICKIT ? um().getFishTicket() : CONFIG.getPropNum(item);
};
const feeNow = () => matchFee(matchHere(), standing()?.joinTime ?? 0);
/** What the next run takes from the purses: a gem stands for each forge stone that is missing. */
export const costNow = (): Reward[] => {
  const { item, count } = feeNow();
  const gems = item === FORGE_STONE ? Math.max(0, CONFIG.deductGem(count)) : 0;
  const cost = [
    { itemId: item, count: count - gems },
    { itemId: GEM, count: gems },
  ];
  return cost.filter((part) => part.count);
};
/** Enters; whoever lacks the fee hears that. */
const enterWith = (lacks: (item: number) => void): void => {
  const { item, count } = feeNow();
  const enter = (): void => _Notification_.send(NotifyEnum.SIGN_UP_DJS);
  const gems = item === FORGE_STONE ? CONFIG.deductGem(count) : -1;
  if (held(item) >= count) enter();
  else if (gems > 0) {
    const text = [{ text: '符石不足,可用' }, { text: `${gems}钻石`, color: GEMS }, { text: '代替' }];
    askPlayer(text, enter).setOkBtnLabel('开始比赛');
  } else lacks(item);
};
/** From the board of the match: what is missing can be bought. */
export const signUp = (): void =>
  enterWith((item) => {
    if (item === GOLD) askPlayer('金币不足，是否前往购买金币', () => CONFIG.openShop(ShopIndex.Gold));
    else if (item === FORGE_STONE) askPlayer('符石不足，是否前往购买符石', () => CONFIG.openShop(ShopIndex.Prop));
    else popTips('渔票数量不够参与此次比赛~');
  });
const LACKS: Readonly<Record<number, string>> = { [GOLD]: '金币不足~', [FISH_TICKIT]: '渔票不足~' };
/** From the result of a run. */
export const signUpAgain = (): void => enterWith((item) => popTips(LACKS[item] ?? '符石不足~'));
