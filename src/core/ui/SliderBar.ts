/*
 * Turns a drag of the thumb into a number. grip remembers the finger and starts listening on the
 * stage, pull converts its position and emits slide, and letGo ends the listening on release or
 * destroy. Setting value from outside clamps and redraws but emits nothing.
 */
import { type Container, type FederatedPointerEvent, fromStage, Group, stage } from '../../engine/display';
import { ENDS } from '../../engine/touch';
import { FilterEnmu } from '../effects/FilterEnmu';

declare global {
  namespace PixiMixins {
    interface ContainerEvents {
      /** A finger has pulled a slider to another value; the slider itself takes it next. */
      slide: [value: number];
    }
  }
}

/** A track with a fill and a thumb that picks a whole number. */
export class SliderBar extends Group {
  private minValue = 0;
  private maxValue = 0;
  private current = 0;
  private finger?: number;

  constructor(
    private readonly track: Container,
    private readonly fill: Container,
    private readonly thumb: Container,
  ) {
    super();
    this.addChild(track, fill, thumb);
    thumb.y = Math.floor(fill.height / 2);
    thumb.eventMode = 'static';
    thumb.on('pointerdown', this.grip, this);
  }

  /**
   * A new bound neither clamps nor redraws, so assign value after it. The maximum starts at 0, and
   * until it is set every positive value becomes 0.
   */
  set setMaxValue(value: number) {
    this.maxValue = value;
  }
  set setMinValue(value: number) {
    this.minValue = value;
  }
  get value(): number {
    return this.current;
  }
  set value(value: number) {
    this.current = Math.min(Math.max(value, this.minValue), this.maxValue);
    // The part is measured from 0, not from the minimum: value 1 of 10 gives 0.1 even if 1 is the
    // least. A maximum of 0 would divide by zero.
    const part = this.maxValue ? this.current / this.maxValue : 0;
    this.fill.scale.x = part;
    this.thumb.x = this.fill.width * part;
  }
  setEnable(on: boolean): void {
    this.thumb.eventMode = on ? 'static' : 'none';
    this.thumb.filters = on ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  }
  setBGCenter(width: number, height: number): void {
    this.track.position.set((width - this.track.width) / 2, (height - this.track.height) / 2);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.letGo();
    super.destroy({ children: true });
  }

  private grip({ pointerId }: FederatedPointerEvent): void {
    // While one finger holds the thumb, a second one is ignored.
    if (this.finger !== undefined) return;
    this.finger = pointerId;
    // Listening on the stage keeps the drag alive when the finger leaves the thumb.
    stage.on('pointermovecapture', this.pull, this);
    for (const end of ENDS) stage.on(end, this.drop, this);
  }
  private pull({ pointerId, global }: FederatedPointerEvent): void {
    if (pointerId !== this.finger) return;
    const { width } = this.track;
    const at = Math.min(Math.max(fromStage(this, global).x, 0), width);
    // On a track 200 wide with a maximum of 50, a finger at 101 gives 25.25, so 25.
    const value = Math.max(this.minValue, Math.floor((at * this.maxValue) / width));
    // A listener that assigns value itself is overruled by the next line.
    if (value !== this.current) this.emit('slide', value);
    this.value = value;
  }
  private drop({ pointerId }: FederatedPointerEvent): void {
    if (pointerId === this.finger) this.letGo();
  }
  private letGo(): void {
    // Works without a finger too, so destroy can call it at any time.
    this.finger = undefined;
    stage.off('pointermovecapture', this.pull, this);
    for (const end of ENDS) stage.off(end, this.drop, this);
  }
}
