import { T_EquipEffect_Table, T_GBShow_Table } from '../../config/equipment';
import { packOf } from '../../config/packs';
import { ZeroBuyModel } from '../../core/model/countdowns';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { popTips } from '../../core/ui/tips';
import { Picture } from '../../engine/display';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { PAGE } from '../EventWindow';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow } from './PackWindow';
import { Showpiece } from './Showpiece';

const THEME = 'divine';
const PACKS = [405, 406, 407];
const SECOND = 1000;
/** What makes the gun and its wings worth having. */
const GUN_SKILLS = [14, 13];
const SKILL = 58;
const RULES =
  '1、活动时限7天，到期活动永久关闭；\n2、活动每档礼包限购1次；\n3、活动礼包返还点劵将于购买起第5天通过邮件返还；';

/** Great equipment whose price comes back in full some days later. */
export class ZeroBuyView extends PackWindow {
  private readonly board = new OfferBoard(THEME, PAGE);
  private readonly piece = new Showpiece();
  private skills: Picture[] = [];
  private at = Math.max(
    0,
    PACKS.findIndex((id) => !um().getXgLbBoughtByIds([id])),
  );

  constructor() {
    super({ theme: THEME, title: '零元购', rules: RULES });
  }
  protected fill(ui: PackUI): void {
    ui.contentGroup.addChild(this.board);
    const names = PACKS.map((id) => `${packOf(id)?.price[1] ?? 0}元`);
    this.showTabs(names, this.at, (tab) => this.show(tab));
    const tellTime = (): void => {
      const left = Director.getModelByKey(ZeroBuyModel).getTimerDesc(1);
      ui.timeLab.text = left && `剩余时间：${left}`;
    };
    tellTime();
    setRepeater(tellTime, SECOND, this);
    this.show(this.at);
  }
  private show(at: number): void {
    this.at = at;
    const shopId = PACKS[at];
    const pack = packOf(shopId);
    const [prize] = pack?.rest ?? [];
    if (!pack || !prize) return;
    const isSold = um().getXgLbBoughtByIds([shopId]);
    const limit = `返还100%点券，终身限购一次：5天后全额返还${pack.price[1]}点券`;
    this.board.show({ shopId, isSold, limit });
    this.piece.present(prize.itemId);
    const weapon = T_GBShow_Table.getVoByKey(prize.itemId);
    this.board.present(this.piece, weapon ? `神兵-${itemName(prize.itemId)}` : '典藏玄武炮翅');
    this.showSkills(weapon?.icSkill ?? GUN_SKILLS);
  }
  /** A tap on a skill tells what it does. */
  private showSkills(ids: readonly number[]): void {
    for (const skill of this.skills) skill.destroy();
    this.skills = ids.flatMap((id, i) => {
      const record = T_EquipEffect_Table.getVoByKey(id);
      if (!record) return [];
      const icon = new Picture(`${record.res}_png`);
      Object.assign(icon, { width: SKILL, height: SKILL, x: 12, y: 12 + (SKILL + 8) * i, eventMode: 'static' });
      icon.on('pointertap', () => popTips(`${record.name}：${record.lv1Desc}`));
      return this.board.stageGroup.addChild(icon);
    });
  }
  protected override bought(): void {
    this.show(this.at);
  }
  override destroy(): void {
    clearOwner(this);
    this.piece.destroy();
    this.board.destroy();
    super.destroy();
  }
}
