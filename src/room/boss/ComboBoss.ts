/*
 * Plays a boss that may be heralded, wears an aura that changes with its frame events, and dies in
 * up to four paid steps. In `show`, each of the first three steps lets a combo climb, burst and
 * then release its coins, while a fourth goes to `finale` and counts no combo. One coin counter
 * stays open through all the steps and flies home at the end. The combo total comes from the coins
 * won per shot cost, and `hitCount` from the fight is where the climb starts.
 */
import { CONFIG } from '../../core/CONFIG';
import { Act, all, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { heard } from '../../core/sound/heard';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { rolled } from '../../core/text/rolled';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { stage } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import type { Handed } from '../shows/Win';
import { ActCoinEffect } from '../shows/wins/ActCoinEffect';
import { stepsOf } from '../shows/wins/parts';
import { slotPicture } from './BaseBossFish';
import type { SuperKill } from './BossBody';
import { type SuperArt, SuperBoss } from './SuperBoss';

/** How much of the combo each step counts, by the number of steps. */
const SHARES: Readonly<Record<number, readonly number[]>> = { 3: [0.4, 0.6], 4: [0.25, 0.35, 0.4] };
/**
 * Stands in where SHARES has no entry: for deaths of one or two steps, and for the third step of
 * three.
 */
const OTHERWISE = 300;
/**
 * One word for each step that counts a combo; the fourth step goes to the finale and needs none.
 */
const WORDS = ['连击x', '觉醒连击x', '超牛啊连击x'];
const COINS_FLY = 50;
/**
 * Both the upper limit for the number of steps and the step that plays the finale.
 */
const LAST_STEP = 4;

/** The number that a combo counts to. */
const comboOf = (coins: number, shot: number): number => (shot > 0 ? Math.floor(1.8 * (coins / shot - 500)) : 0);
/**
 * Steps count from 1. A combo of 900 over four steps gives 225, 315 and 360; over three steps it
 * gives 360 and 540, and then 300 because no third share is listed.
 */
export const comboStep = (combo: number, steps: number, step: number): number => {
  const share = SHARES[steps]?.[step - 1];
  return share === undefined ? OTHERWISE : Math.floor(share * combo);
};

export interface ComboArt extends SuperArt {
  /** Plays before its own entrance, over the whole pond. */
  herald?: string;
  /** Flames or lightning around it: what it plays once and then without end, by the event that calls it. */
  aura: { db: string; size: readonly [width: number, height: number]; plays: Readonly<Record<string, Aura>> };
  /** Strikes that go over the whole screen, by the attack. */
  overlay?: { db: string; plays: Readonly<Record<number, string>> };
  fallSound?: string;
  /** How it stands once a combo has burst. */
  spent?: string;
  stepSound: string;
  /** Its last form. */
  finale: { db: string; event: string; sounds: readonly [string, string]; pictures?: ComboArt['pictures'] };
  plate: string;
}
/**
 * With null as `once` the loop starts right away.
 */
type Aura = readonly [once: string | null, loop: string];

/** Great bosses whose death counts a combo: the more hits, the higher it climbs. */
export class ComboBoss extends SuperBoss<ComboArt> {
  private fire?: Armature;

  override playAni(): void {
    super.playAni();
    this.glow(this.art.aura.plays.entry);
  }
  protected override enter(): void {
    const { herald } = this.art;
    if (!herald) {
      super.enter();
      return;
    }
    // hitRect refuses an invisible armature, so no shot meets the boss while the herald plays.
    this.db.visible = false;
    this.db.stop();
    this.live(this.announce(herald));
  }
  private *announce(herald: string): Script {
    const first = this.bring(herald, this);
    // Waits for the event 'span' inside the animation of that name, not for its end, so the boss
    // takes over in the middle of the herald's movement.
    yield new Act(first, 'span').at('span');
    this.drop(first);
    this.db.visible = true;
    super.enter();
  }
  protected override frameEvent(event: ArmatureEvent): void {
    super.frameEvent(event);
    // Most events may have no aura under their name; `glow` then leaves the present one burning.
    this.glow(this.art.aura.plays[event.name]);
  }
  private glow(aura?: Aura): void {
    if (!aura) return;
    const { db, size } = this.art.aura;
    const [once, loop] = aura;
    // There is one aura at a time: the old one goes before the next is brought, unless it has been
    // destroyed already.
    if (this.fire && !this.fire.destroyed) this.drop(this.fire);
    const glow = this.bring(db, this);
    this.fire = glow;
    // `size` is what the picture measures at scale 1: a width of 640 on a stage 1280 wide is
    // doubled. Both directions scale on their own, so it fills the stage even if that distorts it.
    glow.scale.set(stage.width / size[0], stage.height / size[1]);
    if (once) new Act(glow, once, loop);
    else glow.play(loop, 0);
  }
  protected override playAttackEffect(attack: number): void {
    super.playAttackEffect(attack);
    const { overlay } = this.art;
    const play = overlay?.plays[attack];
    if (!overlay || !play) return;
    const strike = this.bring(overlay.db, Director.getUILayer());
    // The strike hangs in the UI layer and not in the boss, so it is dropped by its own listener
    // after one run.
    strike.once('loopComplete', () => this.drop(strike));
    strike.play(play, 1);
  }

  protected override *show(kill: SuperKill): Script {
    const { items, effect = 1, bulletCost = 0, pay } = kill;
    const { db, art } = this;
    const coins = CONFIG.getCoinsByItems(items);
    const combo = comboOf(coins, bulletCost);
    // The wanted number of steps is held between 1 and 4: an effect of 0 gives 1, and 7 gives 4.
    const steps = stepsOf(coins, Math.min(LAST_STEP, Math.max(1, effect)));
    if (art.fallSound) SoundMgr.playSound(art.fallSound);
    yield new Act(db, 'die1', 'die_idle').end;

    const counter = this.hold(new ActCoinEffect(), Director.getGameLayer());
    counter.position.set(stage.width / 2, stage.height - 200);
    yield counter.open(art.plate);
    // What it has taken since it last flinched counts as well.
    let counted = this.hitCount;
    // With 12 hits already counted, a combo of 900 and four steps, the climbs run 12 to 237, 237
    // to 552 and 552 to 912.
    for (const [i, part] of steps.entries()) {
      const step = i + 1;
      pay?.renew();
      // The first step has had its 'die1' before the counter opened.
      if (step > 1) {
        SoundMgr.playSound(art.stepSound);
        yield new Act(db, `die${step}`, 'die_idle').end;
      }
      if (step === LAST_STEP) {
        yield* this.finale();
        this.scatter(kill, step, part);
        yield counter.roll(part, bulletCost);
        continue;
      }
      const from = counted;
      counted += comboStep(combo, steps.length, step);
      // The callback runs only at the burst. Adding the counter again moves it in front of the
      // combo's armature, which was added to the same layer later.
      yield* this.count(WORDS[i], from, counted, () => {
        Director.getGameLayer().addChild(counter);
        this.scatter(kill, step, part);
        return counter.roll(part, bulletCost);
      });
    }
    db.visible = false;
    yield this.flyHome(counter, kill);
  }
  /** The combo climbs, bursts, and drops the coins of its step. */
  private *count(word: string, from: number, to: number, pays: () => ReturnType<ActCoinEffect['roll']>): Script {
    const hits = this.bring('doubleHit', Director.getGameLayer());
    hits.y -= 100;
    const text = Object.assign(new BitmapLabel('superBoss_fnt', `${word}${from}`), { middle: true });
    hits.put('doubleHit', text);
    hits.play('idle1', 0);
    yield heard('sound_lianji', rolled(text, from, to, 2000, { prefix: word }));
    SoundMgr.playSound('sound_lianji_stop');
    const end = new Act(hits, 'idle2');
    yield end.at('bao');
    if (this.art.spent) this.db.play(this.art.spent, 0);
    // Coins and burst run side by side, and the armature is dropped only when both are done.
    yield all(pays(), end.end);
    this.drop(hits);
  }
  private scatter({ userId, bulletCost = 0 }: SuperKill, time: number, coins: number): void {
    _Notification_.send(NotifyEnum.ACT_FLYCOIN, { time, userid: userId, coins, bulletCost, font: 'font4' });
  }
  private *finale(): Script {
    const { db, event, sounds, pictures = {} } = this.art.finale;
    this.db.visible = false;
    // Starts on the top layer, above everything in the game layer; the same armature later moves
    // into the boss for its second half.
    const last = this.bring(db, Director.getTopLayer(), this.art.high);
    for (const [name, look] of Object.entries(pictures)) last.put(name, slotPicture(look));
    SoundMgr.playSound(sounds[0]);
    yield new Act(last, 'die_show_1').at(event);
    // It ends where the boss stood.
    this.addChild(last).position.set(0, 0);
    if (sounds[1]) SoundMgr.playSound(sounds[1]);
    yield new Act(last, 'die_show_2').end;
    this.drop(last);
  }
  /**
   * The rate is the plain combo number, without the hits from the fight that the climbing display
   * starts with. A shot cost of 0 makes it 0.
   */
  protected override handed({ items, bulletCost = 0 }: SuperKill): Pick<Handed, 'fvoid' | 'flyNum' | 'rate'> {
    return { fvoid: this.fishId, flyNum: COINS_FLY, rate: comboOf(CONFIG.getCoinsByItems(items), bulletCost) };
  }
}
