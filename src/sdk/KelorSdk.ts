import { CONFIG } from '../core/CONFIG';
import { PLATFORM_ID } from '../core/session/BaseSdk';
import { TimeUtil } from '../core/util/TimeUtil';
import { role } from './role';
import { ShellSdk, type ShellUser } from './ShellSdk';

/** The publisher's own app. It takes orders by itself and tells the server what was paid. */
export class KelorSdk extends ShellSdk {
  override id = PLATFORM_ID.KELOR;

  protected override takeUser({ userid = '', token = '' }: ShellUser): void {
    CONFIG.PLATFORM_UID = userid;
    CONFIG.msgToken = token;
  }
  override asyncData(kind: string | number): void {
    const { roleId, roleName, roleLevel, zoneId, zoneName } = role();
    const roleCTime = `${Math.floor(TimeUtil.getCurrTime())}`;
    this.report({ roleId, roleName, roleLevel, zoneId, zoneName, roleCTime, ext: kind, isNew: kind === '1' });
  }
}
