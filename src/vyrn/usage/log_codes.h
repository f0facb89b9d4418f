#pragma once

#include "engine/core/fields.h"

// The platform's numbers for what its usage log tells.
namespace Vyrn::LogCodes {

ENUM_CLASS(Network, int32_t, Unknown, Lan, Wifi, G2, G3, G4)
ENUM_CLASS(SysType, int32_t, Unknown, Android, iOS, Facebook, PlayStation, Windows, Linux)
ENUM_CLASS(Gender, int32_t, Unknown, Female, Male)
ENUM_CLASS(Channel, int32_t, Unknown, AppStore, GooglePlay, Facebook, Amazon, Web, Apk, Ham, PsnJapan)

// The time since the application was started before.
ENUM_CLASS(Intervals, int32_t, Unknown, iLessThen60Mins, i1To2Hours, i2To3Hours, i3To4Hours, i4To5Hours, i5To8Hours,
           i8To12Hours, i12To24Hours, i1To2Days, i2To3Days, i3To7Days, i7To14Days, i14To30Days, iMoreThan30Days)

// Stores, and ways to pay.
ENUM_CLASS(Distributor, int32_t, Unknown, GooglePlay, AppStore, Facebook, CCNET, Sonet, Web_Wynmarch, Web_ChtMobilePay,
           Web_FetnetMobilePay, Web_TaiwanMobilePay, Web_AptMobilePay, Web_PayPal, Web_MyCard, Web_AliPayInternational,
           Web_MolWallet, Web_MolCard, PsnJapan, PsnAsia, Web_AliPayWap, Web_OffGamers, ChinaTelecomEstore = 200,
           ChinaTelecomEGame, ChinaUnicom, ChinaMobileMM, ChinaMobileBase, AliTV, EGameTV, AliPay, Uucun, SkyMobi,
           XiaoMi, Poker, YLBilling, SkyMobiZYF, Yijie, ChinaMobileAndGame, ZhangPay, WeChat, CNThreeTeleco, MyEPay,
           ChinaUnicomWoGame, LYHTGH, QFSDK, SkyMobiWeChat, YouLongSDK, KuWo, Ehoo, Tencent = 235, Iapppay)

}  // namespace Vyrn::LogCodes
