// What the game calls out in the middle of the screen: tasks, the forge, the hall's small games.
import { later, popIn, popOut } from '../../tools/pack/armature/moves.mjs';
import { announcements } from './parts/announcements.mjs';
import { tray } from './parts/ribbons.mjs';

/** What was won stands under the ribbon; the view puts it there at the event. */
const prize = {
  bones: { number: { parent: 'stage', at: [0, 122] } },
  slots: { tray: { bone: 'number', draw: tray(150, 40), alpha: 0 }, number: { box: [-110, -40, 110, 40] } },
};

export const armatures = {
  ef_task: announcements({
    ef_taskStart: { text: '任务开始', look: 'start', icon: '任务', mood: 'go' },
    ef_taskComplete: { text: '任务完成', look: 'win', icon: '排行榜' },
    ef_taskFail: { text: '任务失败', look: 'fail', icon: '任务', metal: 'stone', mood: 'sigh' },
    ef_boosMiss: { text: '首领逃走', look: 'bonus', icon: '号角', metal: 'ice', mood: 'sigh' },
  }),
  /** The player has begun a skill. */
  ef_skill: announcements({
    froze: { text: '冰封全场', look: 'start', icon: '冰冻', metal: 'ice', mood: 'go' },
    lock: { text: '锁定目标', look: 'start', icon: '锁定', mood: 'go' },
    rage: { text: '狂暴火力', look: 'win', icon: '狂暴', mood: 'go' },
    clone: { text: '分身齐射', look: 'bonus', icon: '分身', mood: 'go' },
  }),
  forge_zi: announcements({
    forge_suc: { text: '锻造成功', look: 'win', icon: '锻造' },
    forge_fail: { text: '锻造失败', look: 'fail', icon: '锻造', metal: 'stone', mood: 'sigh' },
  }),
  gameui_get: announcements(
    {
      gameui_hd: {
        text: '恭喜获得',
        look: 'win',
        icon: '活动',
        events: { item: 0.7 },
        moves: [{ tray: { alpha: 1 } }, later(0.7, popIn('number', 0.4)), later(1.85, popOut('number', 0.3))],
      },
      gameui_yh: { text: '再接再厉', look: 'fail', icon: '活动', metal: 'stone', mood: 'sigh' },
      gameui_ks: { text: '游戏开始', look: 'start', icon: '转盘', mood: 'go' },
      gameui_jl: { text: '奖励时刻', look: 'bonus', icon: '金宝箱' },
    },
    prize,
  ),
};
