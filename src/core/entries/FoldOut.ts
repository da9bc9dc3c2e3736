import type { Group } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { ButtonDrawer, type DrawerType } from './ButtonDrawer';

const FOLD = 200;

/** A strip of event buttons that folds out beside the button which opens it. */
export class FoldOut {
  private drawer?: ButtonDrawer;
  /** True once it has grown. */
  isShown = false;

  constructor(
    readonly key: string,
    readonly host: Group,
    private readonly type: DrawerType,
    private readonly perLine = 4,
    private readonly hallStyle = false,
    /** Whether it folds out to the right, away from the left edge; asked when it is built. */
    private readonly isLeft = () => false,
  ) {}

  /** Its button was tapped in a room: it is the only one to stay open there. */
  press(): void {
    if (!this.isShown) _Notification_.send(NotifyEnum.HIDE_DRAWER, this.key);
    this.toggle();
  }
  toggle(): void {
    if (this.isShown) {
      this.close();
      return;
    }
    this.drawer ??= new ButtonDrawer(this.type, this.perLine, this.isLeft(), this.hallStyle);
    const { drawer } = this;
    this.host.addChild(drawer);
    removeTweens(drawer);
    drawer.scale.x = 0;
    tween<ButtonDrawer>(drawer)
      .to({ scaleX: 1 }, FOLD)
      .call(() => {
        this.isShown = true;
      });
  }
  close(ms = FOLD): void {
    const { drawer } = this;
    if (!drawer) return;
    removeTweens(drawer);
    const end = (): void => {
      drawer.removeFromParent();
      this.isShown = false;
    };
    if (ms) tween<ButtonDrawer>(drawer).to({ scaleX: 0 }, ms).call(end);
    else end();
  }
  destroy(): void {
    if (this.drawer) removeTweens(this.drawer);
    this.drawer?.destory();
  }
}
