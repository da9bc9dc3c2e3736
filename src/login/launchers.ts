/*
 * Says how the panels for notices, service, profile, settings, verification and binding are
 * opened. Most entries give `panel` an async function that imports the classes and returns a
 * builder, so their code is loaded by the import inside and not with this module. Two entries do
 * something before a panel opens: the service asks its model first, and the verification notice
 * asks the player.
 */
import { CONFIG } from '../core/CONFIG';
import type { Launchers } from '../core/config/Launchers';
import { KFModel } from '../core/model/KFModel';
import { Director } from '../core/screens/Director';
import { panel } from '../core/screens/panel';
import { QDModel } from '../core/session/QDModel';
import { openConfirm } from '../core/ui/dialogs';
import * as UIUtil from '../core/ui/UIUtil';

const ADULTS_ONLY =
  '尊敬的玩家您好\n\n       现由于国家相关法律法规要求,玩家需成年后方可进行游戏。请检查输入信息或尝试重新完善用户信息，谢谢您的配合。';

/**
 * Kept apart from the table because openKFView hands it on instead of opening it directly.
 */
const openService = panel(async () => {
  const { KFMediator, KFView } = await import('./service/KFView');
  return () => new KFMediator(new KFView());
});

/** How the panels of this feature open. */
export const launchers = {
  openNotice: panel(async () => {
    const { NoticeMediator, NoticeView } = await import('./service/NoticeView');
    return () => new NoticeMediator(new NoticeView());
  }),
  openKFView: () => {
    // The model is given the player's id as text, together with the opener.
    Director.getModelByKey(KFModel).getCache(`${QDModel.getUID()}`, openService);
  },
  openUserInfo: panel(async () => {
    const { UserInfoMediator } = await import('./profile/UserInfoMediator');
    const { UserInfoView } = await import('./profile/UserInfoView');
    return () => new UserInfoMediator(new UserInfoView());
  }),
  openSetting: panel(async () => {
    const { SettingMediator, SettingView } = await import('./profile/SettingView');
    // Arguments of the launcher go to the builder, so they can differ with each opening.
    return (inRoom: boolean) => new SettingMediator(new SettingView(inRoom));
  }),
  openRealVerifi: panel(async () => {
    const { RealVerifiMediator, RealVerifiView } = await import('./profile/RealVerifiView');
    return (userId: number) => new RealVerifiMediator(new RealVerifiView(userId));
  }),
  openRealVerifiConfirm: (userId) => {
    // Ends the loading screen first, so that it doesn't stay up with the question.
    UIUtil.closeLoading();
    // Goes through CONFIG when the player agrees, with the same user id.
    const dialog = openConfirm(null, () => CONFIG.openRealVerifi(userId), null, ADULTS_ONLY, 'left', false);
    dialog.setTipsSize(22);
  },
  openBindActivity: panel(async () => {
    const { BindActivityView, BindMediator } = await import('./profile/BindActivityView');
    return () => new BindMediator(new BindActivityView());
  }),
} satisfies Partial<Launchers>;
