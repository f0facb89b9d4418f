#include "games/slots/common/remblo/main_game.h"

#include "games/slots/remblatto/traits.h"

// Remblatto's round: it cheers with pictures, and has four banners of its own, which fast mode cuts short.
class RBLT_MainGame : public RembloMainGame {
 public:
  RBLT_MainGame() : RembloMainGame(Remblatto::kTraits) {
    rules.cheerTime = 0.5f;
    manners = {.banners = {10, 20, 30, 50}, .alarmTime = 2, .stepSettleWait = 0.5f, .checksTotalWin = true};
  }

  Routine showBanner(int tier, int32_t win, bool stopsMusic) override {
    struct Times {
      float rollWaitTime, showWaitTime;
    };
    constexpr Times kUsual[] = {{0, 5}, {0, 6}, {0.5f, 9}, {2.5f, 13}}, kFast[] = {{0, 2}, {0, 2}, {1, 2}, {1, 2}};
    constexpr float kRollShare = 0.7f;
    const size_t i = size_t(tier);
    const Times times = (SlotBar->isFastMode() ? kFast : kUsual)[i];
    WinMgr->m_vecAmountDelay.at(i) = times.rollWaitTime;
    WinMgr->m_vecHold.at(i) = times.showWaitTime;
    WinMgr->m_vecRoll.at(i) = times.showWaitTime * kRollShare;
    return SlotRound::showBanner(tier, win, stopsMusic);
  }

 protected:
  void onSpin() override {
    RembloMainGame::onSpin();
    SndMgr->ResumeBGM();
  }

  Routine payPrize(remblo::FreeType type) override {
    if (type != remblo::NoFreeType) SlotBar->SetWinMoney(m_iWinMoney);
    return PoolShows->ShowRembloWin(m_iRembloJPWin, [] {});
  }
};
REGISTER_COMPONENT(RBLT_MainGame)

// Lays a shade under a cheer that comes without a ground of its own.
class RBLT_MoreMsgMask : public Component {
 public:
  Ref<Image> m_imgBg, m_imgWord, m_imgMask;
  FIELDS(m_imgBg, m_imgWord, m_imgMask)

 protected:
  void onUpdate() override { m_imgMask->setEnabled(m_imgWord->enabled() && !m_imgBg->enabled()); }
};
REGISTER_COMPONENT(RBLT_MoreMsgMask)
