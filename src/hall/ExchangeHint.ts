import { RoomGuideEnum } from '../config/enums/status';
import { CONFIG } from '../core/CONFIG';
import { Guide } from '../core/guide/Guide';
import { GuideForBase, placeOf } from '../core/guide/GuideForBase';
import { run, type Script } from '../core/motion/script';
import { Director } from '../core/screens/Director';
import { um } from '../core/session/player';
import type { Container } from '../engine/display';

/** The player holds fish tickets and has never been told what for. */
const UNTOLD = 2;

/** Points at the exchange; the answer is how to take the hint away. */
export const hintAtExchange = (exchange: Container): (() => void) => {
  if (CONFIG.openGuide || um().getMatchGuide() !== UNTOLD) return () => {};
  const guide = Director.getUILayer().addChild(new GuideForBase());
  function* lead(): Script {
    yield guide.step({ words: '点击图标, 进入\n[ 渔票页面 ]', side: 'left' }, placeOf(exchange));
    Guide.sendEndById(RoomGuideEnum.EX);
    CONFIG.openEXView();
  }
  const stop = run(lead(), () => guide.destroy());
  return () => {
    stop();
    guide.destroy();
  };
};
