/*
 * Dims the stage, cuts a hole at a given place and has a figure say what to do there. show places
 * hole, line, figure and text, then subscribes update to the frame event. update uncovers the line
 * step by step; once it is whole, update unsubscribes itself, shows figure and bubble and starts
 * to listen for the tap. That tap ends the guide and sends AutoInRoomMsg, provided
 * CONFIG.openGuide is on.
 */
import type { T_Guide } from '../../config/welfare';
import { Component, Group, Picture, stage } from '../../engine/display';
import { crop } from '../../engine/looks';
import { Label } from '../../engine/text';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import { NetManager } from '../net/NetManager';
import { _NotificationMulit_ } from '../notify';
import { Guide } from './Guide';
import { Shade } from './Shade';

const SHADE = { color: 0x111741, alpha: 0.7 };
const LINE = 200;
const GROWTH = 6;
const ROLE = { width: 198, height: 180 };
const BUBBLE = 500;

/** Everything is dim but a hole around one button; a line grows from it to somebody who speaks. One tap ends the guide. */
export class GuideMaskTips extends Component {
  private readonly shade = this.addChild(new Shade(SHADE));
  private readonly line = this.addChild(new Group());
  private readonly linePicture = this.line.addChild(new Picture('guideline_png'));
  private readonly role = this.addChild(Object.assign(new Picture('guide_role_png'), ROLE));
  private readonly bubble = this.addChild(new Group());
  private readonly bubbleBg = this.bubble.addChild(new Picture('guide_bg_png', 30));
  private readonly words = this.bubble.addChild(
    new Label({ size: 24, bold: true, align: 'center', lineSpacing: 5, color: 0x8f4a22, wrap: true }),
  );
  /**
   * Not a child yet: shade.cut adopts it in show, and from then on it is destroyed along with the
   * shade.
   */
  private readonly stencil = new Picture();
  private hidden = LINE;

  constructor() {
    super();
    Object.assign(this, { width: stage.width, height: stage.height });
    this.linePicture.height = LINE;
    this.bubbleBg.width = BUBBLE;
    Object.assign(this.words, { x: 30, width: BUBBLE - 60 });
  }

  show({ desc, containW_H }: T_Guide, x: number, y: number, scale = -1): void {
    const [, , key, size] = containW_H.split(',');
    this.stencil.key = key;
    this.stencil.scale.set(scale < 0 ? Number(size) : scale);
    this.stencil.position.set(x, y);
    this.shade.cut(this.stencil);

    // All is placed from the stencil: at (600, 500) the line stands at (655, 300), the figure at
    // (680, 120) and the bubble at (240, 230).
    this.line.position.set(x + 55, y - LINE);
    this.role.position.set(this.line.x + 25, this.line.y - ROLE.height);
    this.bubble.position.set(this.role.x - 440, this.line.y - 70);
    this.words.runs = typeof desc === 'string' ? [{ text: desc }] : desc.map(([text]) => ({ text }));
    this.bubbleBg.height = Math.max(110, this.words.height + 50);
    // Ground and words are both centred on the bubble's origin: words 80 high get a ground of 130
    // at -65 and stand at -40.
    this.bubbleBg.y = -this.bubbleBg.height / 2;
    this.words.y = -this.words.height / 2;
    this.role.visible = this.bubble.visible = false;
    this.hidden = LINE;
    // The listener of an earlier show may still be there, and a tap must not count before the line
    // has grown.
    this.off('pointertap', this.onClickToNextStep, this);
    _NotificationMulit_.subscrib(CenterEvent.GAME_ENTER_FRAME, this.update, this);
  }
  /** The middle of the hole, for whatever shows a tap there. */
  get hole(): { x: number; y: number } {
    const { x, y, width, height } = this.stencil;
    return { x: x + width / 2, y: y + height / 2 };
  }

  private update(): void {
    // 200 less 6 a frame takes 34 frames and ends at -4, hence the floor of 0 below. The crop
    // begins at top, so the end near the hole shows first.
    this.hidden -= GROWTH;
    const top = Math.max(0, this.hidden);
    crop(this.line, { x: 0, y: top, width: this.linePicture.width, height: LINE - top });
    if (this.hidden > 0) return;
    this.stopGrowing();
    this.role.visible = this.bubble.visible = true;
    this.on('pointertap', this.onClickToNextStep, this);
  }
  private stopGrowing(): void {
    _NotificationMulit_.unsubscrib(CenterEvent.GAME_ENTER_FRAME, this.update, this);
  }
  private onClickToNextStep(): void {
    if (!CONFIG.openGuide) return;
    Guide.endGuide();
    NetManager.send(new AppMsg.AutoInRoomMsg(), MsgActionDefine.AutoInRoomMsg);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Otherwise the frame event would go on calling update on a destroyed object.
    this.stopGrowing();
    this.removeFromParent();
    super.destroy({ children: true });
  }
}
