/*
 * Shows a card that was just obtained and lets a script or a caller wait until it has been looked
 * at. cardSeen picks the popup: an animated one if the dress has a show of its own, a plain panel
 * otherwise. Both take the same Got, and both are destroyed by cardSeen when they leave the
 * screen, after which the waiting side goes on.
 */
import { T_HdjnhPix_Table } from '../../config/events';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, words } from '../../core/kit';
import { panel, wearing } from '../../core/kitThemes';
import { Act, run, type Script, tapped, type Wait } from '../../core/motion/script';
import { PopUp } from '../../core/ui/PopUp';
import { Clip } from '../../engine/clip';
import { Picture } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { cardKey } from './AlbumPage';
import type { CardShow, Dress } from './dresses';

/** A card as draws and packs tell of it: `state` are the coins that came in its place when it was there already. */
export interface Got {
  /**
   * Looked up in T_HdjnhPix_Table for the picture and the name.
   */
  id: number;
  state: number;
  /**
   * At 0 the line about points is left out in both popups.
   */
  score: number;
}

const CONVERTED = '该图鉴您已获得,系统将为您转换成等价值的金币';
const POINTS = { size: 30, bold: true, color: 0xfde780 };

const getSkin = ({ theme }: Dress) => {
  const { words, button, worth } = wearing(theme);
  return panel(
    '获得图鉴',
    560,
    470,
    {
      guangGroup: group({ x: 280, y: 190 }),
      iconBmp: picture('', { x: 280, y: 180, width: 165, height: 198, middle: true }),
      nameLab: words('', { centerX: 0, y: 284, size: 25, bold: true }),
      info1Lab: worth('', { centerX: 0, y: 315, size: 24 }),
      info2Lab: words(CONVERTED, { centerX: 0, y: 358, size: 22 }),
      closeBtn: button('我知道了', { x: 280, y: 418, width: 210, height: 68, size: 28 }),
    },
    theme,
  );
};
/**
 * The cast holds because getSkin reads nothing but `theme`; the constructor below passes the skin
 * for the real dress.
 */
class GetUI extends skinned(getSkin({ theme: 'carnival' } as Dress), PopUp) {}

/** Shows a card that has just been got. */
export class HdGetPropView extends GetUI {
  constructor(dress: Dress, { id, state, score }: Got) {
    super(getSkin(dress));
    const card = T_HdjnhPix_Table.getVoById(id);
    // An id the table does not know leaves picture and name blank, but the popup still opens.
    if (card) {
      this.iconBmp.key = cardKey(dress, card);
      this.nameLab.text = card.name;
    }
    const points = { text: `${score}`, color: 0xffff98, size: 35, outline: wearing(dress.theme).outline };
    this.info1Lab.runs = score ? [{ text: '恭喜获得:' }, points, { text: '积分' }] : [];
    this.info2Lab.visible = state > 0;
    const glow = this.guangGroup.addChild(new Clip('ef_getprop2'));
    glow.play('play');
  }
}
const ShowSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ ...ALL, middle: true }).with({
    dbGroup: group({ centerX: 0, centerY: -20, width: 0, height: 0 }),
    info2Lab: words(CONVERTED, { centerX: 0, centerY: 230, size: 24, visible: false }),
    closeTips: words('点击任意位置继续', { centerX: 0, centerY: 274, size: 24, visible: false }),
  }),
});
/** Carries the card in a show of its own; when that has played, a tap anywhere goes on. */
class HdNewGetPropView extends skinned(ShowSkin, PopUp) {
  /**
   * Ends the running script, wherever it is waiting.
   */
  private readonly stop: () => void;
  /**
   * Hands the armature back to the factory under the name it was built with.
   */
  private readonly end: () => void;

  constructor(dress: Dress, look: CardShow, got: Got) {
    super();
    const db = this.dbGroup.addChild(DBFactory.instance.buildArmature(look.art, look.art, look.art));
    this.end = () => DBFactory.instance.destory(db, look.art);
    const card = T_HdjnhPix_Table.getVoById(got.id);
    const face = Object.assign(new Picture(card ? cardKey(dress, card) : ''), { middle: true });
    face.scale.set(look.size);
    // Card and points are put into named places of the armature before the script starts, so they
    // are there when the entrance plays.
    db.put('icon', face);
    if (got.score)
      db.put(look.points, Object.assign(new Label({ ...POINTS, text: `积分:${got.score}` }), { middle: true }));
    // Comes last because the script works on the armature filled above.
    this.stop = run(this.play(new Act(db, look.span, look.idle), got.state > 0));
  }
  /**
   * Waits for the 'show' moment before telling of a conversion, then for the end of the entrance.
   * Only then does the popup take taps, so an early tap cannot cut the show short.
   */
  private *play(entrance: Act, isConverted: boolean): Script {
    yield entrance.at('show');
    this.info2Lab.visible = isConverted;
    yield entrance.end;
    this.closeTips.visible = true;
    this.eventMode = 'static';
    yield tapped(this);
    this.close();
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The script stops before the armature is handed back, since it still drives it.
    this.stop();
    this.end();
    super.destroy();
  }
}
/** Goes on when the player has closed it. */
export const cardSeen =
  (dress: Dress, got: Got): Wait =>
  (go) => {
    const view = dress.show ? new HdNewGetPropView(dress, dress.show, got) : new HdGetPropView(dress, got);
    // Makes sure that `go` runs once at most, and not at all after a cancel.
    let isGone = false;
    view.once('removed', () => {
      if (isGone) return;
      isGone = true;
      view.destroy();
      go();
    });
    view.open();
    // Cancels the wait: the flag is set first, so a 'removed' that the destroying sets off does
    // not count as the player closing the card.
    return () => {
      isGone = true;
      view.destroy();
    };
  };
