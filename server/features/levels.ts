import { T_RoleLevel_Table } from '../../src/config/general';
import { giveAll, type PlayerData } from '../player';
import { watch } from '../room/news';
import { stacksOf } from '../stacks';

/** The level that a player has enough experience to leave. */
const leftBy = ({ roleLevel, roleExp }: PlayerData) => {
  const level = T_RoleLevel_Table.getVoByKey(roleLevel);
  const isLeft = level && roleExp >= level.levelUpExp && T_RoleLevel_Table.getVoByKey(roleLevel + 1);
  return isLeft ? level : undefined;
};
/** Catches make experience, and experience levels; the client shows what a level brings and books it itself. */
watch({
  caught(seat, { kind }) {
    const { player, room } = seat;
    player.roleExp += kind.score;
    // A great catch is good for several.
    for (let level = leftBy(player); level; level = leftBy(player)) {
      giveAll(player, stacksOf(level.levelUpAward));
      player.roleLevel++;
      room.tell('LevelUp', { oldLevel: level.roleLevel, newLevel: player.roleLevel, userId: player.id });
    }
  },
});
