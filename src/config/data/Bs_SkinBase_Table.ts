/*
 * Builds four skin records, ids 1 to 4, each from a prefix and a look. The prefix names the panel
 * and item skins, so 'Hsdsl' yields HsdslTab1Skin, while the look brings artwork and colours. The
 * sign-in numbers and showTime are the same for all four.
 */
import type { T_Bs_SkinBase } from '../activities';

/**
 * Art names don't follow from the prefix, so each dress spells them out. The look is spread last
 * in dress and would win over a shared field of the same name.
 */
type Look = Pick<
  T_Bs_SkinBase,
  | 'resGroup'
  | 'mainDb'
  | 'kuangDb'
  | 'tabBtnUnsed'
  | 'tabBtnSed'
  | 'tabBtnColor1'
  | 'tabBtnColor2'
  | 'iconMain'
  | 'iconSub'
>;

/** A dress: all its skins begin alike. */
const dress = (id: number, prefix: string, look: Look): T_Bs_SkinBase => ({
  id,
  mainSkin: `${prefix}Skin`,
  tab1Skin: `${prefix}Tab1Skin`,
  tab2Skin: `${prefix}Tab2Skin`,
  tab3Skin: `${prefix}Tab3Skin`,
  tab4Skin: `${prefix}Tab4Skin`,
  tab5Skin: `${prefix}Tab5Skin`,
  tab1ItemSkin: `${prefix}Tab1ItemSkin`,
  tab1BoxSkin: `${prefix}Tab1BoxSkin`,
  tab1AwardSkin: `${prefix}Tab1AwardItemSkin`,
  tab2ItemSkin: `${prefix}Tab2ItemSkin`,
  tab3ItemSkin: `${prefix}Tab3ItemSkin`,
  tab3AwardSkin: `${prefix}AwardItemSkin`,
  tab4ItemSkin: `${prefix}Tab4ItemSkin`,
  awardItemSkin: `${prefix}AwardItemSkin`,
  signDays: 7,
  signGap: 5,
  showTime: true,
  ...look,
});

/**
 * Rows of Bs_BossSeason_Table carry skinId 4, the id of the last dress here, so that id has to
 * stay with it.
 */
export const Bs_SkinBase_Table: T_Bs_SkinBase[] = [
  dress(1, 'Hsdsl', {
    resGroup: 'hsdsl',
    mainDb: 'hssl',
    kuangDb: 'kuang',
    tabBtnUnsed: 'hsdsl_unsed_png',
    tabBtnSed: 'hsdsl_sed_png',
    tabBtnColor1: 0x557eb8,
    tabBtnColor2: 0x752210,
    iconMain: 'main_hsdsl_png',
    iconSub: 'main_btn_hsbsd_png',
  }),
  dress(2, 'Zsdsl', {
    resGroup: 'zsdsl',
    mainDb: 'lsdsl',
    kuangDb: 'zs_kuang',
    tabBtnUnsed: 'zsdsl_unsed_png',
    tabBtnSed: 'zsdsl_sed_png',
    tabBtnColor1: 0xe8d79a,
    tabBtnColor2: 0x7c2411,
    iconMain: 'main_zsdsl_png',
    iconSub: 'main_btn_zs_png',
  }),
  dress(3, 'Nwdsl', {
    resGroup: 'nwdsl',
    mainDb: 'nwdsl',
    kuangDb: 'yh_kuang',
    tabBtnUnsed: 'nsdsl_unsed_png',
    tabBtnSed: 'nsdsl_sed_png',
    tabBtnColor1: 0xbdd8ed,
    tabBtnColor2: 0xb34d1a,
    iconMain: 'main_nwdsl_png',
    iconSub: 'main_btn_yh_png',
  }),
  dress(4, 'Bosssl', {
    resGroup: 'bosssl',
    mainDb: 'bosssl',
    kuangDb: 'kuang',
    tabBtnUnsed: 'bosssl_unsed_png',
    tabBtnSed: 'bosssl_sed_png',
    tabBtnColor1: 0xeadaaa,
    tabBtnColor2: 0x7b3418,
    iconMain: 'main_bosssl_png',
    iconSub: 'main_btn_bosssl_png',
  }),
];
