/** What the great catches of a room bring: capsules, balls, chests and cards. */
export const groups = {
  boss1: ['art/catches/claws.mjs', 'armatures/catches/claws.mjs'],
  boss2: ['art/catches/balls.mjs', 'armatures/catches/balls.mjs'],
  boss3: ['art/catches/chests.mjs', 'armatures/catches/chests.mjs'],
  bossML: ['art/catches/bounties.mjs'],
  ljl: ['art/catches/alchemy.mjs', 'art/catches/grotto.mjs', 'armatures/catches/alchemy.mjs'],
  /** Cards, and the show that names a hand, belong to both games of cards. */
  pogCards: ['art/catches/cards.mjs', 'armatures/catches/hands.mjs'],
  jpsl: [
    '@pogCards',
    'src/room/windows/goldCards',
    'art/catches/ballroom.mjs',
    'art/catches/goldCards.mjs',
    'jpsl_jp',
    'jpsl_jb',
    'jpsl_sg',
  ],
  poggame: ['@pogCards', 'art/catches/pokerFish.mjs', 'armatures/catches/pokerFish.mjs'],
};
