import { decode, encode } from '../../src/proto/envelope';
import { AppMsg, MsgActionDefine } from '../../src/proto/index';

const SECONDS = 1;

/** A catch of twenty fish, there and back. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const message = new AppMsg.FishingHitRes();
  message.fishingHit = Array.from({ length: 20 }, (_, i) => {
    const coins = new AppMsg.GetItem({ itemId: 10001, count: 12_500_000 * i });
    return new AppMsg.FishingHit({
      userId: 100_001,
      fishId: 1000 + i,
      voId: 5,
      getItems: [coins],
      bulletCost: 100_000,
    });
  });
  const run = (ms: number): number => {
    const end = performance.now() + ms;
    let count = 0;
    while (performance.now() < end) {
      for (let i = 0; i < 100; i++) decode(encode(MsgActionDefine.FishingHitRes, message) ?? new Uint8Array());
      count += 100;
    }
    return count;
  };
  run(300);
  return { codec: `${Math.round(run(SECONDS * 1000) / SECONDS)} catches of 20 fish a second` };
};
