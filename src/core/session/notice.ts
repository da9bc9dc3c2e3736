import { http } from '../../engine/http';
import { App } from '../App';
import { CONFIG } from '../CONFIG';
import { openSmallConfirm, tellPlayer } from '../ui/dialogs';
import * as UIUtil from '../ui/UIUtil';
import { signature } from './signature';

const LONGEST_REPORT = 300;
/** Who reads this is without a connection, and may get no answer here either. */
const PATIENCE = 5000;
/** The last notice that the server had: it serves when none comes. */
let verInfo = '';
let asking: (() => void) | undefined;

/** Tells what the server has to say when it can't be reached in the usual way. */
export const versionInfo = (): void => {
  asking?.();
  const end = (): void => {
    asking = undefined;
    UIUtil.closeLoading();
  };
  asking = http('POST', `${App.HTTP_ROOT}getserinfo`, {
    timeout: PATIENCE,
    done(text) {
      end();
      verInfo = '';
      popVersionInfo(text);
    },
    failed() {
      end();
      if (verInfo) popVersionInfo(verInfo);
      else openSmallConfirm(null, null, '无法连接服务器，请检查您的网络~');
    },
  });
};
export const popVersionInfo = (text: string): void => {
  UIUtil.closeLoading();
  if (!text) return;
  verInfo = text.replaceAll('<br>', '\n');
  const dialog = tellPlayer('');
  dialog.setTips(verInfo, 'left');
  dialog.setTipsSize(22);
  dialog.setLineSpace(10);
  dialog.setOneOkBtnLabel('知道了');
};

export const putErrorToServer = (err: string): void => {
  http('POST', `${App.HTTP_ROOT}clientPlayerErr`, { body: JSON.stringify({ ...signature(), err }) });
};
/** Reports an error once a run. */
export const checkError = (text: string): void => {
  const err = text.slice(0, LONGEST_REPORT).replaceAll("'", '');
  if (CONFIG.errorString.includes(err)) return;
  CONFIG.errorString.push(err);
  putErrorToServer(err);
};
