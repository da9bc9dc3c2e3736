/*
 * Draws one message of the customer service talk as a head with a bubble that fits its text. The
 * object is built empty, and `setData` sets everything that depends on the message, so the same
 * item can be filled again with another one.
 */
import { um } from '../../core/session/GlobalManager';
import { Group, Picture } from '../../engine/display';
import { Label } from '../../engine/text';

const HEAD = 70;
const GAP = 15;
const PAD = 40;
const NARROW = 120;
const WIDE = 360;
const SERVICE = 3;

/** A bubble of the talk beside its speaker's head: the player's own on the left of it, the service's on the right. */
export class KFMsgItem extends Group {
  private readonly bubble = new Picture('cui_tips_png', 20);
  private readonly text = new Label({ size: 22, wrap: true, verticalAlign: 'middle', lineSpacing: 6 });
  private readonly head = new Picture();
  private readonly badge = new Picture();

  constructor() {
    super();
    // The item is placed by the centre of its head, which is what `KFView` counts on when it
    // positions items.
    this.pivot.set(HEAD / 2, HEAD / 2);
    this.addChild(this.bubble, this.text, this.head, this.badge);
  }

  /** `natural` is how wide the text is in one line. */
  setData(text: string, own: boolean, natural: number): void {
    const { bubble, text: label, head, badge } = this;
    // The bubble stays between 120 and 360: a text 50 wide gives 120, 200 gives 240, and 500 gives
    // 360 and wraps.
    const width = Math.max(NARROW, Math.min(natural + PAD, WIDE));
    label.color = own ? 0xfff3c4 : 0xffffff;
    // The 2 extra keep a one-line text from wrapping through rounding; the limit is 360 - 40 =
    // 320.
    label.width = Math.min(natural + 2, WIDE - PAD);
    label.text = text;
    // Read after width and text are set, since both decide how many lines there are. A short text
    // still gets the head's 70.
    const height = Math.max(HEAD, label.textHeight + 32);
    bubble.width = width;
    bubble.height = label.height = height;
    bubble.tint = own ? 0x9fd8ff : 0xffffff;
    // A bubble 240 wide starts at -255 for the player and at 85 for the service.
    bubble.x = own ? -GAP - width : HEAD + GAP;
    label.x = bubble.x + (width - label.width) / 2;

    const vip = um().getVipLevel();
    head.key = `head_${own ? um().getHeadUrl() || 1 : SERVICE}_png`;
    head.width = head.height = HEAD;
    badge.visible = own && vip >= 0;
    // A negative level hides the badge, but the key is still built from 0 so that it names no
    // negative level.
    badge.key = `cui_vipLv${Math.max(0, vip)}_png`;
    badge.width = badge.height = 34;
    badge.position.set(HEAD - 30, HEAD - 30);
    this.height = height;
  }
}
