import { um } from '../core/session/GlobalManager';

/** The player as channels are told of him; each takes what it asks for, in its own order. */
export const role = () => {
  const player = um();
  return {
    zoneId: '1',
    zoneName: '1服',
    roleId: `${player.getUserId()}`,
    roleName: player.getUserName(),
    roleLevel: `${player.getLevel()}`,
    coin: player.getCoins(),
    roleVipLevel: `${player.getVipLevel()}`,
    roleCTime: player.getRegisterTime(),
  };
};
