/*
 * Builds a scrolling catalogue of fish kinds in up to three sections, from the dearest quality to
 * the plainest. `initView` gathers the kinds of a room, sorts them by lock priority, splits them
 * by quality and stacks the sections under a description. Each section lays out its own cells in a
 * grid and reports a height, from which the next one's place follows.
 */
import { T_Fish_Table, type T_FishKinds, T_FishKinds_Table } from '../../config/fish';
import { T_RoomType_Table } from '../../config/rooms';
import { Group } from '../../engine/display';
import { group, label, picture, scroller, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { carved, cross, ink, panel, sheet } from '../kit';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { IconUtil } from '../res/IconUtil';
import { Director } from '../screens/Director';
import { PanelMediator } from '../screens/PanelMediator';
import { PanelView } from '../screens/PanelView';
import { Language } from '../text/Language';
import { UIBase } from '../UIBase';
import { fitText } from './fitText';

const COLUMNS = 4;
const [STEP_X, STEP_Y] = [190, 220];
const TITLE = 54;
/**
 * The description above is 80 high, which leaves 10 px before the first section.
 */
const FIRST = 90;
const GAP = 15;
/** From the dearest kind of fish to the plainest, with the colours of their cells. */
const SECTIONS = [
  { quality: 3, title: '特殊鱼', name: 0xf9cbff, outline: 0x81036b, score: 0x6a35c1 },
  { quality: 2, title: '奖金鱼', name: 0xfff38d, outline: 0x8e3f00, score: 0xc66d1e },
  { quality: 1, title: '普通鱼', name: 0xace7fc, outline: 0x2c5e9c, score: 0x1a57bc },
];
type Section = (typeof SECTIONS)[number];

/**
 * Shared by both drop frames of a cell, which stay hidden until there is something to show.
 */
const drop = { y: 108, width: 57, height: 57, visible: false };
const cell = group({ width: 180, height: 212 }).with({
  itembg: picture('', { width: 180, height: 212 }),
  fishName: label({ centerX: 0, y: 12, size: 24, bold: true }),
  imageicon: picture('', { x: 15, y: 36, width: 150, height: 120 }),
  iconGroup1: group({ ...drop, x: 6 }),
  iconGroup2: group({ ...drop, x: 117 }),
  labname: label({ centerX: 0, y: 168, size: 26, bold: true, outline: 0xffffff }),
});

/** A fish: what it looks like, how much it pays and what it drops. */
class FishKindsItemUI extends skinned(cell) {
  constructor({ name, fishkindIcon, score, drop }: T_FishKinds, look: Section) {
    super();
    this.itembg.key = `cui_sitembg${look.quality}_png`;
    this.fishName.text = Language.getText(name);
    Object.assign(this.fishName, { color: look.name, outline: look.outline });
    this.imageicon.key = `fishkind_${fishkindIcon}_png`;
    // The top quality shows its score as it is written; the others show it as a multiple. 160 of
    // the cell's 180 px are open to it.
    fitText(this.labname, look.quality === 3 ? score : `${score}倍`, this.labname.size, 160);
    this.labname.color = look.score;
    // The first drop goes left, the second right; further ones are not shown, and an empty entry
    // leaves its frame hidden.
    for (const [i, holder] of [this.iconGroup1, this.iconGroup2].entries()) {
      if (!drop[i]) continue;
      holder.visible = true;
      const icon = holder.addChild(picture('', { x: 6, y: 6, width: 45, height: 45 })({}));
      IconUtil.getPropIconAsync(drop[i], (texture) => {
        // The icon may load after the panel has closed, so a destroyed picture is left alone.
        if (texture && !icon.destroyed) icon.texture = texture;
      });
    }
  }
}

const FishKindsSkin = panel('鱼种图鉴', 960, 620, {
  paper: sheet({ left: 44, right: 44, top: 62, bottom: 40 }).with({
    scroll: scroller({ left: 40, right: 40, top: 16, bottom: 16 }).with({
      scrolGroup: group().with({
        desLab: ink({
          x: 10,
          y: 0,
          width: 770,
          height: 80,
          size: 22,
          lineSpacing: 6,
          verticalAlign: 'middle',
          wrap: true,
        }),
        scrollerGroup: group(),
      }),
    }),
  }),
  closeBtn: cross,
});
class FishKindsUI extends skinned(FishKindsSkin, UIBase) {}

/**
 * A kind without a row in the fish table counts as 0.
 */
const priority = ({ id }: T_FishKinds): number => T_Fish_Table.getVoByKey(id)?.lockPriority ?? 0;
const sectionOf = (kinds: readonly T_FishKinds[], look: Section): Group => {
  const section = new Group();
  section.addChild(carved(look.title, 30, { x: 20, y: 8 })({}));
  for (const [i, kind] of kinds.entries()) {
    const fish = section.addChild(new FishKindsItemUI(kind, look));
    // The sixth fish, index 5, lands in column 1 of row 1: x = 190 + 20 = 210, y = 220 + 54 = 274.
    fish.position.set(STEP_X * (i % COLUMNS) + 20, STEP_Y * Math.floor(i / COLUMNS) + TITLE);
  }
  // Set by hand because `initView` stacks by it: five fish need two rows, 54 + 2 * 220 = 494.
  section.height = TITLE + STEP_Y * Math.ceil(kinds.length / COLUMNS);
  return section;
};

/** The fish of a room, the dearest first. */
export class FishKindsView extends PanelView<FishKindsUI> {
  constructor(private readonly roomType?: number) {
    super();
  }
  initView(): void {
    const ui = this.open(new FishKindsUI());
    ui.desLab.text = this.describe();
    // `kinds` returns a fresh array each time, so sorting in place does not disturb the tables.
    const kinds = this.kinds().sort((a, b) => priority(b) - priority(a));
    let y = FIRST;
    for (const look of SECTIONS) {
      // Any quality other than 2 or 3 counts as 1, so that no kind falls out of the list.
      const own = kinds.filter(({ quality }) => (quality === 2 || quality === 3 ? quality : 1) === look.quality);
      if (own.length) {
        const section = ui.scrollerGroup.addChild(sectionOf(own, look));
        section.y = y;
        y += section.height;
      }
      // Added for an empty section too: without special fish the next section starts at 90 + 15 =
      // 105.
      y += GAP;
    }
  }
  /** In a pond those that swim there; in the hall those behind the card that was touched. */
  private kinds(): T_FishKinds[] {
    // Without a room of its own the view takes the one the player is in.
    const { roomType = this.here } = this;
    if (roomType === this.here) {
      const seen = Director.getModelByKey(RoomModel).getFishRealVoids();
      // Ids without a row in the table are skipped.
      return seen.flatMap((id) => T_FishKinds_Table.getVoByKey(id) ?? []);
    }
    // The room ids are one comma-separated string. Splitting it compares whole ids, so room 1 is
    // not found in "11,12".
    return Object.values(T_FishKinds_Table.getAllVo()).filter(({ containRoomId }) =>
      containRoomId.split(',').includes(`${roomType}`),
    );
  }
  private get here(): number {
    return Director.getModelByKey(UserModel).getRoomType();
  }
  private describe(): string {
    const { here } = this;
    const match = CONFIG.isMatch(here) ? (CONFIG.tMatch as { id: number } | undefined)?.id : undefined;
    // The room that was passed in goes first, then the current match, then the room the player is
    // in.
    const room = T_RoomType_Table.getVoByKey(this.roomType ?? match ?? here);
    if (!room) return '';
    // The structured description is preferred when it has entries; otherwise the plain text is
    // used.
    return room.playdescPz?.length ? CONFIG.reconvertDescPz(room.playdescPz) : room.playdesc;
  }
}

export class FishKindsMediator extends PanelMediator<FishKindsView> {
  constructor(view: FishKindsView) {
    super(view, 'FishKindsMediator');
  }
}
