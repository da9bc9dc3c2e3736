/*
 * Lays out the account panel as one skin with three groups: the login form, a five-line form and
 * the account lookup, which has three parts of its own. The groups overlap, so AccountLoginView
 * has to keep a single one visible, and likewise a single part of the lookup. Names given in
 * `with` become properties of the ui whatever their depth: the view reads `ui.phoneAccEdit`
 * directly, though it sits inside phoneView inside forgetAccountView. Renaming one here therefore
 * breaks the view.
 */
import { ALL, button, cross, field, panel, words } from '../../core/kit';
import { UIBase } from '../../core/UIBase';
import { group, label, own, scroller, skinned } from '../../engine/skin';
import { CodeButton } from '../CodeButton';

const FORM = { left: 0, right: 0, top: 70, bottom: 0 };
/**
 * Distance from one form line to the next; a field is 58 high, which leaves 16 between two fields.
 */
const LINE = 74;
/**
 * A label ends at 64 + 120 = 184, just before the fields begin at 190.
 */
const LABEL = { x: 64, size: 26, width: 120 };
const FIELD = { x: 190, width: 500, height: 58 };
const named = (text: string, line: number) => words(text, { ...LABEL, y: 16 + line * LINE });
const at = (line: number) => ({ ...FIELD, y: line * LINE });
const secret = { password: true } as const;
const link = (text: string, x: number) =>
  group(
    { x, y: 176, width: 190, height: 64, middle: true },
    label({ text, size: 24, color: 0xffe27a, centerX: 0, centerY: 0 }),
  );
/**
 * Pairs with a button of the same width at centerX 120: the centres are 240 apart, so 40 stays
 * free between them.
 */
const back = { color: 'blue', width: 200, height: 72, centerX: -120 } as const;

/**
 * The five-line form nearly fills the panel: 66 + 418 + 72 = 556 of 560, so another line needs a
 * taller panel. The code fields are cut to 316 and end at 506, which makes room for the code
 * button at 520.
 */
const AccountLoginSkin = panel('', 760, 560, {
  loginView: group({ ...FORM, top: 112 }, named('账号', 0), named('密码', 1)).with({
    login_user: field({ ...at(0), prompt: '包含中文、数字和字母' }),
    login_pwd: field({ ...at(1), prompt: '请输入8-16位数字或字母', ...secret }),
    btnForget: link('忘记密码？', 275),
    btnForgetAccount: link('忘记账号？', 605),
    btnStart: button('登录', { centerX: 0, y: 316, width: 280, height: 84, size: 36 }),
  }),

  forgetView: group(
    { ...FORM, top: 66 },
    named('昵称', 0),
    named('手机号', 1),
    named('验证码', 2),
    named('新密码', 3),
    named('再次输入', 4),
  ).with({
    nameEdit: field({ ...at(0), prompt: '包含中文、数字和字母' }),
    phoneEdit: field({ ...at(1), prompt: '请输入你要绑定的手机号', maxLength: 11, keys: 'tel' }),
    codeEdit: field({ ...at(2), width: 316, prompt: '请输入验证码', maxLength: 4, keys: 'numeric' }),
    btnSendCode: own(() => new CodeButton(), { x: 520, y: 2 * LINE }),
    passWordEdit: field({ ...at(3), prompt: '请输入8-16位数字或字母', ...secret }),
    passwordEdit1: field({ ...at(4), prompt: '请再次输入你的新密码', ...secret }),
    closeBtn1: button('返回', { ...back, y: 418 }),
    btnSure: button('确定', { width: 200, height: 72, centerX: 120, y: 418 }),
  }),

  forgetAccountView: group({ ...FORM, top: 112 }).with({
    phoneView: group(ALL, named('手机号', 0), named('验证码', 1)).with({
      phoneAccEdit: field({ ...at(0), prompt: '请输入你绑定的手机号', maxLength: 11, keys: 'tel' }),
      codeAccEdit: field({ ...at(1), width: 316, prompt: '请输入验证码', maxLength: 4, keys: 'numeric' }),
      btnSendAccCode: own(() => new CodeButton(), { x: 520, y: LINE }),
      closeBtn2: button('返回', { ...back, y: 300 }),
      btnQuery: button('查询', { width: 200, height: 72, centerX: 120, y: 300 }),
    }),
    accountKongView: group(ALL, words('验证码错误，或该手机号没有绑定账号', { centerX: 0, y: 70, size: 30 })).with({
      accountClose: button('返回', { color: 'blue', centerX: 0, y: 300 }),
    }),
    accountView: group(
      ALL,
      words('账号', { x: 74, y: -40, size: 24 }),
      words('VIP', { x: 330, y: -40, size: 24 }),
      words('创建日期', { x: 420, y: -40, size: 24 }),
    ).with({
      found: scroller({ x: 50, y: 0, width: 660, height: 250 }).with({ scrollGroup: group() }),
      accountViewCloseBtn: button('返回', { color: 'blue', centerX: 0, y: 300 }),
    }),
  }),
  closeBtn: cross,
});

export class AccountLoginUI extends skinned(AccountLoginSkin, UIBase) {}
