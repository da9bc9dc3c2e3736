import * as amounts from './config/amounts';
import type * as bag from './config/bag';
import type * as guns from './config/guns';
import type { Launchers } from './config/Launchers';
import * as rules from './config/rules';
import type { SessionCalls } from './config/Session';
import type * as touches from './config/touches';
import { values } from './config/values';

/** What start-up adds before the first screen: it needs the player, dialogs or the network. Nothing calls it while modules load. */
export type LateConfig = typeof bag & typeof guns & typeof touches & Launchers & SessionCalls;

/** The settings, values and small rules that every file may use: the seam between features. */
export const CONFIG = Object.assign(values, amounts, rules) as typeof values &
  typeof amounts &
  typeof rules &
  LateConfig;
