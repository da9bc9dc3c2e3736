/*
 * Joins the numbered rules of the event into one text with line breaks; its first line takes the
 * opening hours from the registered model anew on each call.
 */
import { BossFightModel } from '../model/BossFightModel';
import { Director } from '../screens/Director';

const hours = (): string => {
  const { St, Et } = Director.getModelByKey(BossFightModel);
  // One bound at -1 is enough for the dash; 10 and 12 give "10-12点".
  return St === -1 || Et === -1 ? '-' : `${St}-${Et}点`;
};
/** What the fight of the camps is about. */
export const fightRules = (): string =>
  [
    `1、众神领域活动每日开放时间:${hours()}`,
    '2、在众神战场捕获BOSS有概率将获得能量转化为【能核】，炮倍越高转化概率越高',
    '3、众神领域可以自行选择加入阵营，BOSS未刷新期间阵营可以随意更换，BOSS刷新后阵营将锁定',
    '4、BOSS击杀后将在60秒后进行刷新，等待期间玩家可以进行阵营更换',
    '5、BOSS刷新后玩家可点击屏幕中下方按钮使用【能核】激光攻击，每次攻击消耗1【能核】',
    '6、使用【能核】激光攻击期间，连续使用可获得激光加强效果，造成更高伤害',
    '7、每只BOSS携带大量能核，优先击杀BOSS的一方阵营将获得奖励',
    '8、“名人堂”根据每日玩家击杀BOSS次数进行排名',
    '9、“能核榜”根据每日玩家击杀获得【能核】奖励数量进行排名',
  ].join('\n');
