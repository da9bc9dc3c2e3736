import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table, T_Msshow_Table, T_SQShow_Table } from '../../config/guns';
import { GunShowView } from '../../core/ui/GunShowView';

/** Artifacts and secretaries float like a weapon's spirit. */
export type Piece = 'gun' | 'wing' | 'spirit';

/** What a window praises, alive, without words or ground: a gun, a wing, an artifact, a divine weapon's spirit, a secretary. */
export class Showpiece extends GunShowView {
  constructor(scale = 1) {
    super();
    this.scale.set(scale);
    for (const part of [this.gunNameLab, this.sxBg, this.sxLab]) part.alpha = 0;
    this.bgGroup.visible = false;
    this.closeTouch();
  }
  /** `asGun` shows a divine weapon as the gun that it is. Tells what it has found. */
  hold(itemId: number, asGun = false): Piece | undefined {
    const weapon = T_GBShow_Table.getVoByKey(itemId);
    const gun = weapon && asGun ? weapon : T_GunShow_Table.getVoByKey(itemId);
    if (gun) {
      this.show(gun, false);
      return 'gun';
    }
    const wing = T_FlyShow_Table.getVoByKey(itemId);
    if (wing) {
      this.showFly(wing, false);
      return 'wing';
    }
    const artifact = T_SQShow_Table.getVoByKey(itemId);
    const secretary = T_Msshow_Table.getVoByKey(itemId);
    if (weapon) this.showGBRole(weapon, false);
    else if (artifact) this.showBao(artifact, false);
    else if (secretary) this.showSecretary(secretary);
    else return undefined;
    return 'spirit';
  }
}
