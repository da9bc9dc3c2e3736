/*
 * Runs an entrance on a clock moved by hand, with bare groups for the goods and the price, and
 * checks their alpha, their height and whether the price is drawn.
 */
import { expect, test } from 'vitest';
import { Word } from '../../core/motion/script';
import { Group } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { Entrance } from './Entrance';

const clock = handClock();
const part = (y: number): Group => Object.assign(new Group(), { y });

test('goods wait for their figure, the price comes last, and an end half way leaves all in place', () => {
  const [coins, card, price] = [part(10), part(20), part(300)];
  const seen = () => [coins, card, price].map(({ alpha }) => Math.round(alpha));
  const figure = new Word<void>();
  const entrance = new Entrance(price);
  entrance.play([coins, card], figure.heard);
  clock.pass(3000);
  expect([seen(), price.renderable]).toEqual([[0, 0, 0], false]);
  figure.give();
  // Parts start 90 apart and fall for 260: coins is 200 into its fall, card 110, and price just
  // 20, where its alpha still rounds to 0.
  clock.pass(200);
  expect(seen()).toEqual([1, expect.any(Number), 0]);
  entrance.end();
  expect([seen(), coins.y, card.y, price.y]).toEqual([[1, 1, 1], 10, 20, 300]);
  // play() takes each y afresh as the resting place, so the end before it must have restored them.
  entrance.play([coins, card]);
  clock.pass(2000);
  expect([seen(), price.y, price.renderable]).toEqual([[1, 1, 1], 300, true]);
  entrance.destroy();
});
