import { T_Gun_Table } from '../config/guns';
import { CONFIG } from '../core/CONFIG';
import { UserModel } from '../core/model/UserModel';
import { Director } from '../core/screens/Director';
import { popTips } from '../core/ui/tips';

/** The gun that opens a page of the equipment, and what a player reads before. */
interface Gate {
  gun: number;
  text: string;
}
const GATES: Readonly<Record<number, Gate>> = {
  2: { gun: CONFIG.baseGunRate, text: '倍炮开启锻造~' },
  4: { gun: CONFIG.baseTFRate, text: '倍炮开启天赋~' },
};

export const isClosed = (tab: number): boolean =>
  Director.getModelByKey(UserModel).getMaxGunID() < (GATES[tab]?.gun ?? 0);
/** Whether the player's gun opens a page; tells otherwise. */
export const isOpen = (tab = 0): boolean => {
  const gate = GATES[tab];
  if (!gate || !isClosed(tab)) return true;
  popTips(CONFIG.expandGunRate(T_Gun_Table.getVoByKey(gate.gun)?.bulletNum ?? 0) + gate.text);
  return false;
};
