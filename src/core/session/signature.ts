import { buildSettings } from '../../engine/page';
import { CacheModel } from '../model/CacheModel';
import { Director } from '../screens/Director';
import { MD5 } from '../util/MD5';
import { QDModel } from './QDModel';

/** Who speaks to the server over plain HTTP. The sign finds slips, it proves nothing. */
export const signature = (): { pid: number; platid: number; sign: string } => {
  // An error may be reported before there are models.
  const pid = Director.getModelByKey(CacheModel)?.getCurRecord()?.userid ?? 0;
  const platid = QDModel.qd.getCannelID();
  return { pid, platid, sign: MD5.hex_md5(`${pid}${buildSettings().signWord}${platid}`) };
};
