/** The boss that each season hunts, and how its tasks call it. */
export const hunts: { season: number; boss: number; name: string; verb?: string }[] = [
  { season: 17, boss: 1240, name: '天凰女帝' },
  { season: 18, boss: 1244, name: '武则天' },
  { season: 19, boss: 1250, name: '寿星' },
  { season: 20, boss: 272, name: '雷神宙斯', verb: '击败' },
  { season: 21, boss: 274, name: '埃及女王', verb: '击败' },
  { season: 22, boss: 266, name: '海神波塞冬', verb: '击败' },
  { season: 23, boss: 1265, name: '喜神' },
  { season: 24, boss: 1248, name: '太上老君' },
  { season: 25, boss: 1259, name: '齐天小圣' },
];
/** What the season's board is turned with. */
export const CRYSTAL = 60066;
