/*
 * Keeps a separate set of bubbles for each line bet and opens or closes the anemones as the bet
 * moves. The start request sets the bet, the reel strips and the saved bubbles, then shows what
 * belongs to the current bet. A later bet change updates the anemones first and, outside a free
 * game, files the bubbles on the screen under the old bet before bringing up those of the new one.
 * Both work from the line bet in SlotGameDataEx.
 */
#include "games/slots/sennavar/bet_data.h"

#include <algorithm>

#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/reels.h"
#include "platform_slots/award/award_controller.h"
#include "platform_slots/client/slot_lobby_agent.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_DataManager)
REGISTER_COMPONENT(QEB_GAME_EX::G121_AnemoneUICtrl)

namespace QEB_GAME_EX {

void G121_DataManager::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest, {this, &G121_DataManager::OnStartGame});
  m_heard.add(gdk().Event_ClickChangeBet, {this, &G121_DataManager::OnChangeBet});
}

void G121_DataManager::OnStartGame(const StartGameExArgs& start) {
  SlotGameDataEx::s_dBetValue = VyrnSlotGame::SlotLobbyAgent::Instance().BetVal;
  m_lCurrentLineBet = int64_t(SlotGameDataEx::s_dBetValue);
  // Init comes before ChangeBet, which walks the gates that Init stores.
  sennavar().AnemoneUICtrl->Init(numbersOf<int64_t>(start.ExtraInfo["anemone_gate"]),
                                 start.FakeWheelDataList.at(0).FakeWheelDataAry,
                                 indexedGrid(start.ExtraInfo["anemone_wheel"]));
  sennavar().AnemoneUICtrl->ChangeBet(m_lCurrentLineBet);
  sennavar().SennavarSymbolCtrl->Show();
  const Json saved = start.ExtraInfo["save"];
  // The keys are line bets written as text, so "500" becomes the key 500.
  for (int i = 0; i < saved.count(); ++i)
    m_DataDict[std::atoll(std::string(saved.key(i)).c_str())] = G121_BubbleData::listOf(saved[saved.key(i)]);
  ShowBetData();
}

void G121_DataManager::OnChangeBet() {
  const auto lineBet = int64_t(SlotGameDataEx::s_dBetValue);
  sennavar().AnemoneUICtrl->ChangeBet(lineBet);
  // In a free game m_lCurrentLineBet stays as it was, so the bubbles put aside keep their place
  // under that bet.
  if (sennavar().isInFreeGame()) return;
  gameHost().GetAwardController()->StopBingoEffect();
  // Must run before m_lCurrentLineBet changes, or the old bubbles would be filed under the new
  // bet.
  SaveBetData();
  m_lCurrentLineBet = lineBet;
  ShowBetData();
  sennavar().ExplosionFeature->CloseStaticWildPrefabs();
  sennavar().SymbolShowCtrl->DisappearBubbleWild(true);
  sennavar().SymbolShowCtrl->ClearAllTempAudio();
}

void G121_DataManager::SaveBetData() {
  // An unchanged screen leaves the stored list alone. Writing it back would lose the big bubbles,
  // as GetBubbleData returns them all as small.
  if (m_bIsNeedSaveBubble) m_DataDict[m_lCurrentLineBet] = sennavar().BubbleSystem->GetBubbleData();
}

void G121_DataManager::ShowBetData() {
  // A bet not seen before gets an empty list, which clears the screen. Creating bubbles raises the
  // save flag, so it is lowered after this call.
  sennavar().BubbleSystem->ReShowBubble(m_DataDict[m_lCurrentLineBet]);
  m_bIsNeedSaveBubble = false;
}

// --- anemones

void G121_AnemoneUICtrl::Init(std::vector<int64_t> gates, ReelGrid strips, ReelGrid anemoneStrips) {
  // Cut to the shortest list, so that turn can use one reel number for gates, strips and
  // animators: five gates with three animators leave three reels.
  gates.resize(std::min({gates.size(), strips.size(), anemoneStrips.size(), m_UIAnimeAry.size()}));
  m_dBetGateAry = std::move(gates);
  m_AnemoneOpened.assign(m_dBetGateAry.size(), false);
  m_OriginWheelData = std::move(strips);
  m_AnemoneWheelData = std::move(anemoneStrips);
  if (m_GetTipCanvasGroup) m_GetTipCanvasGroup->alpha = 0;
}

void G121_AnemoneUICtrl::ChangeBet(int64_t lineBet) {
  // A bet equal to the gate opens it, and reels whose state stays the same are not touched. With
  // gates 100 and 500, going from 100 to 500 turns just the second.
  for (size_t reel = 0; reel < m_dBetGateAry.size(); ++reel)
    if (const bool open = lineBet >= m_dBetGateAry[reel]; open != m_AnemoneOpened[reel]) turn(reel, open);
  // The tip appears while at least one anemone is still closed, even if this change turned none.
  if (std::ranges::count(m_AnemoneOpened, false)) CheckTipShow();
}

// A sound that is held has one source for its key, so that it cuts the one before.
void G121_AnemoneUICtrl::turn(size_t reel, bool open) {
  m_AnemoneOpened[reel] = open;
  m_UIAnimeAry[reel]->play(open ? "in" : "out");
  CVUI_WheelBlockControllerEx& block = *sennavar().WheelBlockCtrl;
  block.wheel(int(reel)).SetFakeWheelSymbolAry(
      block.GetSymbolArrayInfo((open ? m_AnemoneWheelData : m_OriginWheelData)[reel]));
  audio::held(open ? "actinia_open" : "actinia_close");
  if (!open) return;
  tween::call(this, 0.3f, [glow = m_AroundLayerAry.at(reel)] {
    glow->play("in");
    audio::held("heart_string");
  });
}

void G121_AnemoneUICtrl::CheckTipShow() {
  if (!m_GetTipCanvasGroup) return;
  // A tip from the last bet change may still be fading, and two fades would pull at the same
  // alpha. With the default time a tip takes 0.25 + 2 + 0.25 = 2.5 seconds.
  tween::killOn(m_GetTipCanvasGroup);
  Sequence()
      .then(tween::fade(m_GetTipCanvasGroup, 1, 0.25f))
      .wait(m_TipExistTime)
      .then(tween::fade(m_GetTipCanvasGroup, 0, 0.25f));
}

}  // namespace QEB_GAME_EX
