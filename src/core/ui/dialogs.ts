import type { Container } from '../../engine/display';
import type { Letters, TextRun } from '../../engine/text';
import { Director } from '../screens/Director';
import { CheckBoxConfirmView } from './CheckBoxConfirmView';
import { ConfirmSkin, ConfirmView, SmallConfirmSkin } from './ConfirmView';
import { Dialog } from './Dialog';
import { ItemConfirmView } from './ItemConfirmView';
import type { Shown } from './ItemUI';
import { UnLockRoomCheck } from './UnLockRoomCheck';

type Parent = Container | null | undefined;
type Run = (() => void) | null;
type OnOk<C> = ((context: C) => void) | null | undefined;
type Rich = readonly TextRun[];

const put = <V extends Container>(view: V, parent?: Parent): V => (parent ?? Director.getTopLayer()).addChild(view);

interface Question<C> {
  text: string | Rich;
  onOk?: OnOk<C>;
  okOwner?: C | null;
  onCancel?: Run;
  two?: boolean;
  align?: Letters['align'];
  showClose?: boolean;
  skin?: typeof ConfirmSkin;
}
const ask = <C>({ text, onOk, okOwner, onCancel, two, align, showClose = true, skin = ConfirmSkin }: Question<C>) => {
  const view = new ConfirmView(null, showClose, skin);
  if (two) view.setGroupTwo();
  else view.setGroupOne();
  if (typeof text === 'string') view.setTips(text, align);
  else view.setTipsByTextFlow(text);
  view.setOkCallFun(onOk, okOwner);
  view.setNOCallFun(onCancel);
  return view;
};

/** A message that the player confirms. */
export const tellPlayer = (text: string | Rich, onOk?: () => void): ConfirmView => put(ask({ text, onOk }));
/** A question that he answers with yes or no; `onOk` hears a yes. */
export const askPlayer = (text: string | Rich, onOk: () => void): ConfirmView => put(ask({ text, onOk, two: true }));

/** The same on a parent of one's own, for an `onOk` that hears its owner, without a cross, or smaller. */
export const openConfirm = <C>(
  parent: Parent,
  onOk: OnOk<C>,
  okOwner: C | null,
  text: string,
  align: Letters['align'] = 'center',
  showClose = true,
): ConfirmView => put(ask({ text, onOk, okOwner, align, showClose }), parent);
export const openConfirmByTwoButton = <C>(
  parent: Parent,
  onOk: OnOk<C>,
  okOwner: C | null,
  text: string,
): ConfirmView => put(ask({ text, onOk, okOwner, two: true }), parent);
export const openTextFlowConfirmByTwoButton = <C>(
  parent: Parent,
  onOk: OnOk<C>,
  okOwner: C | null,
  text: Rich,
): ConfirmView => put(ask({ text, onOk, okOwner, two: true }), parent);
export const openTextFlowConfirm = <C>(onOk: OnOk<C>, okOwner: C | null, text: Rich, showClose = true): ConfirmView =>
  put(ask({ text, onOk, okOwner, showClose }));
export const openSmallConfirm = <C>(
  onOk: OnOk<C>,
  okOwner: C | null,
  text: string,
  align: Letters['align'] = 'center',
  showClose = true,
): ConfirmView => put(ask({ text, onOk, okOwner, align, showClose, skin: SmallConfirmSkin }));
export const openSmallConfirmByTwoButton = (onOk: Run, onCancel: Run, text: string): ConfirmView =>
  put(ask({ text, onOk, onCancel, two: true, showClose: false, skin: SmallConfirmSkin }));

/** Asks with a box to tick; `onOk` hears whether it was. */
export const oopenCheckBoxConfirm = (
  text: Rich,
  onOk: ((ticked: boolean) => void) | null,
  lineSpace = -1,
  onCancel: Run = null,
): CheckBoxConfirmView => {
  const view = new CheckBoxConfirmView(text, lineSpace);
  view.setOkCallFun(onOk);
  view.setCannelCallFun(onCancel);
  return put(view);
};
/** Asks about items; without an `okOwner` a yes calls nothing. */
export const openItemConfirm = <C>(
  parent: Parent,
  onOk: OnOk<C>,
  okOwner: C | null,
  text: string,
  items: readonly Shown[],
  onCancel: Run = null,
): ItemConfirmView => {
  const view = new ItemConfirmView();
  view.setTips(text);
  view.setItem(items);
  view.setOkCallFun(onOk, okOwner);
  view.setCannelCallFun(onCancel);
  return put(view, parent);
};

/** Takes off whatever still waits for an answer over the scenes: nobody is left who could use it. */
export const closeDialogs = (): void => {
  for (const view of [...Director.getTopLayer().children]) if (view instanceof Dialog) view.destroy();
};

/** Tells why a room is closed, with an offer that opens it. */
export const openUnlockRoomConfirm = (roomType: number, text: string, status = -1): void =>
  UnLockRoomCheck.Inst().check(roomType, text, status);
