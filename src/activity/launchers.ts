import type { Launchers } from '../core/config/Launchers';
import { HDModel } from '../core/model/HDModel';
import { Director } from '../core/screens/Director';
import { panel } from '../core/screens/panel';

/** The looks of the gods who descend. */
const GODS = ['ydnjl', 'hsdsl', 'zsdsl', 'nwdsl'];

/** How the panels of this feature open. */
export const launchers = {
  openAchieve: panel(async () => {
    const { AchieveMediator, AchieveView } = await import('./daily/AchieveView');
    return () => new AchieveMediator(new AchieveView());
  }, 'achieve'),
  openActivityCenter: panel(async () => {
    const { ActivityCenterMediator, ActivityCenterView } = await import('./center/ActivityCenterView');
    return (id?: number) => new ActivityCenterMediator(new ActivityCenterView(id));
  }, 'look_center'),
  openFirstGift: panel(async () => {
    const { FirstActiveView, FirstMediator } = await import('./packs/FirstActiveView');
    return () => new FirstMediator(new FirstActiveView());
  }, 'firstBuy'),
  openACTTypassPopView: panel(async () => {
    const { ACTypassPopMediator, ACTypassPopView } = await import('./pass/ACTypassPopView');
    return () => new ACTypassPopMediator(new ACTypassPopView());
  }, 'bypass'),
  openJxhl: panel(async () => {
    const { JxhlMediator, JxhlView } = await import('./daily/JxhlView');
    return () => new JxhlMediator(new JxhlView());
  }, 'jxhl'),
  openMonthGift: panel(async () => {
    const { MohthNewCtr, MonthNewView } = await import('./daily/MonthNewView');
    return () => new MohthNewCtr(new MonthNewView());
  }, 'monthNew'),
  openTytpView: panel(async () => {
    const { ACTypassMediator, ACTypassView } = await import('./pass/ACTypassView');
    return () => new ACTypassMediator(new ACTypassView());
  }, 'bypass'),
  openYKZhaoCai: panel(async () => {
    const { MonthZhaoCaiCtr, MonthZhaoCaiView } = await import('./daily/MonthZhaoCaiView');
    return () => new MonthZhaoCaiCtr(new MonthZhaoCaiView());
  }, 'monthNew'),
  openWelfaceMonth: panel(async () => {
    const { WelfaceMonthMediator, WelfaceMonthView } = await import('./daily/WelfaceMonthView');
    return () => new WelfaceMonthMediator(new WelfaceMonthView());
  }, 'walfaceMonth'),
  openWelfaceTask: panel(async () => {
    const { WelfaceTaskMediator, WelfaceTaskView } = await import('./daily/WelfaceTaskView');
    return () => new WelfaceTaskMediator(new WelfaceTaskView());
  }, 'walfaceTask'),
  openWelfaceThree: panel(async () => {
    const { WelfaceThreeMediator, WelfaceThreeView } = await import('./daily/WelfaceThreeView');
    return () => new WelfaceThreeMediator(new WelfaceThreeView());
  }, 'walfaceThree'),
  openYdnjl: panel(
    async () => {
      const { YdnjlMediator, YdnjlView } = await import('./descent/YdnjlView');
      return () => new YdnjlMediator(new YdnjlView());
    },
    () => GODS[Director.getModelByKey(HDModel).getYDNJLSkin() - 1] ?? GODS[0],
  ),
  openYgsl: panel(async () => {
    const { YgslMediator, YgslView } = await import('./laurel/YgslView');
    return () => new YgslMediator(new YgslView());
  }, 'ygsl'),
} satisfies Partial<Launchers>;
