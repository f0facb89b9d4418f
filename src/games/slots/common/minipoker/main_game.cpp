#include "games/slots/common/minipoker/main_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/mini/mini_slot_bar.h"
#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/reels/wheel_core.h"
#include "lobby/minigames/poker/game_data.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(MGPoker::MGPoker_Main)

namespace MGPoker {

using Bar = Mini_U_SlotBar;

static MGPoker_GameData& gameData() { return MGPoker_GameData::Instance(); }

void MGPoker_Main::onStart() {
  using plexaslib::GameErrorCode;
  MGPoker_GameData& data = gameData();
  MiniGame::keepAwake();
  data.cbMainSpinAck.set({this, [this] { m_bRecvSpinAck = true; }});
  data.cbMainSettleAck.set({this, [this] { m_bRecvSettleAck = true; }});
  data.cbJPBroadcast.set({this, &MGPoker_Main::_updJPValue});
  data.implausible.set(
      [] { TopViewModel::Tell(GameErrorCode::withNumber(GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK)); });
  connectBar();
  m_iJPNow = data.m_iJPReal;
  showJackpot(false);
  Win->SetRollingTime(0.3);
  dealStrips();
  start(play());
}

void MGPoker_Main::connectBar() {
  const std::vector<int32_t>& levels = gameData().m_ThemeSetting.m_vecBetLevel;
  const auto onClick = [this] {
    if (m_sStu == DO_STOP) m_bSpinStopClick = true;
    if (m_sStu == WAIT_SPIN_CLICK) m_bSpinStartClick = true;
  };
  SlotBar->ForceStart();
  SlotBar->m_iGameID = CallWebview::MGPoker;
  SlotBar->SetSpinBtnClickedCB({this, onClick});
  SlotBar->SetStopBtnClickedCB({this, [this] { m_bSpinStopClick = m_sStu == DO_STOP; }});
  SlotBar->SetChangeAutoSpinStateCB({this, [this](bool isOn) {
    m_bAutoSpin = isOn;
    if (!isOn) m_window->SetAutoRing(false);
  }});
  SlotBar->SetChipsClickedCB({this, [this] {
    if (m_sStu == WAIT_SPIN_CLICK) _initShow();
  }});
  SlotBar->SetChangeBetCB({this, &MGPoker_Main::onChangeBet});
  SlotBar->SetBetLevel(levels);
  if (!levels.empty()) SlotBar->SetBetForce(levels[std::min<size_t>(1, levels.size() - 1)]);
}

void MGPoker_Main::dealStrips() {
  std::vector<Slot_ReelData>& strips = SlotWheelMgr->GameData->m_ReelInfo.m_vec_stMainReel;
  for (Slot_ReelData& strip : strips)
    for (uint8_t& card : strip.m_vecReel) card = uint8_t(Random::global().range(0, int32_t(strip.m_vecReel.size())));
  SlotWheelMgr->SetReelChain(strips);
  SlotWheelMgr->SetEndFace(gameData().m_vecReelMatrix);
}

void MGPoker_Main::onUpdate() { gameData().resend(); }

void MGPoker_Main::onDisconnect() {
  m_sStu = NONE;
  stopAll();
  SlotBar->ForceStopAuto();
  SlotBar->ForceStopTurbo();
  SlotBar->SetBtnState(Bar::DISABLE, false);
  StopAllNow();
  _initShow();
  gameData().Reset();
}

// --- a round

Routine MGPoker_Main::play() {
  const auto isAnswered = [] { return !gameData().isWaiting(); };
  for (;;) {
    co_await awaitSpinClick();
    m_sStu = WAIT_SPIN_ACK;
    m_window->SetAutoRing(m_bAutoSpin);
    _initShow();
    SlotBar->SetBtnState(Bar::DISABLE, true);
    m_bRecvSpinAck = m_bSpinStopClick = false;
    gameData().Send_MainSpinReq(SlotBar->GetNowTotalBet());
    MiniGame::logUse(MiniGame::Usage::MINIPOKER_BET);
    for (size_t reel = 0; reel < FakeSpinReel.size(); ++reel) setSpinning(reel, true);
    co_await until(isAnswered);
    if (!m_bRecvSpinAck) {
      StopAllNow();
      SlotBar->ForceStopAuto();
      Error_Msg->setActive(true);
      continue;
    }
    co_await stopReels();

    m_sStu = SEND_SETTLE;
    SlotBar->SetBtnState(Bar::DISABLE, true);
    m_bRecvSettleAck = false;
    gameData().Send_MainSettleReq();
    co_await until(isAnswered);
    if (!m_bRecvSettleAck) {
      SlotBar->ForceStopAuto();
      TopViewModel::Tell(MiniGame::silenceText());
    }
    co_await showResult();
  }
}

void MGPoker_Main::offerSpin() {
  SlotBar->SetMoney(int32_t(std::min<int64_t>(gameData().money(), INT32_MAX)));
  SlotBar->SetSpinState(Bar::State_SpinFinish);
  const bool canBet = SlotBar->UpdateCanUseBetLevel();
  SlotBar->SetBtnState(m_bAutoSpin ? Bar::DISABLE : Bar::WAIT_TO_SPIN, canBet);
}

Routine MGPoker_Main::awaitSpinClick() {
  m_sStu = WAIT_SPIN_CLICK;
  m_bSpinStartClick = false;
  while (!m_bSpinStartClick) {  // the game below, and the other windows, move the money too
    offerSpin();
    co_await until({this, [this, money = gameData().money(), isAuto = m_bAutoSpin] {
      return m_bSpinStartClick || money != gameData().money() || isAuto != m_bAutoSpin;
    }});
  }
}

Routine MGPoker_Main::stopReels() {
  m_sStu = DO_STOP;
  SlotWheelMgr->SetEndFace(gameData().m_vecReelMatrix);
  if (!SlotBar->isTurboMode()) {
    SlotBar->SetBtnState(Bar::WAIT_TO_STOP, true);
    double due = Clock::now() + m_fReelStopWaitTime;
    for (size_t reel = 0; reel < FakeSpinReel.size() && !m_bSpinStopClick; ++reel) {
      due += SlotWheelMgr->m_fReelStopTime;
      co_await until({this, [this, due] { return m_bSpinStopClick || Clock::now() >= due; }});
      setSpinning(reel, false);
      m_window->m_Sounds->playByName("Card");
    }
  }
  StopAllNow();
}

Routine MGPoker_Main::showResult() {
  m_sStu = SHOW_RESULT;
  const bool isJackpot = gameData().m_iHitJP == 1;
  if (gameData().m_iTotalWin > 0) {
    Win->SetTargetNumber(gameData().m_iTotalWin);
    WinScale->play();
    m_window->m_Sounds->playByName("WinRoll");
    co_await seconds(WinScale->duration);
    if (isJackpot || gameData().m_LineInfo.m_iPrize > CARD_TYPE_FOUR_OF_KIND) {
      SlotBar->ForceStopAuto();
      m_window->SetSunLight(true);
      JP_Firework->setActive(true);
    }
  }
  co_await seconds(!m_bAutoSpin ? 0 : isJackpot ? 5 : 0.3);
}

void MGPoker_Main::setSpinning(size_t reel, bool is) {
  SlotWheelMgr->reel(int(reel)).object().get<Panel>()->alpha = is ? 0 : 1;
  FakeSpinReel[reel]->setActive(is);
}

void MGPoker_Main::StopAllNow() {
  for (size_t reel = 0; reel < FakeSpinReel.size(); ++reel) setSpinning(reel, false);
}

void MGPoker_Main::_initShow() {
  WinScale->reset();
  WinScale->setEnabled(false);
  WinScale->show(0);
  Win->SetTargetNumberNow(0);
  JP_Firework->setActive(false);
  Error_Msg->setActive(false);
  m_window->SetSunLight(false);
}

// --- the jackpot

void MGPoker_Main::onChangeBet() {
  m_window->m_Sounds->playByName("Click");
  m_JackpotScale->finished.set({this, [this] {
    m_JackpotScale->finished.clear();
    showJackpot(false);
    m_JackpotScale->play(false);
  }});
  m_JackpotScale->play();
  _initShow();
}

void MGPoker_Main::_updJPValue() {
  if (gameData().m_iHitJP == 1 && m_sStu != WAIT_SPIN_ACK) return;  // the pool that was won stays on show
  const int32_t before = std::exchange(m_iJPNow, gameData().m_iJPReal);
  if (m_iJPNow != before) showJackpot(m_iJPNow > before);
}

void MGPoker_Main::showJackpot(bool rolls) {
  const int32_t to = gameData().jackpotAt(SlotBar->GetBetLevel(), m_iJPNow);
  const auto write = [this, to, from = _nowScore](float way) {
    _nowScore = int32_t(from + (double(to) - from) * way);
    Jackpot->text = text::number(_nowScore, "F0");
  };
  _twRolling.kill();
  if (rolls)
    _twRolling = tween::value(this, 0, 1, 2.5f, {this, write}).ease(Ease::OutQuad);
  else
    write(1);
}

}  // namespace MGPoker
