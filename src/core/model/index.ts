/*
 * Builds one instance of each model class and hands it to Director under the class itself, so that
 * a model is fetched by its class and not by importing an instance. Nothing is built while the
 * module loads: the instances appear when registerModels runs, and that has to come before the
 * first lookup of a model. The list is kept by hand, so a class that is not in it gets no instance
 * here.
 */
import { Director } from '../screens/Director';
import { AddModel } from './AddModel';
import { BossFightModel } from './BossFightModel';
import { BossModel } from './BossModel';
import { BtnShowModel } from './BtnShowModel';
import { CacheModel } from './CacheModel';
import { ConvertModel } from './ConvertModel';
import { GBGfitModel, LimitModel, NswzModel, TttaModel, ZeroBuyModel } from './countdowns';
import { EmailModel } from './EmailModel';
import { GiftCenterModel } from './GiftCenterModel';
import { GoldDebugModel } from './GoldDebugModel';
import { GongMingModel } from './GongMingModel';
import { HDModel } from './HDModel';
import { HistoryModel } from './HistoryModel';
import { KFModel } from './KFModel';
import { BingoModel, LotteryEnergyModel, LotteryModel, ReBateModel, RedPakModel } from './lotteries';
import { OnHookModel } from './OnHookModel';
import { RedPointModel } from './RedPointModel';
import { RoomFirstGiftMoedl } from './RoomFirstGiftMoedl';
import { RoomModel } from './RoomModel';
import { SLBRankModel } from './SLBRankModel';
import { AchieveModel, GiftTaskModel, KingTaskModel, TomorrowModel } from './tasks';
import { UserModel } from './UserModel';
import { WorldBoss1Model } from './WorldBoss1Model';

/** All of the client's state, in the order in which a new login empties it. */
const MODELS = [
  UserModel,
  RoomModel,
  EmailModel,
  LotteryModel,
  CacheModel,
  HistoryModel,
  GiftTaskModel,
  KingTaskModel,
  RedPakModel,
  BingoModel,
  BossModel,
  ReBateModel,
  RedPointModel,
  GiftCenterModel,
  TomorrowModel,
  LotteryEnergyModel,
  HDModel,
  WorldBoss1Model,
  KFModel,
  LimitModel,
  GBGfitModel,
  AchieveModel,
  AddModel,
  ConvertModel,
  RoomFirstGiftMoedl,
  NswzModel,
  BossFightModel,
  TttaModel,
  GongMingModel,
  ZeroBuyModel,
  SLBRankModel,
  BtnShowModel,
  GoldDebugModel,
  OnHookModel,
] as const;

export const registerModels = (): void => {
  // The class is the key, so LimitModel and NswzModel, which share a base and add nothing to it,
  // still get separate entries with separate countdowns.
  for (const Model of MODELS) Director.registerModel(Model, new Model());
};
