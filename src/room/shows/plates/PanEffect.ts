import { FunctionKillType, OneKillManyType } from '../../../config/enums/pond';
import { T_Fish_Table } from '../../../config/fish';
import { MathUtils } from '../../../core/util/MathUtils';
import { StringUtils } from '../../../core/util/StringUtils';
import { hasRes } from '../../../engine/resources';
import { faceOf } from '../../actors/shoal';
import { artOf, fitAmount, type PlateArt, WinPlate } from './WinPlate';

const TICKET_FISH = 'huafeiyu';
/** Whoever is worth no more gets no picture. */
const SMALL = 40;

/** Catches of many fish, and small games, are shown as the fish that brought them. */
const KILLS: Readonly<Record<number, string>> = {
  [OneKillManyType.ELECTRIC]: 'c_spfish1',
  [OneKillManyType.BOMB]: 'c_zhadan',
  [FunctionKillType.BOX_END]: 'c_boxfish',
  [FunctionKillType.SLOT1]: 'c_slotfish1',
  [FunctionKillType.SLOT2]: 'c_slotfish2',
  [FunctionKillType.SLOT3]: 'c_slotfish3',
  [FunctionKillType.SE]: 'c_shaiziyu',
  [FunctionKillType.PAK_END]: 'c_fudaiyu',
  [FunctionKillType.LASER]: 'c_laser',
};
const GOLD_WARHEAD = 50001;
const BOUND_GOLD_WARHEAD = 50005;

const cheer = (plain = false): PlateArt => ({ title: `c_font${MathUtils.randomInt(0, 5)}_png`, plain });
const card = (key: string): PlateArt => (hasRes(`${key}_png`) ? artOf(key) : cheer());
/** What a plate key stands for: "f_" a fish, "s_" a kill of its own kind, "d_" a warhead. */
export const plateArt = (key: string): PlateArt | undefined => {
  const [kind, id] = key.split('_');
  if (kind === 'd') return artOf(`c_warhead${Number(id) === BOUND_GOLD_WARHEAD ? GOLD_WARHEAD : id}`);
  if (kind === 's') return card(KILLS[Number(id)]);
  if (kind !== 'f') return undefined;
  const fish = T_Fish_Table.getVoByKey(id);
  return !fish || fish.resRunUrl === TICKET_FISH || fish.score <= SMALL ? cheer(true) : card(`c_${faceOf(fish)}`);
};

/** The plate of a common catch: the whole amount at once. */
export class PanEffect extends WinPlate {
  playCaipan(own: boolean, shown: number, key: string, down: boolean, playCom?: () => void): void {
    const art = plateArt(key);
    const pop = this.open(own, down, art ?? cheer(true), playCom);
    if (!art) {
      this.end();
      return;
    }
    this.numLab.text = StringUtils.GoldToFormat(shown);
    fitAmount(this.numLab, this.numLab.text);
    pop.call(() => {
      this.pulse();
      this.close();
    });
  }
}
