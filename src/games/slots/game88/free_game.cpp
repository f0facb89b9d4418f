#include "games/slots/game88/free_game.h"

#include <algorithm>

#include "platform_slots/award/award_controller.h"
#include "platform_slots/lobby/platform_slot_visit.h"
#include "platform_slots/lobby/slot_platform_lobby.h"

REGISTER_COMPONENT(QEB_GAME_EX::G88_FreeGameCtrl)

namespace QEB_GAME_EX {

void G88_FreeGameCtrl::onCreate() {
  BoardFreeGame::onCreate();
  Event_ProcessFinished.add({this, [this](SpecialGameBase&) {
    if (m_dThisWin > 0) audio::once("normal_win01");
  }});
}

void G88_FreeGameCtrl::EnterSpecialGameOpening(const Json& script) {
  BoardFreeGame::EnterSpecialGameOpening(script);
  gdk().Event_ShowWinAnim(0, 0);
}

void G88_FreeGameCtrl::ReceiveInitData(const Json& data) {
  BoardFreeGame::ReceiveInitData(data);
  m_SymbolShowCtrl->ClearAllPrefab();
  m_SymbolShowCtrl->ClearAllTempAudio();
}

// --- the first board

void G88_FreeGameCtrl::raise(G88_FreeGameBroadCtrl& board, bool isRetrigger) {
  tween::killOn(board.object());
  board.object().setActive(true);
  board.object().setScale({1, 1, 1});
  m_goblackCover->setActive(true);
  board.FreeBroadShow(isRetrigger);
}

void G88_FreeGameCtrl::onBoardOpens(bool isRetrigger) {
  StopSpecialGameBGM();
  m_SG_BGM = audio::held("fg_broad_popup");
  raise(*m_AnnoumentBroad, isRetrigger);
  m_WildBearFeature->FeatureEnd();
}

void G88_FreeGameCtrl::onBoardStarts() {
  StopSpecialGameBGM();
  audio::once("Free_BoardAppear");
}

void G88_FreeGameCtrl::onBoardLeaves() {
  tween::scale(m_AnnoumentBroad->object(), {}, 0.45f).delay(m_RetriggerBoardShowTime).ease(Ease::InBack);
  after(m_boardEnd, m_RetriggerBoardShowTime + 0.6f, {m_BeginAnimeBoard.get(), &BoardAnimeEvent::OnAnimaEnd});
}

void G88_FreeGameCtrl::onBoardGone() {
  m_goblackCover->setActive(false);
  m_AnnoumentBroad->InitFreeBroadObj();
}

// --- the spins

void G88_FreeGameCtrl::DoProcess() {
  m_WildBearFeature->FeatureEnd();
  BoardFreeGame::DoProcess();
}

void G88_FreeGameCtrl::ReceiveProcessData(const Json& data) {
  const Json map = data["sg_map"];
  constexpr int32_t kUsualRetrigger = 9;
  const int32_t spinsBefore = m_iTotalSpinTimes;
  ParseSpinTimes(map);
  if (map["2"].has("win_special_symbols"))
    winAgain(m_iTotalSpinTimes > spinsBefore ? m_iTotalSpinTimes - spinsBefore : kUsualRetrigger);
  const WheelBlockResultArgs result = stopWheelsOn(map["2"]);
  m_dTotalWinValue = map["FGWin"].whole();
  m_iSpecialBonusValue = map["Bonus"]["Win"].whole();
  m_iSpecialBetValue = map["Bonus"]["Odds"].whole();
  m_dThisWin = std::max(data["this_win_amount"].number() - double(m_iSpecialBonusValue), 0.);  // its board tells it
  initAward(m_dThisWin, double(m_dTotalWinValue - m_iSpecialBonusValue), data, result);
}

// --- the end

Routine G88_FreeGameCtrl::ShowWinEffect() {
  co_await seconds(s_fWinBoardShowDelayTime);
  StopSpecialGameBGM();
  audio::once("Free_BoardAppear");
  AddOrDecEvent(false);
  if (m_iSpecialBonusValue != 0) co_await showBonus();
  co_await seconds(0.3);
  if (const auto lobby = VyrnSlotGame::PX_SlotPlatformLobby::visit()) {
    lobby->CallPlatformRewardShow(m_dTotalWinValue, m_dTotalWinValue);
    while (lobby && !lobby->IsRewardEnd()) co_await frame();
  }
  if (m_bChangeSGScene) changeSceneAfter(0, false);
  FinishSpecialGame();
}

Routine G88_FreeGameCtrl::showBonus() {
  m_YouWinBoardText->text = std::to_string(m_iSpecialBonusValue);
  m_SpecialTotalBetText->text = std::to_string(m_iSpecialBetValue);
  m_isBonusRead = false;
  raise(*m_SpecialBroad, false);
  tween::call(this, 1, [total = int32_t(std::min<int64_t>(m_dTotalWinValue, INT32_MAX))] {
    AwardControllerEx::s_ShowCustomStartAward(total);
  });
  after(m_boardEnd, 3, {this, &G88_FreeGameCtrl::ShowAwardAnimeBoardEnd});
  while (!m_isBonusRead) co_await frame();
  co_await tween::scale(m_SpecialBroad->object(), {}, 0.5f).delay(m_BoardFadeOutTime).ease(Ease::InBack);
  m_goblackCover->setActive(false);
  m_SpecialBroad->InitFreeBroadObj();
  m_SpecialBroad->object().setActive(false);
}

void G88_FreeGameCtrl::ShowAwardAnimeBoardStart() {
  onBoardStarts();
  changeSceneAfter(3, false);
}

void G88_FreeGameCtrl::ShowAwardAnimeBoardEnd() {
  m_boardEnd.kill();
  m_isBonusRead = true;
}

}  // namespace QEB_GAME_EX
