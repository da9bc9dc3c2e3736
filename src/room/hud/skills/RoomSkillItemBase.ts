import { ALL } from '../../../core/kit';
import { group, picture, type Skin, skinned } from '../../../engine/skin';

const SkillItem = group({ width: 66, height: 66 }).with({
  colorImg: picture('', ALL),
  maskImg: picture('room_skillShade_png', ALL),
  lockImg: picture('room_lock_png', { centerX: 0, centerY: 0 }),
  chooseImg: picture('', { ...ALL, visible: false }),
});
type Parts<S> = S extends Skin<infer P> ? P : never;
const BANDS = 3;

/** A level of a skill in its list: locked or open, and one of them chosen. */
export class RoomSkillItemBase extends skinned(SkillItem) {
  protected level = 0;
  protected isUnLock = false;

  /** `unChooseCall` lets the others know that this one is chosen. */
  constructor(
    readonly index: number,
    protected readonly unChooseCall: (index: number) => void,
    skin?: Skin<Parts<typeof SkillItem>>,
  ) {
    super(skin);
    this.once('onStage', this.initView, this);
  }

  /** Higher levels wear a band. */
  initView(): void {
    this.colorImg.visible = this.index > 0;
    if (this.index > 0) this.colorImg.key = `roomSkillRage_boBg_${Math.min(BANDS, this.index)}_png`;
  }
  changeSkin(_key: string): void {}
  freshUI(unlocked: boolean, level: number): void {
    this.isUnLock = unlocked;
    this.level = level;
    this.maskImg.visible = this.lockImg.visible = !unlocked;
  }
  unChoosed(): void {
    this.chooseImg.visible = false;
  }
  override destroy(): void {
    super.destroy({ children: true });
  }
}
