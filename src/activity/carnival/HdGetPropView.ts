import { T_HdjnhPix_Table } from '../../config/events';
import { panel, wearing } from '../../core/kitThemes';
import type { Wait } from '../../core/motion/script';
import { PopUp } from '../../core/ui/PopUp';
import { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import { cardKey } from './AlbumPage';
import type { Dress } from './dresses';

/** A card as draws and packs tell of it: `state` are the coins that came in its place when it was there already. */
export interface Got {
  id: number;
  state: number;
  score: number;
}

const getSkin = ({ theme }: Dress) => {
  const { words, button, worth } = wearing(theme);
  return panel(
    '获得图鉴',
    560,
    470,
    {
      guangGroup: group({ x: 280, y: 190 }),
      iconBmp: picture('', { x: 280, y: 180, width: 165, height: 198, middle: true }),
      nameLab: words('', { centerX: 0, y: 292, size: 25, bold: true }),
      info1Lab: worth('', { centerX: 0, y: 326, size: 24 }),
      info2Lab: words('该图鉴您已获得,系统将为您转换成等价值的金币', { centerX: 0, y: 358, size: 19 }),
      closeBtn: button('我知道了', { x: 280, y: 418, width: 210, height: 68, size: 28 }),
    },
    theme,
  );
};
class GetUI extends skinned(getSkin({ theme: 'carnival' } as Dress), PopUp) {}

/** Shows a card that has just been got. */
export class HdGetPropView extends GetUI {
  constructor(dress: Dress, { id, state, score }: Got) {
    super(getSkin(dress));
    const card = T_HdjnhPix_Table.getVoById(id);
    if (card) {
      this.iconBmp.key = cardKey(dress, card);
      this.nameLab.text = `《${dress.albums[card.type - 2]}图鉴》第${card.subType}张`;
    }
    this.info1Lab.text = score ? `恭喜获得:${score}积分` : '';
    this.info2Lab.visible = state > 0;
    const glow = this.guangGroup.addChild(new Clip('ef_getprop2'));
    glow.play('play');
  }
}
/** Goes on when the player has closed it. */
export const cardSeen =
  (dress: Dress, got: Got): Wait =>
  (go) => {
    const view = new HdGetPropView(dress, got);
    let isGone = false;
    view.once('removed', () => {
      if (isGone) return;
      isGone = true;
      view.destroy();
      go();
    });
    view.open();
    return () => {
      isGone = true;
      view.destroy();
    };
  };
