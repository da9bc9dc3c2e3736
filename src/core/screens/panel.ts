import { reloadPage } from '../../engine/page';
import { destoryGroups, loadGroup } from '../res/loading';
import { askPlayer } from '../ui/dialogs';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { Director } from './Director';
import type { MediatorBase } from './MediatorBase';

const bringGroup = (name: string, code: Promise<unknown>): Promise<boolean> =>
  new Promise((done) => {
    const end = (came: boolean) => () => done(came);
    loadGroup(name, [name], end(true), end(false), code);
  });

/** An update takes the old scripts off the server; a page that has been open since then still asks for them. */
const isOutdated = (error: unknown): boolean => error instanceof Error && 'status' in error && error.status === 404;

/**
 * A launcher: it brings a panel's code together with its resource group, or the one that a function chooses, and puts the
 * panel on the stack. The group goes when the panel closes.
 *
 *   openEmailView: panel(async () => {
 *     const { EmailMediator, EmailView } = await import('./EmailView');
 *     return () => new EmailMediator(new EmailView());
 *   }, 'emailui'),
 */
export const panel = <A extends unknown[]>(
  bring: () => Promise<(...args: A) => MediatorBase>,
  group?: string | ((...args: A) => string),
  /** Runs once the panel is open, or can't be. */
  then?: (...args: A) => void,
): ((...args: A) => void) => {
  const open = async (...args: A): Promise<void> => {
    const name = typeof group === 'function' ? group(...args) : group;
    const code = bring();
    // Whoever waits for the pictures first hears of a failure later.
    code.catch(() => {});
    if (name && !(await bringGroup(name, code))) return;
    const release = (): void => {
      if (name) destoryGroups(name);
    };
    try {
      UIUtil.startLoading();
      // The panel may put up an overlay of its own, which has to stay.
      const mediator = (await code.finally(UIUtil.closeLoading))(...args);
      mediator.whenClosed(release);
      if (!Director.pushView(mediator)) mediator.runEndings();
    } catch (error) {
      release();
      throw error;
    }
  };
  return (...args) => {
    open(...args)
      .catch((error) => {
        console.error(error);
        // Only the player knows whether he can leave what he is doing.
        if (isOutdated(error)) askPlayer('新版本已经准备好，是否重启应用？', reloadPage);
        else popTips('下载失败,请检查网络是否正确');
      })
      .finally(() => then?.(...args));
  };
};
