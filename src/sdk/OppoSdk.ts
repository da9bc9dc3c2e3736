import { CONFIG } from '../core/CONFIG';
import { role } from './role';
import { ShellSdk, type ShellUser } from './ShellSdk';

/** An app whose players come through the aggregator today: no build of its own asks for it. */
export class OppoSdk extends ShellSdk {
  override id = 8;
  override autoLogin = false;

  protected override takeUser({ userID = '', token = '', rName = '', mobile = '' }: ShellUser): void {
    CONFIG.PLATFORM_UID = userID;
    CONFIG.msgToken = token;
    CONFIG.msgName = rName;
    CONFIG.msgMobile = mobile;
  }
  override asyncData(): void {
    const { roleId, roleName, roleLevel, zoneId, zoneName } = role();
    this.report({ roleId, roleName, roleLevel, zoneId, zoneName });
  }
}
