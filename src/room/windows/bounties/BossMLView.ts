/*
 * Shows a ranking board, a strip of wanted bosses and a list of catches in one panel. Opening
 * fills the strip from the model's task ids, asks the board for data and shows the catches the
 * model already holds. A later GetRankDataRes comes through the mediator, is matched with the
 * player's own standing in the model, and then renews both the board and the list. The standing
 * lives in BossModel, so it can change while the panel is closed.
 */
import { T_BGMLRank_Table } from '../../../config/awards';
import { T_Fish_Table, type T_FishKinds, T_FishKinds_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, bar, carved, cross, panel, well, words } from '../../../core/kit';
import { BossModel } from '../../../core/model/BossModel';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Language } from '../../../core/text/Language';
import { UIBase } from '../../../core/UIBase';
import { Rows } from '../../../core/ui/Rows';
import { StringUtils } from '../../../core/util/StringUtils';
import { group, own, picture, row, scroller, skinned } from '../../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BracketBoard } from '../BracketBoard';

const BOARD = 9;
const LIT = 0xffe727;
const PLAIN = 0xe8f4ff;
/** Slips by the worth of a boss: the common ones last. */
const SLIPS: Readonly<Record<number, { key: string; color: number; outline: number }>> = {
  1: { key: 'bml_bg10_png', color: 0xace7fc, outline: 0x2c5e9c },
  2: { key: 'bml_bg8_png', color: 0xfff38d, outline: 0x8e3f00 },
  3: { key: 'bml_bg9_png', color: 0xf9cbff, outline: 0x81036b },
};

const RecodeSkin = group({ width: 530, height: 60 }, bar(ALL)).with({
  nameLab: words('', { x: 16, y: 6, size: 20 }),
  descLab: words('', { x: 16, y: 31, size: 20 }),
});
/** Who has caught which boss, and how dearly. */
class BossMLRecodeView extends skinned(RecodeSkin) {
  /**
   * The line is built of coloured runs, with the gun's rate and the catch's rate lit up. A boss
   * without a row in the fish table takes its name from text 0.
   */
  setData({ name, gunid, rate, bossId }: AppMsg.RankRecode): void {
    this.nameLab.text = StringUtils.replaceStr(name);
    this.descLab.runs = [
      { text: '用', color: PLAIN },
      { text: `${CONFIG.expandGunRate(Number(gunid))}倍`, color: LIT },
      { text: '炮捕获', color: PLAIN },
      { text: `${rate}倍`, color: LIT },
      { text: Language.getText(T_Fish_Table.getVoByKey(bossId)?.name ?? 0), color: PLAIN },
    ];
  }
}

const TaskSkin = group({ width: 104, height: 128 }).with({
  itembg: picture('bml_bg10_png', ALL),
  imageicon: picture('', { centerX: 0, y: 18, width: 72, height: 72 }),
  fishName: words('', { centerX: 0, y: 94, size: 21, bold: true }),
});
/** A boss that is wanted. */
class BossMLTaskView extends skinned(TaskSkin) {
  constructor({ name, quality, fishkindIcon }: T_FishKinds) {
    super();
    // An unknown quality gets the slip of quality 1. The picture key is split off here, because
    // the rest is copied onto the name label as its colour and outline.
    const { key, ...letters } = SLIPS[quality] ?? SLIPS[1];
    this.itembg.key = key;
    Object.assign(this.fishName, letters);
    this.fishName.text = Language.getText(name);
    this.imageicon.key = `fishkind_${fishkindIcon}_png`;
  }
}

const newBoard = () => new BracketBoard({ type: BOARD, bands: T_BGMLRank_Table.getAllVo(), places: 500, page: 5 });
const BossMLUISkin = panel('首领悬赏榜', 1180, 590, {
  board: own(newBoard, { x: 36, y: 76, width: 540, height: 486 }),
  wanted: scroller({ x: 592, y: 76, width: 552, height: 132 }).with({ taskGroup: row({ gap: 8 }) }),
  records: well({ x: 592, y: 216, width: 552, height: 346 }).with({
    recodeTitle: carved('捕获记录', 24, { centerX: 0, y: 10 }),
    recodeScroll: scroller({ left: 11, right: 11, top: 48, bottom: 10 }).with({ recodeGroup: group() }),
  }),
  closeBtn: cross,
});
class BossMLUI extends skinned(BossMLUISkin, UIBase) {}

/** Who has earned most bounties, who has caught which boss, and which ones are wanted. */
export class BossMLView extends PanelView<BossMLUI> {
  private records!: Rows<BossMLRecodeView>;

  initView(): void {
    const ui = this.open(new BossMLUI());
    // The rows must exist before showRecords is called at the end of this method.
    this.records = new Rows(ui.recodeGroup, 64, () => new BossMLRecodeView());
    for (const id of this.model.getMlTaskIds()) {
      // A task id without a row in the table is passed over, and the strip is simply shorter.
      const kind = T_FishKinds_Table.getVoByKey(id);
      if (kind) ui.taskGroup.addChild(new BossMLTaskView(kind));
    }
    // The answer comes later through showRankData; until then the catches kept in the model fill
    // the list, or none if the model has no such board.
    ui.board.ask();
    this.showRecords(this.model.boardOf(BOARD)?.recodes ?? []);
  }
  /** Newest first. */
  private showRecords(records: readonly AppMsg.RankRecode[]): void {
    // Reversing works in place, so a copy is turned round and the list of the model or the answer
    // keeps its order.
    this.records.show([...records].reverse());
  }
  private get model(): BossModel {
    return Director.getModelByKey(BossModel);
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    // The same message answers for other boards too. Without this check their records would
    // replace the catches shown here.
    if (answer.type !== BOARD) return;
    const { model, ui } = this;
    // The last entry of the list is taken as the player's own. An empty list has none, and then
    // the model is left alone.
    const mine = answer.ranklist.at(-1);
    if (mine) {
      // The room tells of each catch at once, the board only now and then.
      const live = model.getMyMlRank();
      // Rank 0 or less means no rank, and a smaller one is better. If the answer says 12, the
      // model takes it when it holds 0 or 20, but keeps its own 8.
      if (mine.rank > 0 && (live <= 0 || live > mine.rank)) model.setMyMlInfo(mine.rank, Number(mine.rankValue));
      // The test uses the rank read before the model was changed. With 8 in the model and 12 in
      // the answer, the entry becomes 8; with 0 in the model it stays as answered. The entry is
      // changed in place, so this has to come before the board shows the answer.
      if (live > 0) Object.assign(mine, { rank: model.getMyMlRank(), rankValue: model.getMyMlScore() });
    }
    ui.board.show(answer);
    this.showRecords(answer.recodes);
  }
  override destroy(): void {
    this.ui.board.destroy();
    super.destroy();
  }
}
export class BossMLMediator extends PanelMediator<BossMLView> {
  constructor(view: BossMLView) {
    super(view, 'BossMLMediator');
    this.hear(Id.GetRankDataRes, (answer) => view.showRankData(answer));
  }
}
