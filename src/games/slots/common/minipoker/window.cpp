#include "games/slots/common/minipoker/window.h"

#include "app/version.h"
#include "games/slots/common/mini/mini_slot_bar.h"
#include "games/slots/common/minipoker/main_game.h"
#include "games/slots/common/reels/sprite_storage.h"
#include "lobby/minigames/poker/game_data.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(MiniGame::MGPoker)

namespace MiniGame {

using PokerData = ::MGPoker::MGPoker_GameData;

void MGPoker::onStart() {
  PokerData& data = PokerData::Instance();
  data.cbGameClose.set({this, &MGPoker::OnDisconnect});
  data.cbBigPrizeAck.set({this, &MGPoker::_updBigPrizeList});
  const std::vector<int32_t>& odds = data.m_ThemeSetting.m_vecOdds;
  for (size_t i = 0; i < InfoOdds.size() && i + 3 <= odds.size(); ++i)
    InfoOdds[i]->text = text::number(float(odds[odds.size() - 2 - i]) / 10);
  m_Cheat->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION);
  JoinGameComplete();
  SetNew(PokerData::m_ShowNewIcon);
}

void MGPoker::ShowMainUI() {
  scaleUI(true);
  reveal(true);
}

void MGPoker::CloseMainUI() {
  m_Sounds->stop();
  m_Sounds->playByName("Close");
  reveal(false);
}

void MGPoker::onPlatformGame() {
  object().first<Mini_U_SlotBar>()->ForceStopAuto();
  CloseMainUI();
}

void MGPoker::OnDisconnect() {
  m_RecordPage->setActive(false);
  m_InfoPage->setActive(false);
  CloseMainUI();
  object().first<::MGPoker::MGPoker_Main>()->onDisconnect();
}

void MGPoker::ShowBetLogPage() { CallWebview::Instance().GameHistoryWebview(CallWebview::MGPoker); }

void MGPoker::SendCheatKey(int32_t hand) { PokerData::Instance().Send_CheatKeyReq(hand); }

void MGPoker::ShowRecordPage() {
  for (const Ref<Object>& row : BigPrizeList) row->setActive(false);
  BigPrizeList_Wait->setActive(true);
  m_RecordPage->setActive(true);
  stopAll();
  start(awaitWinners());
}

Routine MGPoker::awaitWinners() {
  constexpr int kTries = 3;
  for (int i = 0; i < kTries && BigPrizeList_Wait->active(); ++i) {
    PokerData::Instance().Send_WinnerListReq();
    co_await seconds(4);
  }
  if (!BigPrizeList_Wait->active()) co_return;
  m_RecordPage->setActive(false);
  tellSilence();
}

void MGPoker::_updBigPrizeList() {
  const auto& winners = PokerData::Instance().m_vecWinnerList;  // the newest last
  for (size_t i = 0; i < BigPrizeList.size(); ++i) {
    Object& row = *BigPrizeList[i];
    row.setActive(i < winners.size());
    if (!row.activeSelf()) continue;
    const auto& winner = winners[winners.size() - 1 - i];
    labelAt(row, "time").text = winner.m_strTime;
    labelAt(row, "id").text = winner.m_strUserName;
    labelAt(row, "bet").text = text::number(winner.m_iBet);
    labelAt(row, "win").text = text::number(winner.m_iTotalWin);
    const auto cards = row.find("card")->below<Image>();
    for (size_t k = 0; k < cards.size() && k < winner.m_vecMainResult.size(); ++k)
      cards[k]->picture = m_cards->picture(winner.m_vecMainResult[k]);
  }
  m_RecordPage->first<ScrollView>()->place = {0, 1};
  BigPrizeList_Wait->setActive(false);
}

}  // namespace MiniGame
