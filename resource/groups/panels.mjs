/**
 * Every group that the client names, still empty. What is listed under its name in another file wins: a panel's resources
 * come with a file of their own, `mail.mjs` with `groups = { emailui: ['src/mail'] }`.
 */
const NAMES =
  'achieve bypass bhLong zsUI hall5ui bfrank bfresult bossPop cxlb emailui energyShop essence everyGift exui firstBuy fsbk gbchoose gbGift1 gbGift giftActivity gmup gongMAlert gxfcGift gqjs jiegs hdlb hdshow hghd hsbsdUI hsdsl zsdsl nwdsl hyfl jbp jpsl jqlb jxhl kingroad lsxl materialGift mishu monthNew msGift neHeChoose Nldh nhGift nwanGift onhook qlzlGift roomfirst roomGift shop shouji shoujipopup slbRank squi tjhfgift zqonline ttta verShowBig forgeui walfaceMonth walfaceSign walfaceTask walfaceThree wb1Rank xsdy ydnjl ydnkz ygsl yijigift yjGift yxzl zeroBuy wangift zn4gift zn1gift zn2gift zngift zqhl zsGift zsbk zzgift flygun together togethernew togetherxn limitGift limit1Gift nswz viplvupui wjbz gainui multgain gamegainui lvUp baoji hall2ui wb1 energyConvert hall1ui hall3ui aclottery rebateGift redpakrc actreasure acenergy mlgiftui acdw1 acdw2 discui discui1 discui2 discui3 sqlottery zzt total gqGift upGunPY hytasl hyex chargeSeven chargeSevenGun chargeSevenGb xsdl';

export const groups = Object.fromEntries(NAMES.split(' ').map((name) => [name, []]));
