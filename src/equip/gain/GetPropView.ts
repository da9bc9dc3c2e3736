/*
 * Shows a piece that the player received and offers to put it on. `setData` stores the piece,
 * starts the show and listens for skin changes; the tips on stars and skills follow when the
 * entrance is over, and just for a new piece. The cross, the button and a matching skin change all
 * end in `close`, which resets the view and may go on to the star show.
 */
import { ChangeGunState, BagItemType as Type } from '../../config/enums/items';
import { T_EquipEffect_Table, T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table } from '../../config/equipment';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { ConvertModel, type QueuedView } from '../../core/model/ConvertModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_, EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { AppMsg, MsgActionDefine } from '../../proto';
import { lasting, nameOf, Occasion, PieceStage, RESONANT, typeOf } from './stage';

const CHANGES: Readonly<Record<number, ChangeGunState>> = {
  [Type.WING]: ChangeGunState.CHANGE_WING,
  [Type.GB]: ChangeGunState.CHANGE_GB,
  [Type.HEAD_KUANG]: ChangeGunState.CHANGE_KUANG,
  [Type.MISHU]: ChangeGunState.CHANGE_MS,
};
/** So many new stars are a show of their own. */
const MOST_STARS = 5;

/**
 * The first table that knows the item decides, even if its record has no skills; the result is
 * then an empty list.
 */
const skillsOf = (itemId: number): readonly number[] =>
  (T_GunShow_Table.getVoByKey(itemId) ?? T_FlyShow_Table.getVoByKey(itemId) ?? T_GBShow_Table.getVoByKey(itemId))
    ?.icSkill ?? [];

/** New equipment arrives, and can be put on at once. */
export class GetPropView extends PieceStage implements QueuedView<[AppMsg.EquipItem]> {
  isShowing = false;
  private item!: AppMsg.EquipItem;

  constructor() {
    super();
    this.bindUIClick(this.crossBtn, this.close);
    this.bindUIClick(this.btnGet, this.wear);
  }

  setData(item: AppMsg.EquipItem): void {
    this.item = item;
    this.isShowing = true;
    SoundMgr.playSound('getAward');
    const type = typeOf(item.itemId);
    const isNew = item.isNew === 1;
    this.show(item.itemId, nameOf(item.itemId) + lasting(item), isNew ? Occasion.New : Occasion.Again, () => {
      if (!isNew) return;
      // The star tip stays hidden when the piece brings no stars.
      if (item.newStar) this.tellStars(type, '增加', item);
      this.tellSkills();
    });
    const player = Director.getModelByKey(UserModel);
    const worn = [player.getWingId(), player.getCurSkinId(), player.getMSId(), player.getGBId()];
    // There is nothing to put on when one of the four worn ids is this item, and a BAO never gets
    // the button.
    this.btnGet.visible = !worn.includes(item.itemId) && type !== Type.BAO;
    this.btnLab.text = type === Type.SUPER_WEAPON ? '去看看' : '立即装备';
    // `reset` removes this listener with the same three arguments, so it lives just as long as the
    // piece is on show.
    EventCenter.addMsg(CenterEvent.CHANGE_SKIN, this.worn, this);
  }
  private tellSkills(): void {
    // Skill ids without a record drop out here, so the places below are filled without gaps.
    const skills = skillsOf(this.item.itemId).flatMap((id) => T_EquipEffect_Table.getVoByKey(id) ?? []);
    const fresh = skills.filter(({ isupshow }) => isupshow === 1);
    const tips = [
      [this.lTipsGroup0, this.licon0, this.info0Lab],
      [this.lTipsGroup1, this.licon1, this.info1Lab],
    ] as const;
    // There are two places: with one fresh skill the second tip is hidden, and with three the last
    // one isn't told.
    tips.forEach(([tip, icon, words], i) => {
      const skill = fresh[i];
      tip.visible = skill !== undefined;
      if (!skill) return;
      icon.key = skill.upres.includes('flygun') ? `cui_${skill.upres}_circle_png` : `${skill.upres}_png`;
      words.text = skill.updesc;
    });
  }

  private wear(): void {
    const { itemId } = this.item;
    const type = typeOf(itemId);
    // This type is put on in a window of its own, so no request is sent from here.
    if (type === Type.SUPER_WEAPON) {
      this.close();
      CONFIG.openSuperWeapon();
      return;
    }
    // A wing asks for CHANGE_WING; a type that CHANGES doesn't list, such as a battery, falls back
    // to CHANGE_SKIN.
    const request = new AppMsg.ChangeGunReq({ type: CHANGES[type] ?? ChangeGunState.CHANGE_SKIN, changeValue: itemId });
    NetManager.send(request, MsgActionDefine.ChangeGunReq);
    // A frame shows at once: the model and the head are updated without waiting for the server's
    // answer.
    if (type === Type.HEAD_KUANG) {
      Director.getModelByKey(UserModel).setCurKuangId(itemId);
      _Notification_.send(NotifyEnum.UPDATE_HEAD, { type: 2, id: itemId });
    }
    this.close();
  }
  /** Put on elsewhere: nothing is left to ask. */
  private worn({ data }: { data: AppMsg.ChangeGunRes }): void {
    if (data.skinId === this.item.itemId) this.close();
  }
  private close(): void {
    // A tap and the skin change can both ask to close; the second one finds the view already
    // reset.
    if (!this.isShowing) return;
    this.reset();
    const { itemId, isLvUp, oldStar, newStar } = this.item;
    const resonance = RESONANT[typeOf(itemId)];
    const gained = newStar - oldStar;
    // From 3 to 5 stars gains 2 and opens the star show. From 2 to 8 gains 6, which is above
    // MOST_STARS, so the view just closes.
    if (!isLvUp || !resonance || gained < 1 || gained > MOST_STARS) return;
    Director.getModelByKey(ConvertModel).pauseUpdate = true;
    CONFIG.openGMUpLv(resonance.kind, true, gained, oldStar, newStar);
  }
  reset(): void {
    EventCenter.removeMsg(CenterEvent.CHANGE_SKIN, this.worn, this);
    this.isShowing = false;
    this.rest();
  }
}
