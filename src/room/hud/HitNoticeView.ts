/*
 * Builds the banner that slides in from the right edge of the stage, waits there and slides out
 * again, to tell of a catch or of a deed done to a boss. One view serves notice after notice:
 * show() overwrites the pictures and texts left by the previous one and starts the movement anew.
 * When the banner is out and off its parent, it calls done, which is where HitNoticeManager puts
 * up the next notice.
 */
import { T_Fish_Table, T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold, words } from '../../core/kit';
import { IconUtil } from '../../core/res/IconUtil';
import { fitText } from '../../core/ui/fitText';
import { StringUtils } from '../../core/util/StringUtils';
import { Clip } from '../../engine/clip';
import { stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';

const [WIDE, HIGH] = [334, 116];
const SLIDE = 300;
const [STAYS, DEED_STAYS] = [3500, 3000];
const NAME = 164;

const HitNoticeSkin = group({ width: WIDE, height: HIGH }).with({
  guangGroup: group({ x: 62, y: 58 }),
  ground: picture('cui_well_png', { borders: 16, ...ALL, left: 40 }),
  bossBmp: picture('', { x: 62, y: 58, middle: true }),
  vipBmp: picture('', { x: 130, y: 10, width: 26, height: 29 }),
  nameLab: words('', { x: 162, y: 12, size: 21, bold: true }),
  deedLab: gold('', { x: 130, y: 42, size: 25 }),
  bossName: picture('', { y: 56, scale: 0.75, middle: true }),
  coinBmp: picture('', { x: 130, y: 74, width: 32, height: 32 }),
  numLab: gold('', { x: 168, y: 76, size: 25 }),
});

/** Tells who has caught a boss, and for how much. */
export class HitNoticeView extends skinned(HitNoticeSkin) {
  private readonly glow = new Clip('taskgetmc', 'bossbb');

  constructor() {
    super();
    this.eventMode = 'none';
    this.y = 80;
    this.glow.rate = 8;
    this.glow.position.set(-100, -150);
    this.glow.scale.y = 1.2;
    this.guangGroup.addChild(this.glow);
  }
  show({ fishid, userName, userVip, coinNum, isCoin }: AppMsg.HitNotice, deed: string, done: () => void): void {
    const fish = T_Fish_Table.getVoByKey(fishid);
    const { icon, resType } = IconUtil.getFishResById(fishid);
    // Without a resType the icon of the fish's kind stands in, drawn at scale 1.5 instead of 0.5.
    this.bossBmp.key = resType ? icon : `fishkind_${T_FishKinds_Table.getVoByKey(fishid)?.fishkindIcon}_png`;
    this.bossBmp.scale.set(resType ? 0.5 : 1.5);
    this.bossName.key = fish && `c_${fish.resRunUrl}_f_png`;
    this.deedLab.text = deed;
    // The name is placed by its middle; it moves 42 pixels right to leave room for the deed, whose
    // text begins at 130.
    this.bossName.x = deed ? 264 : 222;
    this.vipBmp.key = `cui_vipLv${userVip}_png`;
    // Who strikes the boss of the whole world is named in full.
    fitText(this.nameLab, deed ? userName : StringUtils.replaceStr(userName), 21, NAME);
    this.coinBmp.key = isCoin === 1 ? 'room_bossf3_png' : 'room_bossf4_png';
    this.numLab.text = CONFIG.reconvertHB(Number(coinNum));
    this.glow.play('play');
    // A notice shown while an earlier one still moves takes its place, and the earlier one's done
    // is dropped with its tween.
    removeTweens(this);
    this.x = stage.width;
    // On a stage 1000 wide it goes from 1000 to 666, rests 3.5 seconds, or 3 with a deed, and
    // leaves to 1200.
    tween<HitNoticeView>(this)
      .to({ x: stage.width - WIDE }, SLIDE)
      .wait(deed ? DEED_STAYS : STAYS)
      .to({ x: stage.width + 200 }, SLIDE)
      .call(() => {
        this.glow.stop();
        // This must come before done: the manager adds this same view again inside that call, and
        // removing it afterwards would take down the new notice.
        this.removeFromParent();
        done();
      });
  }
  override destroy(): void {
    removeTweens(this);
    super.destroy({ children: true });
  }
}
