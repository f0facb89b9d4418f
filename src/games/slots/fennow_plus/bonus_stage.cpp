#include "games/slots/fennow_plus/bonus_stage.h"

#include <algorithm>

#include "games/slots/fennow_plus/main_game.h"

namespace FennowPlus {

GameSoundMgr& BonusStage::sounds() const { return *Main->SndMgr; }
SlotBars& BonusStage::bars() const { return *Main->Bars; }
int32_t BonusStage::totalBet() const { return Main->play.m_iTotalBet; }

Routine BonusStage::enter(const char* music, float musicAfter, float startAfter) {
  m_win = Main->totalWin();
  m_beWaitClick = false;
  m_srcPanel->setActive(true);
  m_oddsTable->ReadyState();
  sounds().DelayPlay(music, musicAfter, true);
  bars().SetBtnState(SlotBars::START_UNENABLE);
  if (startAfter > 0) co_await seconds(startAfter);
  co_await bars().waitForStart();
  sounds().Play("SD_18_AutoON_01");
}

void BonusStage::onChoose(int32_t index) {
  if (std::exchange(m_beWaitClick, false)) m_userSelectIndex = index;
}

Routine BonusStage::choose(float secsOnEach, int32_t late) {
  float left = 10;
  m_userSelectIndex = -1;
  m_beWaitClick = true;
  for (;;) {
    focus(m_btnFocusList.front());
    for (float here = secsOnEach; here > 0 && m_userSelectIndex < 0; here -= Clock::dt()) {
      if ((left -= Clock::dt()) <= 0) onChoose(late >= 0 ? late : m_btnFocusList.front());
      co_await frame();
    }
    if (m_userSelectIndex >= 0) co_return;
    std::ranges::rotate(m_btnFocusList, m_btnFocusList.begin() + 1);
  }
}

Routine BonusStage::riseIn(Ref<Object> what, float way, float secs, Ease::Kind ease) {
  const Vec3 place = what->pos();
  what->setActive(true);
  what->setPos(place - Vec3{0, way});
  co_await tween::move(what, place, secs).ease(ease);
}

}  // namespace FennowPlus
