#include "games/slots/common/remblo/free_win_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(RembloFreeWinMgr)

Routine RembloFreeWinMgr::playEnd(remblo::FreeType type, Sum sum, Callback<void()> totalStands) {
  constexpr double kWait = 0.5;
  m_txtRembloValue->text = text::number(sum.value);
  m_txtBet->text = text::number(inCents(sum.bet));
  m_txtFreeWin->text = text::number(inCents(sum.freeWin));
  m_txtTotalWin->text = m_fRollTime > 0 ? "" : text::number(inCents(sum.total()));
  m_goFreeWin->setActive(type == remblo::NormalFree);
  m_goFreeWin->parent()->get<Grid>()->layout();
  if (type == remblo::NormalFree) co_await seconds(kWait);

  SndMgr->Play("SE_REMBLOFLY");
  m_antrRembloValueBoard->play("Fly");
  co_await seconds(kWait);
  m_imgMask->setActive(true);
  m_antrFreeResult->play("Appear");
  co_await seconds(Wait_long);
  if (m_fRollTime > 0) _RollingWinTxt(sum.total());
  totalStands();
  co_await seconds(m_vecHold.at(type));
  m_antrFreeResult->play("End");
  co_await seconds(1);
}

void RembloFreeWinMgr::_RollingWinTxt(int64_t total) {
  SndMgr->Play("SE_COIN_ROLLING", 0, true);
  tween::value(this, 0, 1, m_fRollTime, {this, [this, total](float t) {
    m_txtTotalWin->text = text::number(inCents(int64_t(double(total) * t)));
  }}).onDone({this, [this] { SndMgr->StopSoundByName("SE_COIN_ROLLING"); }});
}

void RembloFreeWinMgr::Clear() {
  m_antrRembloValueBoard->play("Off");
  m_antrFreeResult->play("Off");
  m_imgMask->setActive(false);
}
