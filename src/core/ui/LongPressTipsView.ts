/*
 * Keeps a single tip panel that names and describes an item or shows a given title and text. An
 * item is first looked up in the tables and then goes the same way as plain text, which sizes the
 * panel to its words and places it inside the stage's width.
 */
import { BagItemType } from '../../config/enums/items';
import { T_SQShow_Table } from '../../config/equipment';
import { T_Item_Table } from '../../config/general';
import { stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { gold, words } from '../kit';
import { aboutArtifact } from '../text/aboutArtifact';
import { Language } from '../text/Language';

const WIDTH = 350;
const FOOT = 15;
const LongPressTips = group({ width: WIDTH }).with({
  bg: picture('cui_tips_png', { borders: 24, width: WIDTH, height: 180 }),
  tipsNameLab: gold('', { x: 22, y: 18, width: WIDTH - 44, size: 26, wrap: false }),
  tipsLab: words('', { x: 22, y: 56, width: WIDTH - 44, size: 22, lineSpacing: 8 }),
});

/** What an item is, beside the finger that holds it. */
export class LongPressTipsView extends skinned(LongPressTips) {
  private static made?: LongPressTipsView;
  static get instance(): LongPressTipsView {
    LongPressTipsView.made ??= new LongPressTipsView();
    return LongPressTipsView.made;
  }

  constructor() {
    super();
    // The panel may lie under the finger, and must not take the touches meant for the node that is
    // held.
    this.eventMode = 'none';
  }

  /** Answers whether there is anything to tell. */
  setData(x: number, y: number, itemId: number): boolean {
    const item = T_Item_Table.getVoByKey(itemId);
    if (!item) return false;
    const isArtifact = item.type === BagItemType.SUPER_WEAPON;
    // Leaves before anything is written, so the panel keeps its earlier text and place.
    if (isArtifact && !T_SQShow_Table.getVoByKey(itemId)) return false;
    const text = isArtifact ? aboutArtifact(itemId, '最高') : Language.getText(item.desc);
    this.setNormalData(x, y, Language.getText(item.name), text);
    return true;
  }
  /** Places it for a stage point: above it, or below when there is no room. */
  setNormalData(x: number, y: number, title: string, text: string): void {
    this.tipsNameLab.text = title;
    this.tipsLab.text = text;
    // Read after the text is set, since the label's height follows from it. Text 60 high gives 56
    // + 60 + 15 = 131.
    const height = this.tipsLab.y + this.tipsLab.height + FOOT;
    this.height = height;
    this.bg.height = height;
    this.pivot.set(WIDTH / 2, height / 2);
    // x is the panel's middle, kept half a width from both edges: a point at 40 moves to 175.
    this.x = Math.min(Math.max(x, WIDTH / 2), stage.width - WIDTH / 2);
    // With a height of 131, a point at 400 puts the middle at 334.5 and the lower edge right on
    // the point. A point at 100 has too little room, so the middle goes to 231, below it.
    this.y = y < height ? y + height : y - height / 2;
  }
}
