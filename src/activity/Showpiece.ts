import { T_FlyShow_Table, T_GunShow_Table, T_SQShow_Table } from '../config/guns';
import { GunShowView } from '../core/ui/GunShowView';

/** A gun, a wing or an artifact that a window praises: alive, without words or ground. */
export class Showpiece extends GunShowView {
  constructor(scale: number) {
    super();
    this.scale.set(scale);
    this.closeTouch();
  }
  hold(itemId: number): void {
    const [gun, wing, artifact] = [T_GunShow_Table, T_FlyShow_Table, T_SQShow_Table].map((table) =>
      table.getVoByKey(itemId),
    );
    if (gun) this.show(gun as never, false);
    else if (wing) this.showFly(wing as never, false);
    else if (artifact) this.showBao(artifact as never, false);
    for (const part of [this.gunNameLab, this.sxBg, this.sxLab]) part.visible = false;
  }
}
