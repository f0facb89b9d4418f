/*
 * Takes the first board of a free game from opening to closing, and fades the look behind it.
 * Opening, start and change of scene follow each other by timers, and the board's animation events
 * call the same handlers. Winning more spins sends the board through these steps again, but
 * without a new look or a click, and ends in the next spin instead of the end of the opening. A
 * retrigger count above zero tells the two cases apart until the board has gone.
 */
#include "games/slots/common/boards/board_free_game.h"

#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"

namespace QEB_GAME_EX {

void BoardAnimeEvent::OnFreeGameBoardLoopSound() {
  // The event may come again while the loop plays; the held source keeps a second one from
  // starting.
  if (!m_FreeGameBoard_BGM) m_FreeGameBoard_BGM = audio::loop("Free_BoardAppear");
}

void BoardAnimeEvent::OnYouWinBoardLoopSound() {
  if (!m_YouWinBoard_BGM) m_YouWinBoard_BGM = audio::loop("Youwin");
}

void LookSwitch::FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels) {
  // On the way back the main game's reels are set before its layers become visible.
  if (!toFreeGame) m_Reels->SetWheelData({}, mainGameReels);
  tween::killOn(this);
  // The flags serve as numbers: 0 to 1 into the free game, 1 to 0 back. At a share of 0.25 the
  // main layers are at 0.75 and the free ones at 0.25.
  tween::value(this, !toFreeGame, toFreeGame, m_TansBGTime, [this](float share) {
    for (const Ref<Panel>& layer : m_MGGroup) layer->alpha = 1 - share;
    for (const Ref<Panel>& layer : m_FGGroup) layer->alpha = share;
  }).ease(Ease::Linear);
}

void BoardFreeGame::onCreate() {
  m_BeginAnimeBoard->Event_AnimaStart.add({this, &BoardFreeGame::OnOpenAnimeBoardStart});
  m_BeginAnimeBoard->Event_AnimaEnd.add({this, &BoardFreeGame::OnOpenAnimeBoardEnd});
  m_ShowAwardAnimeBoard->Event_AnimaStart.add({this, &BoardFreeGame::ShowAwardAnimeBoardStart});
  m_ShowAwardAnimeBoard->Event_AnimaEnd.add({this, &BoardFreeGame::ShowAwardAnimeBoardEnd});
  for (const auto& board : {m_BeginAnimeBoard, m_ShowAwardAnimeBoard})
    board->Event_ChangeScene.add({this, &BoardFreeGame::OnChangeScene});
}

// Stopping the timer first means that a step brought early by an animation is not followed by the
// one that was still waiting.
void BoardFreeGame::after(Tween& timer, float secs, Callback<void()> step) {
  timer.kill();
  timer = tween::call(this, secs, std::move(step));
}

void BoardFreeGame::EnterSpecialGameOpening(const Json&) {
  IsExecuting = true;
  AddOrDecEvent(true);
  SendFeverCommand();
}

// Returns to a running free game without the board. By default the look starts to change after 1 +
// 1 seconds and needs 0.5 more, so it is done before the recovery finishes at 4.
void BoardFreeGame::resume(const Json& sgMap, double winSoFar) {
  IsExecuting = true;
  ParseSpinTimes(sgMap);
  AddOrDecEvent(true);
  changeSceneAfter(m_BoardFadeOutTime, true);
  invoke({this, &BoardFreeGame::FinishRecovery}, m_SwitchSGTime);
  gdk().Event_ShowWinAnim(winSoFar, 0);
}

void BoardFreeGame::ReceiveInitData(const Json& data) {
  ParseSpinTimes(data["sg_map"]);
  OpenBeginAnimeBoard(m_iTotalSpinTimes);
  // The button is heard from the moment the board opens, while the message comes only after
  // m_OpenShowTime.
  m_heard.add(gdk().Event_ClickSpGameStartBtn, {this, &BoardFreeGame::OnClickStartBtnToEnterFreeGame});
  tween::call(this, m_OpenShowTime, [] { gameHost().GetSpecialGameAgent()->ShowStartSpecialGameMessage(); });
}

void BoardFreeGame::winAgain(int32_t spins) {
  // Only kept here; the board opens when DoProcess next runs.
  m_iRetriggerTimes = spins;
  gameHost().GetSpecialGameAgent()->SetRetrigger(true, false);
}

void BoardFreeGame::DoProcess() {
  gameHost().GetAwardController()->Reset();
  m_iRetriggerTimes > 0 ? OpenBeginAnimeBoard(m_iRetriggerTimes) : SpinWheels();
}

// --- the first board

void BoardFreeGame::OpenBeginAnimeBoard(int32_t spins) {
  m_FGBoardSpinNumber->text = text::number(spins, "N0");
  // Reset before the board is activated, since its animation may report the start from then on.
  m_isBoardStarted = false;
  m_BeginAnimeBoard->object().setActive(true);
  onBoardOpens(m_iRetriggerTimes > 0);
  after(m_boardStart, 0.1f, {this, &BoardFreeGame::OnOpenAnimeBoardStart});
}

void BoardFreeGame::OnOpenAnimeBoardStart() {
  // Timer and animation both lead here, and only the first of them counts.
  if (std::exchange(m_isBoardStarted, true)) return;
  onBoardStarts();
  changeSceneAfter(1.1f, true);
}

void BoardFreeGame::changeSceneAfter(float secs, bool toFreeGame) {
  m_bChangeSGScene = toFreeGame;
  after(m_changeScene, secs, {this, &BoardFreeGame::OnChangeScene});
}

void BoardFreeGame::OnChangeScene() {
  // For more spins the look is already right. The board waits, then leaves by the same path as
  // after a click.
  if (m_iRetriggerTimes > 0)
    return after(m_changeScene, m_SwitchSGTime, {this, &BoardFreeGame::OnClickStartBtnToEnterFreeGame});
  after(m_changeScene, m_BoardFadeOutTime, [this] {
    onLookChanges();
    // The exchange hands the kept reels over once and leaves none for the next switch.
    m_SceneCtrl->FGTransBG(m_bChangeSGScene, std::exchange(m_MGResultWheel, {}));
  });
}

void BoardFreeGame::OnClickStartBtnToEnterFreeGame() {
  // A second click must not send the board away again.
  m_heard.remove(gdk().Event_ClickSpGameStartBtn);
  onBoardLeaves();
}

void BoardFreeGame::OnOpenAnimeBoardEnd() {
  m_boardEnd.kill();
  m_BeginAnimeBoard->object().setActive(false);
  onBoardGone();
  // The count is read and cleared in one go. If it stayed, the next DoProcess would open the board
  // again instead of spinning.
  if (std::exchange(m_iRetriggerTimes, 0) > 0)
    invoke({this, &BoardFreeGame::SpinWheels}, m_RetriggerBoardShowTime);
  else
    invoke({this, &BoardFreeGame::FinishEnterGameOpening}, m_EnterGameOpeningFinished);
}

}  // namespace QEB_GAME_EX
