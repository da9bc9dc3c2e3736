import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { BossModel } from '../../core/model/BossModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { MediatorBase } from '../../core/screens/MediatorBase';
import { panel } from '../../core/screens/panel';
import { HandUtils } from '../../core/ui/HandUtils';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { UIWrap } from '../../core/ui/UIWrap';
import { type Container, Picture, Rectangle } from '../../engine/display';
import { ease, removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import { LjlTipsView } from '../windows/alchemy/LjlTipsView';
import { Boss2TipsView } from '../windows/balls/Boss2TipsView';
import { Boss3TipsView } from '../windows/chests/Boss3TipsView';
import { JPSLTipsView } from '../windows/goldCards/JPSLTipsView';

/** A card that hangs in a pond and tells of the room's own play. */
export interface RoomCard extends Container {
  /** What the player holds has changed. */
  freshData(): void;
  /** The player's place on the room's board has changed. */
  freshRankTips?(): void;
  /** A pool, and how it grows: amounts and milliseconds. */
  setData?(pool: number, growth: readonly (readonly [amount: number, ms: number])[]): void;
}
interface CardRow {
  make(): RoomCard;
  /** With these codes the server turns to this card. */
  codes?: readonly number[];
}
/** A panel's controller; it hears here of what the player holds, because a notification reaches only one. */
export type RoomPanel = MediatorBase & { freshAward?(): void };
interface PanelRow {
  group?: string;
  bring(): Promise<(guided: boolean) => RoomPanel>;
}

/** What hangs in each pond; several cards take turns. */
const CARDS: Readonly<Partial<Record<Room, readonly CardRow[]>>> = {
  [Room.ROOM2]: [{ make: () => new Boss2TipsView() }],
  [Room.ROOM3]: [{ make: () => new Boss3TipsView() }],
  [Room.ROOM4]: [{ make: () => new JPSLTipsView() }],
  [Room.ROOM5]: [
    { make: () => new JPSLTipsView(), codes: [1] },
    { make: () => new LjlTipsView(), codes: [0, 3] },
  ],
  [Room.ROOM6]: [{ make: () => new LjlTipsView() }],
  [Room.ROOM7]: [{ make: () => new LjlTipsView() }],
};
const hunters = async () => {
  const { Boss5Mediator, Boss5View } = await import('../windows/bounties/Boss5View');
  return () => new Boss5Mediator(new Boss5View());
};
/** What opens there. */
const PANELS: Readonly<Partial<Record<Room, PanelRow>>> = {
  [Room.ROOM1]: {
    group: 'boss1',
    bring: async () => {
      const { Boss1Mediator, Boss1View } = await import('../windows/claws/Boss1View');
      return () => new Boss1Mediator(new Boss1View());
    },
  },
  [Room.ROOM2]: {
    group: 'boss2',
    bring: async () => {
      const { Boss2Mediator, Boss2View } = await import('../windows/balls/Boss2View');
      return () => new Boss2Mediator(new Boss2View());
    },
  },
  [Room.ROOM3]: {
    group: 'boss3',
    bring: async () => {
      const { Boss3Mediator, Boss3View } = await import('../windows/chests/Boss3View');
      return (guided) => new Boss3Mediator(new Boss3View(guided));
    },
  },
  [Room.ROOM5]: { bring: hunters },
  [Room.ROOM6]: { bring: hunters },
};

const TURN = { x: 272, y: 90, width: 52, height: 52 };
const ABOVE = -160;
const SLIDE = 300;
const FINGER = { x: 110, y: 10 };

/** Hosts what the room has of its own: its card, and the panel behind it. */
export class BossManager extends Duty {
  private rows: readonly CardRow[] = [];
  private cards: readonly RoomCard[] = [];
  private at = 0;
  private turnBtn?: UIWrap;
  private slides = false;
  /** Several when the card was tapped twice: only one of them comes to the stage. */
  private readonly panels = new Set<RoomPanel>();
  /** In the first room a key beside the pond comes and goes with them. */
  private hadClaws = false;

  override listen(): void {
    this.on(NotifyEnum.OPEN_BOSS_VIEW, (guided?: boolean | null) => this.openBossView(guided === true));
  }
  override start(): void {
    const { bossTipsGroup } = this.hud;
    this.rows = CARDS[this.room.getRoomId() as Room] ?? [];
    this.cards = this.rows.map(({ make }) => bossTipsGroup.addChild(make()));
    this.show(0);
    if (this.cards.length > 1) this.addTurnBtn();
    this.fresh();
    this.hear(Id.ChangeTipMessage, ({ code }) => {
      const at = this.rows.findIndex(({ codes }) => codes?.includes(code));
      if (at >= 0) this.show(at);
    });
    this.hear(Id.DragonRankChange, () => {
      for (const card of this.cards) card.freshRankTips?.();
    });
    this.hear(Id.PogPlayPoolRes, ({ initPool, timePool }: AppMsg.PogPoolRes) => {
      const growth = timePool.map(({ state, id }) => [Number(state), id] as const);
      if (growth.length) for (const card of this.cards) card.setData?.(Number(initPool), growth);
    });
    this.hear(Id.ChangeTotalRank, ({ rank, count }) => this.desk.getModel(BossModel).setMyMlInfo(rank, Number(count)));
  }
  override end(): void {
    // The finger may lie on a card, and is needed again.
    if (CONFIG.lzGuide) HandUtils.clearHand(-1);
    this.turnBtn?.destroy();
    for (const card of this.cards) {
      removeTweens(card);
      card.destroy({ children: true });
    }
    this.cards = [];
  }

  /** What the player holds has changed. */
  fresh(): void {
    for (const card of this.cards) card.freshData();
    for (const one of this.panels) one.freshAward?.();
    const hasClaws = CONFIG.getPropNum(PropEnum.CLAW) > 0;
    if (hasClaws === this.hadClaws) return;
    this.hadClaws = hasClaws;
    RedTipsUitls.refresh(RedTipsUitls.BOSSEC);
  }

  // ── The panel ──────────────────────────────────────────────────────────────

  private openBossView(guided: boolean): void {
    const row = PANELS[this.room.getRoomId() as Room];
    if (!row) return;
    panel(async () => {
      const make = await row.bring();
      return () => this.keep(make(guided));
    }, row.group)();
  }
  private keep(opened: RoomPanel): RoomPanel {
    this.panels.add(opened);
    opened.whenClosed(() => this.panels.delete(opened));
    return opened;
  }

  // ── Cards that take turns ──────────────────────────────────────────────────

  private show(at: number): void {
    this.at = at;
    this.slides = false;
    for (const [i, card] of this.cards.entries()) {
      removeTweens(card);
      card.y = 0;
      card.visible = i === at;
    }
  }
  private addTurnBtn(): void {
    const btn = Object.assign(new Picture('room_ctipbtn_png'), { ...TURN, middle: true });
    btn.hitArea = new Rectangle(-9, -9, 70, 70);
    this.turnBtn = new UIWrap(this.hud.bossTipsGroup.addChild(btn));
    this.turnBtn.onClick = () => this.turn();
  }
  /** The next card slides down into its place; taps wait until it hangs. */
  private turn(): void {
    if (this.slides) return;
    this.show((this.at + 1) % this.cards.length);
    this.slides = true;
    const card = this.cards[this.at];
    card.y = ABOVE;
    tween<Container>(card)
      .to({ y: 0 }, SLIDE, ease.quadOut)
      .call(() => {
        this.slides = false;
      });
  }

  // ── The finger that leads to the dragon balls ──────────────────────────────

  startGuide(step: number): void {
    const [card] = this.cards;
    if (!card || this.room.getRoomId() !== Room.ROOM2) return;
    CONFIG.lzGuide = step;
    HandUtils.showHand(card, FINGER.x, FINGER.y);
    _Notification_.send(NotifyEnum.LZ_GUIDE, step);
  }
}
