import { RequesetRoomState } from './config/enums/status';
import { loadFirstTables, loadOtherTables, parseTables } from './config/tables';
import { App } from './core/App';
import { CenterEvent } from './core/CenterEvent';
import { CONFIG } from './core/CONFIG';
import * as bag from './core/config/bag';
import * as guns from './core/config/guns';
import * as touches from './core/config/touches';
import { Log } from './core/Log';
import { registerModels } from './core/model';
import { UserModel } from './core/model/UserModel';
import { ScreenFit } from './core/motion/ScreenFit';
import { NotifyEnum } from './core/NotifyEnum';
import { _Notification_ } from './core/notify';
import { VersionController } from './core/res/VersionController';
import { Director } from './core/screens/Director';
import { PLATFORM_ID } from './core/session/BaseSdk';
import * as GlobalManager from './core/session/GlobalManager';
import { ROOM_ART } from './core/session/hall';
import { checkNewGunPopup } from './core/session/promotions';
import { QDModel } from './core/session/QDModel';
import { initRoomCards } from './core/session/rooms';
import { startTicks } from './core/session/ticks';
import { SoundMgr } from './core/sound/SoundMgr';
import { StageUtil } from './core/time/StageUtil';
import type { ConfirmView } from './core/ui/ConfirmView';
import { tellPlayer } from './core/ui/dialogs';
import { popTips } from './core/ui/tips';
import { UserLvUpView } from './core/ui/UserLvUpView';
import { PlatUtils } from './core/util/PlatUtils';
import { openStage } from './engine/app';
import { getTimer } from './engine/clock';
import { stage } from './engine/display';
import { download, silentFor } from './engine/line';
import {
  buildSettings,
  closePageCover,
  leavePage,
  listMark,
  offerNewStart,
  onPageBack,
  onPageError,
  onPageHidden,
  refuseOnSplash,
  removeSplash,
  watchLine,
} from './engine/page';
import type { ResourceList } from './engine/resourceList';
import {
  getJson,
  loadGroup,
  loadGroupAside,
  makeGroup,
  releaseGroup,
  setUrlRule,
  useResourceList,
} from './engine/resources';
import { openSecrets } from './engine/secrets';
import { pageShell, shell } from './engine/shell';
import { unlockSound } from './engine/sound';
import { loadTextFonts } from './engine/text';
import { clearTimer, setTimer, ticker, wait } from './engine/ticker';
import { launchers } from './launchers';
import { FirstStart } from './login/FirstStart';
import { adapterOf, triedChannel } from './sdk/adapters';
import { offeredHost, settle } from './sdk/host';

const TRIES = 3;
/** A server that begins anew answers again soon. */
const BREATH = 1000;
/** A page that is ready so soon needs no loading screen: its splash gives way to the login itself. */
const QUICK = 1800;
/** A line that is silent for so long may be better after a new start. */
const STANDSTILL = 20_000;
const HOMELESS = '请从渠道的应用中打开游戏。';

/** So long the health advice can be read, however fast the client loads. */
const ADVICE_LASTS = 2000;
/** Covers the loading screen at first, where the law wants it. */
let advice: FirstStart | undefined;
let adviceRead = Promise.resolve();
/** What loads behind the first picture, and what the player reads meanwhile. */
const STEPS = [
  { key: 'first', group: ['first'], desc: '正在读取本地字体文件~' },
  { key: 'mainUI', group: ['mainUI'], desc: '正在读取本地动画配置文件~' },
  { key: 'hallui', group: ['hallui'], desc: '正在读取本地大厅UI资源~' },
  { key: 'load1', group: ['dbAni', 'common', 'commonui'], desc: '正在读取本地龙骨资源~' },
];

/** From an empty page to the login screen. */
export const startUp = async (): Promise<void> => {
  const page = document.getElementById('gameDiv');
  if (!page) return;
  const endWatch = watchLine(STANDSTILL);
  try {
    reportErrors();
    const { appType, resUrl } = buildSettings();
    const tried = await triedChannel();
    App.PLATFORM_ID = tried ?? appType;
    App.RES_PATH = resUrl;
    if (tried === undefined && !settle(appType, offeredHost(appType))) {
      endWatch();
      refuseOnSplash(HOMELESS);
      return;
    }
    unlockSound(window);
    QDModel.init(await adapterOf(App.PLATFORM_ID));
    UserLvUpView.onLevelUp = () => QDModel.qd.asyncData(3);
    // Everything that needs nobody else runs at once.
    const tables = Promise.all([loadFirstTables(), loadOtherTables()]);
    const secrets = openSecrets();
    const list = channelLogin().then(loadResourceList);
    const fonts = list.then(loadTextFonts);
    const first = list
      .then(() => group('loading'))
      .then(() => {
        closePageCover();
        return beginSteps();
      });
    if (!(await openStage(page))) {
      // The page itself says why, below the splash.
      endWatch();
      removeSplash();
      return;
    }
    openFrame();
    const [steps] = await Promise.all([first, fonts.then(showAdvice)]);
    await Promise.all([tables, secrets]);
    parseTables();
    App.register(getJson('global_json') ?? { noticeAddr: '', port: 0, debugLog: false, infoLog: false }, isHuawei());
    registerModels();
    GlobalManager.openSession();
    // Any purchase and any panel can be tried from the browser's console.
    if (buildSettings().buildKind !== 'release') Object.assign(globalThis, { getShop: GlobalManager.getShop, CONFIG });
    // An app's own picture covers the page until then.
    setTimer(() => shell().call(CenterEvent.SNATIVE_CLOSE_LOADING_VIEW, 'close'), 500);
    await showSteps(steps);
    endWatch();
    startScene();
  } catch (error) {
    console.error(error);
    endWatch();
    offerNewStart();
  }
};

/** Each distinct error of a run is told to the server once. */
const reportErrors = (): void => {
  onPageError((...args) => {
    const text = CONFIG.getErrorMes(args);
    if (text) GlobalManager.checkError(text);
  });
};

// ── Resources ────────────────────────────────────────────────────────────────

const again = async <T>(what: () => Promise<T>, tries = TRIES): Promise<T> => {
  try {
    return await what();
  } catch (error) {
    if (tries <= 1) throw error;
    await wait(BREATH);
    return again(what, tries - 1);
  }
};
/** A page of a channel knows its player before anything loads. */
const channelLogin = (): Promise<void> =>
  new Promise((done) => {
    if (QDModel.qd.isH5) QDModel.qd.login(done);
    else done();
  });
const isHuawei = (): boolean => [PLATFORM_ID.HW, PLATFORM_ID.HWQUICK].includes(QDModel.qd.id);

const loadResourceList = async (): Promise<void> => {
  const { resVer } = buildSettings();
  const root = App.RES_PATH;
  const versions = new VersionController(root, resVer);
  if (buildSettings().buildKind === 'release') {
    await versions.init();
    setUrlRule(versions.getVirtualUrl);
  }
  const name = QDModel.qd.loadType === 1 ? `default.res${resVer}.json` : `default.res.json?v=${listMark()}`;
  const list = await again(async () => {
    const answer = await download(versions.getVirtualUrl(root + name));
    if (!answer.ok) throw new Error(`${answer.status} ${name}`);
    return (await answer.json()) as ResourceList;
  });
  useResourceList(list, root);
};
/**
 * Files that didn't come are asked for again, for as long as the line is to blame. What the server itself doesn't have counts
 * as loaded in the end: the group shows what it has.
 */
const group = (name: string, progress?: (loaded: number, total: number) => void, tries = TRIES): Promise<void> =>
  new Promise((done) =>
    loadGroup(name, {
      progress,
      done: (missing) => {
        if (!missing.length || tries <= 1) {
          done();
          return;
        }
        Log.warn(`Group:${name} has failed to load`);
        group(name, progress, silentFor() > STANDSTILL ? tries : tries - 1).then(done);
        // Each attempt holds the group; one hold is enough.
        releaseGroup(name);
      },
    }),
  );
/** Which step the player reads of: only its progress shows. */
let shown = -1;
const showAdvice = (): void => {
  if (!QDModel.qd.firstStart) return;
  advice = stage.addChild(new FirstStart());
  adviceRead = new Promise((done) => setTimer(done, ADVICE_LASTS));
  removeSplash();
};
/** All steps load at once, while the stage still opens. */
const beginSteps = (): Promise<void>[] =>
  STEPS.map(({ key, group: names }, at) => {
    if (names.length > 1) makeGroup(key, names);
    return group(key, (loaded, total) => {
      if (at === shown) GlobalManager.updateLoadHall(loaded, total);
    });
  });
const showSteps = async (steps: Promise<void>[]): Promise<void> => {
  const view = GlobalManager.addLoadHallUI();
  const slow = setTimer(removeSplash, Math.max(0, QUICK - performance.now()));
  const read = adviceRead.then(() => advice?.destroy());
  for (const [at, { desc }] of STEPS.entries()) {
    shown = at;
    view.setTipsText(desc);
    await steps[at];
  }
  clearTimer(slow);
  await read;
};

// ── The frame around all screens ─────────────────────────────────────────────

const openFrame = (): void => {
  const { width, height } = stage;
  Object.assign(CONFIG, { width, height, contentWidth: width, contentHeight: height });
  Object.assign(CONFIG, { ratioW: width / 1280, ratioH: height / 720, screenRect: { x: 0, y: 0, width, height } });
  Object.assign(CONFIG, bag, guns, touches, launchers, { checkNewGunPopup });
  Director.initFramework(stage);
  App.registerOS();
  ScreenFit.channel = QDModel.qd;
  QDModel.qd.asyncModeData(null);
  onPageHidden((hidden) => (hidden ? deactivate() : activate()));
  shell().listen(CenterEvent.NATIVE_KEYEVENT, exitGame);
  if (isPlainPage()) onPageBack(exitGame);
};

/** A phone's app rests in the background; what it missed there is asked for when it comes back. */
const deactivate = (): void => {
  if (PlatUtils.isPC || CONFIG.isDeactivate) return;
  CONFIG.isDeactivate = true;
  SoundMgr.onDeactivate();
  ticker.pause();
  GlobalManager.setOutTime(getTimer());
};
const activate = (): void => {
  if (PlatUtils.isPC || !CONFIG.isDeactivate) return;
  CONFIG.isDeactivate = false;
  ticker.resume();
  SoundMgr.onActivate();
  GlobalManager.resetGame();
};

/** Apps and pages of channels have a back key of their own. */
const isPlainPage = (): boolean => QDModel.mySelf() && shell() === pageShell;
let question: ConfirmView | undefined;
/** The back key: out of a room first, then out of the game. */
const exitGame = (): void => {
  const leave = (): void => {
    if (isPlainPage()) leavePage(() => popTips('再按一次返回键离开'));
    else shell().call(CenterEvent.SNATIVE_EXITGAME, 'close');
  };
  if (Director.hasModel(UserModel) && GlobalManager.um().getRoomType() !== 0) {
    _Notification_.send(NotifyEnum.OPEN_EXIT_PANEL);
  } else if (QDModel.qd.id === PLATFORM_ID.KELOR) leave();
  else if (!question?.staged) question = tellPlayer('是否要退出游戏^_^？', leave);
};

// ── The first screen ─────────────────────────────────────────────────────────

const startScene = (): void => {
  startTicks();
  StageUtil.Init();
  initRoomCards();
  GlobalManager.showScene(GlobalManager.scenes.login(true));
  GlobalManager.closeLoadHallUI();
  removeSplash();
  // What covers the way into the first pond comes before all that the pond needs: on a slow line it would come last.
  GlobalManager.bringLoadPicture(RequesetRoomState.ROOM1, () => {
    for (const name of ROOM_ART) loadGroupAside(name);
    GlobalManager.scenes.bringRooms?.().catch(() => Log.warn('The scripts of ponds have not come yet'));
  });
};
