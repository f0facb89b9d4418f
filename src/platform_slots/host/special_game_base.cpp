/*
 * Gives special games their shared endings, and free spins the parts of a round, on top of the
 * agent's steps. A spin starts the reels and asks for a reply; GetRequest sorts that by state, the
 * reels stop on the result, the award is prepared, and the Finished methods pass the turn back to
 * the agent. SG_FreeGameBase adds the opening, the resumption, and the change of strips and
 * background.
 */
#include "platform_slots/host/special_game_base.h"

#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"
#include "platform_slots/reels/wheel_block_controller.h"

REGISTER_COMPONENT(QEB_GAME_EX::FreeGameEx)
REGISTER_COMPONENT(QEB_GAME_EX::SG_FreeGameBase)

namespace QEB_GAME_EX {

void SpecialGameBase::FinishRecovery() {
  // The flag comes with the game's status: when set, the player has to press the start button
  // before the rounds go on.
  if (!IsNeedStart) return Event_RecoveryFinished(*this);
  m_heard.add(gdk().Event_ClickSpGameStartBtn, {this, [this] {
    m_heard.remove(gdk().Event_ClickSpGameStartBtn);
    Event_RecoveryFinished(*this);
  }});
  gdk().Event_ShowEnterSpecialGameBtn();
}

void SpecialGameBase::FinishedToShowAward() {
  // The reels' stop counts only in DoProcess; at another step it would push the agent on out of
  // turn.
  if (NowFeverProcessStatus == SpecialGameAgent::DoProcess) Event_ProcessFinished(*this);
}

void SpecialGameBase::FinishedDoAfterProcess() {
  if (NowFeverProcessStatus == SpecialGameAgent::DoAfterShowAward) Event_DoAfterProcessFinished(*this);
}

void SpecialGameBase::FinishSpecialGame() {
  // Cleared before the event, as the agent decides at once what runs next and must not see this
  // game as running.
  IsExecuting = false;
  Event_SGFinish(*this);
}

void SpecialGameBase::SetFreeGameBar(int32_t current, int32_t total) {
  gdk().Event_ActiveFreeGameBar(true);
  gdk().Event_SetFreeGameBarSpinTimes(current - 1, total);
}

void SpecialGameBase::SetFreeGameBar(std::string text) {
  gdk().Event_ActiveFreeGameBar(true);
  gdk().Event_SetFreeGameBarText(text);
}

void SpecialGameBase::SetCustomFreeGameBar(std::string text, int32_t style) {
  gdk().Event_ActiveFreeGameBar(true);
  gdk().Event_SetFreeGameBarCustom(text, style);
}

// --- free spins

void FreeSpinsBase::AddOrDecEvent(bool add) {
  const Callback<void(int32_t)> stopped{this, &FreeSpinsBase::FinishedToShowAward};
  // Taken off first in either case, so that adding twice leaves one handler on the reels.
  m_WheelBlockControllerEx->Event_Finished.remove(stopped);
  if (!add) return m_heard.remove(AwardControllerEx::s_StartShowBingoEvent);
  m_WheelBlockControllerEx->Event_Finished.add(stopped);
  m_heard.add(AwardControllerEx::s_StartShowBingoEvent,
              {this, [this] { audio::fade(m_SG_BGM, m_music.volumeUnderWins, 0.5f); }});
}

void FreeSpinsBase::GetRequest(const Json& data) {
  m_FeverGameStatus = SpecialGameState(wholeOf(data["sg_state"]));
  const bool spins = NowFeverProcessStatus == SpecialGameAgent::DoProcess;
  // INIT is taken only outside DoProcess, PROCESS and END only during it; other pairs throw.
  if (!spins && m_FeverGameStatus == SpecialGameState::INIT) return ReceiveInitData(data);
  if (spins && (m_FeverGameStatus == SpecialGameState::PROCESS || m_FeverGameStatus == SpecialGameState::END))
    return ReceiveProcessData(data);
  throw Error(text::format("a free game can't go on with the state {0}", {m_FeverGameStatus}));
}

void FreeSpinsBase::ParseSpinTimes(const Json& sgMap) {
  m_iCurrentSpinTimes = wholeOf(sgMap["0"]);
  m_iTotalSpinTimes = wholeOf(sgMap["1"]);
}

void FreeSpinsBase::SpinWheels() {
  PlayOrFadeInSpecialGameBGM();
  // m_iCurrentSpinTimes is taken as the spins left: with 10 in all and 7 left, this passes 4 and
  // the bar gets 3.
  SetFreeGameBar(m_iTotalSpinTimes - m_iCurrentSpinTimes + 1, m_iTotalSpinTimes);
  m_WheelBlockControllerEx->SpinAll(GamePlayMode::SpecialGame);
  SendFeverCommand();
}

WheelBlockResultArgs FreeSpinsBase::stopWheelsOn(const Json& block) {
  const WheelBlockResultArgs result = ParseWheelResultData(block);
  m_WheelBlockControllerEx->SpinRequest(result);
  m_WheelBlockControllerEx->StopAll();
  return result;
}

void FreeSpinsBase::initAward(double thisWin, double totalWin, const Json& data, WheelBlockResultArgs result) {
  gameHost().GetAwardController()->Init({.WheelResultArgsList = {std::move(result)},
                                         .TotalWin = totalWin,
                                         .ThisWin = thisWin,
                                         .ThisWinType = WinType(wholeOf(data["win_type"]))});
}

void FreeSpinsBase::DoAfterShowAward() {
  gameHost().GetAwardController()->Reset();
  if (m_FeverGameStatus == SpecialGameState::END) return afterLastSpin();
  if (m_dThisWin > 0) return FinishedDoAfterProcess();
  // After a spin without a win the round ends half a second later; a win goes on at once.
  invoke({this, &FreeSpinsBase::FinishedDoAfterProcess}, 0.5);
}

void FreeSpinsBase::PlayOrFadeInSpecialGameBGM() {
  if (m_SG_BGM) return audio::fade(m_SG_BGM, 1, 0.5f);
  m_SG_BGM = audio::loop(m_music.key);
}

// --- the ready-made one

void SG_FreeGameBase::EnterSpecialGameOpening(const Json&) {
  // Must be set before the command goes out, because the agent hands a reply only to a game that
  // is executing.
  IsExecuting = true;
  AddOrDecEvent(true);
  SendFeverCommand();
}

void SG_FreeGameBase::takeStrips(const Json& sgMap) {
  ParseSpinTimes(sgMap);
  m_WheelBlockControllerEx->SetWheelData(indexedGrid(sgMap["2"]), {});
}

void SG_FreeGameBase::ReceiveInitData(const Json& data) {
  takeStrips(data["sg_map"]);
  m_TransBG(true);
  invoke({this, &SG_FreeGameBase::FinishEnterGameOpening}, m_TransTime);
}

void SG_FreeGameBase::Recovery(const Json& script) {
  IsExecuting = true;
  takeStrips(script["sg_map"]);
  AddOrDecEvent(true);
  invoke({this, [this] { m_TransBG(true); }}, 0.5);
  invoke({this, &SG_FreeGameBase::FinishRecovery}, 1);
}

void SG_FreeGameBase::ReceiveProcessData(const Json& data) {
  const Json map = data["sg_map"];
  ParseSpinTimes(map);
  const WheelBlockResultArgs result = stopWheelsOn(map["3"]);
  // Any scatter counts as a retrigger, with the alarm on. The agent's goOnAfter clears the
  // retrigger flag when the round is over.
  if (!result.ScatterAry.empty()) gameHost().GetSpecialGameAgent()->SetRetrigger(true, m_IsClickStartButtonToEnterGame);
  m_dThisWin = data["this_win_amount"].number();
  initAward(m_dThisWin, data["total_win_amount"].number(), data, result);
  // Kept until afterLastSpin puts these strips back on the reels.
  if (map.has("4")) m_MainGameWheelData = indexedGrid(map["4"]);
}

void SG_FreeGameBase::afterLastSpin() {
  m_WheelBlockControllerEx->SetWheelData(std::exchange(m_MainGameWheelData, {}), {});
  m_TransBG(false);
  StopSpecialGameBGM();
  // The handlers go before the turn does, because the next award raises the same shared event and
  // would fade this game's music.
  AddOrDecEvent(false);
  FinishSpecialGame();
}

}  // namespace QEB_GAME_EX
