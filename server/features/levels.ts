import { T_RoleLevel_Table } from '../../src/config/general';
import { giveAll } from '../player';
import { watch } from '../room/news';
import { stacksOf } from '../stacks';

/** Catches make experience, and experience levels; the client shows what a level brings and books it itself. */
watch({
  caught(seat, { kind }) {
    const { player, room } = seat;
    player.roleExp += kind.score;
    const level = T_RoleLevel_Table.getVoByKey(player.roleLevel);
    if (!level || player.roleExp < level.levelUpExp || !T_RoleLevel_Table.getVoByKey(player.roleLevel + 1)) return;
    giveAll(player, stacksOf(level.levelUpAward));
    player.roleLevel++;
    room.tell('LevelUp', { oldLevel: level.roleLevel, newLevel: player.roleLevel, userId: player.id });
  },
});
