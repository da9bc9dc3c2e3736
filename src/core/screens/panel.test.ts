/*
 * Tests the launchers that `panel` makes and the way messages find a screen, on a fresh stage with
 * a hall as its scene. Screens are bare groups with a name, since only the stack, the resource
 * group and the tips are checked. A launcher returns before its panel is open, so the tests await
 * `settled` before they look.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, freshStage, tap, texts } from '../../../test/stage';
import { Group } from '../../engine/display';
import { isGroupLoaded } from '../../engine/resources';
import { MsgActionDefine as Id } from '../../proto';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { Director } from './Director';
import { panel } from './panel';
import { SimpleMediator } from './SimpleMediator';

class Screen extends SimpleMediator<Group> {
  constructor(name: string) {
    super(new Group(), name);
  }
  override destroy(): void {
    this.getView().removeFromParent();
  }
}
/**
 * Promise callbacks that are already queued run before a timer does, so a launcher's chain has
 * moved on by then.
 */
const settled = () => new Promise((done) => setTimeout(done));

beforeEach(() => {
  Director.initFramework(freshStage());
  Director.repleaceView(new Screen('hall'));
});

test('a panel comes with its resource group, which goes with the last that needs it', async () => {
  const then = vi.fn();
  const openMail = panel(async () => (name: string) => new Screen(name), 'emailui', then);
  openMail('mail');
  openMail('mail');
  // The stack refuses the second mail because one is on top already. Its endings run at once and
  // release its share of the group, while the first keeps the group loaded.
  await settled();
  // Who waits for the second opening goes on as well.
  expect([Director.depth, then.mock.calls, isGroupLoaded('emailui')]).toEqual([3, [['mail'], ['mail']], true]);
  openMail('rank');
  await settled();
  // Takes rank away; mail below still holds the group until the next scene clears the stack.
  Director.popView();
  expect(isGroupLoaded('emailui')).toBe(true);
  Director.repleaceView(new Screen('room'));
  expect(isGroupLoaded('emailui')).toBe(false);
});

test('a panel whose code does not come says so, and can be asked for again', async () => {
  // Fails once and works from then on. The launcher calls it anew for every opening, so the first
  // failure doesn't stick.
  const bring = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(() => new Screen('mail'));
  const then = vi.fn();
  const openMail = panel(bring, 'emailui', then);
  openMail();
  await settled();
  expect([Director.depth, texts(), isGroupLoaded('emailui')]).toEqual([2, ['下载失败,请检查网络是否正确'], false]);
  expect(then).toHaveBeenCalledOnce();
  openMail();
  await settled();
  expect(Director.isOpenView('mail')).toBe(true);
});

test('a panel that an update took away asks for the new version, which only a yes loads', async () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  const missing = Object.assign(new Error('404 mail.js'), { status: 404 });
  // No group is named, so nothing but the code can fail here.
  panel(async () => {
    throw missing;
  })();
  await settled();
  expect([texts().includes('新版本已经准备好，是否重启应用？'), reload.mock.calls.length]).toEqual([true, 0]);
  tap(find('okBtn'));
  expect(reload).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});

test('an answer goes to all handlers of the topmost screen that hears it', () => {
  const heard: string[] = [];
  const open = (name: string, ...ids: number[]): void => {
    const screen = new Screen(name);
    Director.pushView(screen);
    for (const id of ids) screen.hear(id, () => heard.push(name));
  };
  open('shop', Id.MailRes, Id.MailRes);
  open('gift', Id.MailRes);
  open('tips');
  const say = (): string[] => {
    // Emptied in place, because the handlers push into this very array; the caller gets a copy
    // that the next round can't change.
    heard.length = 0;
    MessageDispatcher.dispatch(Id.MailRes, {});
    return [...heard];
  };
  // Tips lies on top but has no handler, so the message passes it by and stops at gift.
  expect(say()).toEqual(['gift']);
  Director.popViewByName('gift');
  expect(say()).toEqual(['shop', 'shop']);
});
