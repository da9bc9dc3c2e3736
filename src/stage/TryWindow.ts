/*
 * Shows a sample window with two tabs, one for a scrolling list of verses and one for text fields.
 * The skin describes the layout, and the names in it become the fields that the class uses.
 * `childrenCreated` fills the list, binds the buttons and opens the window; `turn` switches the
 * pages.
 */
import { caption, cross, field, panel, plate, sheet, words } from '../core/kit';
import { UIBase } from '../core/UIBase';
import { closeView, popView } from '../core/ui/UIUtil';
import { Group } from '../engine/display';
import { column, group, picture, row, scroller, skinned } from '../engine/skin';
import { Label } from '../engine/text';

const VERSES = [
  '春眠不觉晓，处处闻啼鸟。夜来风雨声，花落知多少。',
  '海上生明月，天涯共此时。情人怨遥夜，竟夕起相思。',
  '白日依山尽，黄河入海流。欲穷千里目，更上一层楼。',
  '孤舟蓑笠翁，独钓寒江雪。千山鸟飞绝，万径人踪灭。',
  '青箬笠，绿蓑衣，斜风细雨不须归。桃花流水鳜鱼肥。',
];

const tab = { color: 'blue', width: 160, height: 62 } as const;
/**
 * Fills its tab from edge to edge; each tab holds it under a name of its own, so `turn` can show
 * one and hide the other.
 */
const chosen = picture('cui_btn_gold_png', { borders: 30, left: 0, right: 0, top: 0, bottom: 0 });

const skin = panel('试验台', 900, 560, {
  closeBtn: cross,
  tabs: row({ x: 44, y: 92, gap: 14 }).with({
    readBtn: plate(tab).with({ readOn: chosen, readWord: caption('诗句') }),
    writeBtn: plate(tab).with({ writeOn: chosen, writeWord: caption('写字') }),
  }),
  readPage: sheet({ left: 40, right: 40, top: 134, bottom: 40 }).with({
    verses: scroller({ left: 20, right: 20, top: 14, bottom: 14 }).with({ list: column({ gap: 18 }) }),
  }),
  writePage: group({ left: 44, right: 44, top: 134, bottom: 40 }).with({
    nameInput: field({ x: 0, y: 20, width: 460, prompt: '请输入昵称' }),
    passwordInput: field({ x: 0, y: 100, width: 460, prompt: '请输入密码', password: true }),
    echoLab: words('', { x: 0, y: 190, size: 28 }),
  }),
});

/** A window with everything that windows are made of. */
export class TryWindow extends skinned(skin, UIBase) {
  protected override childrenCreated(): void {
    super.childrenCreated();
    for (let i = 0; i < 30; i++) {
      const line = new Group();
      const verse = new Label({ text: `${i + 1}. ${VERSES[i % VERSES.length]}`, size: 24, color: 0x17407d });
      verse.width = 740;
      line.addChild(verse);
      this.list.addChild(line);
    }
    this.bindUIClick(this.readBtn, () => this.turn(true));
    this.bindUIClick(this.writeBtn, () => this.turn(false));
    this.bindUIClick(this.closeBtn, () => closeView(this.root, () => this.removeFromParent()));
    this.nameInput.on('change', () => {
      this.echoLab.text = `你好，${this.nameInput.text}！`;
    });
    // Both pages lie in the same place, so one has to be hidden before the window opens.
    this.turn(true);
    popView(this.root);
  }

  private turn(reading: boolean): void {
    this.readPage.visible = this.readOn.visible = reading;
    this.writePage.visible = this.writeOn.visible = !reading;
  }
}
