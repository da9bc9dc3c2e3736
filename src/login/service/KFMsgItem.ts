import { IconUtil } from '../../core/res/IconUtil';
import { um } from '../../core/session/GlobalManager';
import { Group, Picture } from '../../engine/display';
import { Label } from '../../engine/text';

const HEAD = 70;
const NARROW = 120;
const WIDE = 360;
const SERVICE = 3;

/** A bubble of the talk: the player's own on the right, the service's on the left. */
export class KFMsgItem extends Group {
  private readonly bubble = new Picture('cui_tips_png', 20);
  private readonly text = new Label({ size: 22, wrap: true, verticalAlign: 'middle', lineSpacing: 6 });
  private readonly head = new Picture();
  private readonly badge = new Picture();

  constructor() {
    super();
    this.addChild(this.bubble, this.text, this.head, this.badge);
  }

  /** `natural` is how wide the text is in one line. */
  setData(text: string, own: boolean, natural: number): void {
    const wanted = natural + 40;
    const width = wanted <= NARROW ? NARROW : Math.min(wanted, WIDE);
    this.text.color = own ? 0xfff3c4 : 0xffffff;
    this.text.width = wanted > WIDE ? WIDE - 40 : natural + 2;
    this.text.text = text;
    const height = Math.max(HEAD, this.text.textHeight + 20);
    this.bubble.width = width;
    this.bubble.height = height;
    this.bubble.tint = own ? 0x9fd8ff : 0xffffff;
    this.bubble.x = own ? -HEAD - 15 - width : HEAD + 15;
    this.text.height = height;
    this.text.x = this.bubble.x + (width - this.text.width) / 2;
    const head = IconUtil.getHeadIcon(own ? um().getHeadUrl() : SERVICE);
    if (head) this.head.texture = head;
    this.head.width = this.head.height = HEAD;
    this.head.x = own ? -HEAD : 0;
    const vip = um().getVipLevel();
    this.badge.visible = own && vip >= 0;
    this.badge.key = `cui_vipLv${vip}_png`;
    this.badge.width = this.badge.height = 34;
    this.badge.position.set(-34, HEAD - 30);
    this.height = height;
  }
}
