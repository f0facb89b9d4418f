/*
 * Takes the free game from its opening board to the last one and gives the main game its bubbles
 * back. On entry the bubbles of the bet are stored and cleared, or replaced by the server's when a
 * broken-off game is resumed. Each result then stops the wheels, updates the wins and sees that
 * the old bubbles rise. After the last spin a board shows the total, unless it is zero, and its
 * end restores the stored bubbles before the game is finished.
 */
#include "games/slots/sennavar/free_game.h"

#include <algorithm>

#include "games/slots/sennavar/bet_data.h"
#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/reels.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_AnimeEvent)
REGISTER_COMPONENT(QEB_GAME_EX::G121_SceneCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G121_FreeGameCtrl)

namespace QEB_GAME_EX {

void G121_SceneCtrl::FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels) {
  // Only a return with reels to restore clears the old prefabs and shows the symbols here. On the
  // way in they stay hidden until onBoardLeaves shows them.
  const bool restoresReels = !toFreeGame && !mainGameReels.empty();
  sennavar().SennavarSymbolCtrl->Hide();
  if (restoresReels) sennavar().SymbolShowCtrl->ClearAllPrefab();
  LookSwitch::FGTransBG(toFreeGame, mainGameReels);
  if (restoresReels) sennavar().SennavarSymbolCtrl->Show();
}

void G121_FreeGameCtrl::onCreate() {
  BoardFreeGame::onCreate();
  // Recovery hands this total to resume.
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest,
              [this](const StartGameExArgs& start) { m_dTotalWinValue = start.TotalWin; });
}

void G121_FreeGameCtrl::putBubblesAside() {
  // Saving comes first: killing the bubbles empties the list and lowers the save flag, so
  // afterwards there would be nothing to store.
  sennavar().DataManager->SaveBetData();
  sennavar().BubbleSystem->KillAllBubble();
}

void G121_FreeGameCtrl::ReceiveInitData(const Json& data) {
  BoardFreeGame::ReceiveInitData(data);
  putBubblesAside();
  sennavar().SymbolShowCtrl->ClearAllPrefab();
  sennavar().SymbolShowCtrl->ClearAllTempAudio();
}

void G121_FreeGameCtrl::Recovery(const Json& script) {
  const Json map = script["sg_map"];
  putBubblesAside();
  // The main game's bubbles are put aside by now, so these, small under "3" and big under "4", are
  // alone on the screen.
  for (const G121_BubbleData& bubble : G121_BubbleData::listOf(map["3"], map["4"]))
    sennavar().BubbleSystem->CreateBubble(bubble);
  resume(map, m_dTotalWinValue);
}

void G121_FreeGameCtrl::onBoardOpens(bool) { m_BeginAnimeBoard->object().get<Animator>()->play("in"); }

void G121_FreeGameCtrl::onBoardLeaves() {
  audio::fade(m_FGBoard_BGM, 0, 0.5f);
  m_BeginAnimeBoard->object().get<Animator>()->play("out");
  sennavar().SennavarSymbolCtrl->Show();
  after(m_boardEnd, 0.6f, {m_BeginAnimeBoard.get(), &BoardAnimeEvent::OnAnimaEnd});
}

// Wilds laid over the reels of one look must not remain over those of the other.
void G121_FreeGameCtrl::onLookChanges() { sennavar().ExplosionFeature->CloseStaticWildPrefabs(); }

void G121_FreeGameCtrl::ReceiveProcessData(const Json& data) {
  const Json map = data["sg_map"];
  ParseSpinTimes(map);
  const WheelBlockResultArgs result = stopWheelsOn(map["2"]);
  if (!result.ScatterAry.empty()) winAgain(wholeOf(map["6"]));
  if (map.has("5")) m_MGResultWheel = indexedGrid(map["5"]);
  m_dThisWin = data["this_win_amount"].number();
  m_dTotalWinValue = data["total_win_amount"].number();
  // A last spin that wins nothing shows the whole sum: with 0 won and 500 in total, 500 is shown.
  // A last spin of 20 shows 20, with 520 as the total.
  const bool showsTotal = m_dThisWin == 0 && m_FeverGameStatus == SpecialGameState::END;
  initAward(showsTotal ? m_dTotalWinValue : m_dThisWin, m_dTotalWinValue, data, result);
  // With new bubbles, the old ones rise when those come.
  if (!std::ranges::count(result.FeaturList, G121_FlyFeature::kNewBubbles, &FeatureData::FeatureKey))
    sennavar().BubbleSystem->CheckBubbleCount();
}

// --- the last board

void G121_FreeGameCtrl::afterLastSpin() {
  invoke({this, &G121_FreeGameCtrl::OpenShowAwardAnimeBoard}, SlotGameDataEx::s_fWinBoardShowDelayTime);
}

void G121_FreeGameCtrl::OpenShowAwardAnimeBoard() {
  // Set before the zero case as well, since ShowAwardAnimeBoardEnd does nothing without it.
  m_isLastBoardUp = true;
  // With nothing won no board appears: the music stops, the scene changes without delay and the
  // end follows directly.
  if (m_dTotalWinValue == 0) {
    StopSpecialGameBGM();
    changeSceneAfter(0, false);
    return ShowAwardAnimeBoardEnd();
  }
  m_YouWinBoardText->setText(text::number(m_dTotalWinValue, "N0"));
  after(m_boardStart, 0.1f, {this, &G121_FreeGameCtrl::ShowAwardAnimeBoardStart});
  after(m_boardEnd, 6, {this, &G121_FreeGameCtrl::ShowAwardAnimeBoardEnd});
  m_ShowAwardAnimeBoard->object().setActive(true);
  m_ShowAwardAnimeBoard->object().get<Animator>()->play("Appear");
}

void G121_FreeGameCtrl::ShowAwardAnimeBoardStart() {
  // If the start is called before its 0.1 seconds are up, the timer must not run it a second time.
  m_boardStart.kill();
  StopSpecialGameBGM();
  audio::once("YouwinAppear");
  changeSceneAfter(1.6f, false);
}

void G121_FreeGameCtrl::ShowAwardAnimeBoardEnd() {
  // The end takes effect once for each board; a later call finds the flag down and returns.
  if (!std::exchange(m_isLastBoardUp, false)) return;
  AddOrDecEvent(false);
  // Bursts the free game's bubbles without saving them and brings back those put aside at the
  // start.
  sennavar().DataManager->ShowBetData();
  // The board stays active while it fades, and the special game is finished after that.
  after(m_boardEnd, m_BoardFadeOutTime, [this] {
    m_ShowAwardAnimeBoard->object().setActive(false);
    FinishSpecialGame();
  });
}

}  // namespace QEB_GAME_EX
