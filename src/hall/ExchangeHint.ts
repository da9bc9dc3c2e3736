import { RoomGuideEnum } from '../config/enums/status';
import { CONFIG } from '../core/CONFIG';
import { Guide } from '../core/guide/Guide';
import { GuideForBase, placeOf } from '../core/guide/GuideForBase';
import { after, run, type Script } from '../core/motion/script';
import { Director } from '../core/screens/Director';
import { um } from '../core/session/player';
import type { Container } from '../engine/display';
import { FOOT } from './places';

/** The player holds fish tickets and has never been told what for. */
const UNTOLD = 2;
/** By then the hall's bars have come in. */
const STANDS = 600;

/** Points at the exchange; the answer is how to take the hint away. */
export const hintAtExchange = (exchange: Container): (() => void) => {
  if (CONFIG.openGuide || um().getMatchGuide() !== UNTOLD) return () => {};
  let guide: GuideForBase | undefined;
  function* lead(): Script {
    yield after(STANDS);
    guide = Director.getUILayer().addChild(new GuideForBase(FOOT));
    yield guide.step({ words: '点击图标, 进入\n[ 渔票页面 ]', side: 'left' }, placeOf(exchange));
    Guide.sendEndById(RoomGuideEnum.EX);
    CONFIG.openEXView();
  }
  const stop = run(lead(), () => guide?.destroy());
  return () => {
    stop();
    guide?.destroy();
  };
};
