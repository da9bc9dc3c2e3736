import { button, cross, field, panel, sheet, words } from '../core/kit';
import { UIBase } from '../core/UIBase';
import { type Container, Group } from '../engine/display';
import { column, group, row, scroller, skinned } from '../engine/skin';
import { Label } from '../engine/text';

const VERSES = [
  '春眠不觉晓，处处闻啼鸟。夜来风雨声，花落知多少。',
  '海上生明月，天涯共此时。情人怨遥夜，竟夕起相思。',
  '白日依山尽，黄河入海流。欲穷千里目，更上一层楼。',
  '孤舟蓑笠翁，独钓寒江雪。千山鸟飞绝，万径人踪灭。',
  '青箬笠，绿蓑衣，斜风细雨不须归。桃花流水鳜鱼肥。',
];

const skin = panel('试验台', 900, 560, {
  closeBtn: cross,
  tabs: row({ x: 50, y: 70, gap: 14 }).with({
    readBtn: button('诗句', { color: 'blue', width: 160, height: 62 }),
    writeBtn: button('写字', { color: 'blue', width: 160, height: 62 }),
  }),
  readPage: sheet({ left: 44, right: 44, top: 150, bottom: 40 }).with({
    verses: scroller({ left: 12, right: 12, top: 12, bottom: 12 }).with({ list: column({ gap: 18 }) }),
  }),
  writePage: group({ left: 44, right: 44, top: 150, bottom: 40, visible: false }).with({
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
    this.onTap(this.readBtn, () => this.turn(true));
    this.onTap(this.writeBtn, () => this.turn(false));
    this.onTap(this.closeBtn, () => this.removeFromParent());
    this.nameInput.on('change', () => {
      this.echoLab.text = `你好，${this.nameInput.text}！`;
    });
  }

  private turn(reading: boolean): void {
    this.readPage.visible = reading;
    this.writePage.visible = !reading;
  }
  private onTap(part: Container, action: () => void): void {
    part.eventMode = 'static';
    part.on('pointertap', action);
  }
}
