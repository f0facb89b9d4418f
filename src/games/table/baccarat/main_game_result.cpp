#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/table/baccarat/main_game.h"

using namespace baccarat;

namespace {

constexpr double kRollingTime = 0.8;
struct Outcome {
  const char* words;
  Audio::VoiceSoundIndex voice;
  Model::ModelActType first, closing;
};
constexpr std::array<Outcome, 3> kOutcomes{
    {{"id_round_banker_wins", Audio::BankerWin, Model::WinBanker01, Model::WinBanker02},
     {"id_round_player_wins", Audio::PlayerWin, Model::WinPlayer01, Model::WinPlayer02},
     {"id_round_a_tie", Audio::Tie, Model::WinAll01, Model::WinAll02}}};

bool isOnlyReturned(const betting::BetBook::Bets& bets, const std::vector<int32_t>& paid) {
  for (size_t i = 0; i < paid.size(); ++i)
    if (paid[i] > (i < bets.size() ? bets[i] : 0)) return false;
  return true;
}

const Outcome& outcomeOf(const Baccarat_GameData& data) { return kOutcomes[size_t(winnerOf(data.m_vecDrawingInfo))]; }

}  // namespace

Routine Baccarat_Main::showResult() {
  const Outcome& outcome = outcomeOf(data());
  m_PokerSeeMgr->CloseTotalPoker();
  m_MessageCtrl->ShowMessageHint(LocalizationSystem::GetLocalizedValue(outcome.words));
  audio->speak(outcome.voice);
  co_await m_ModelCtrl->perform(outcome.first);
}

void Baccarat_Main::ShowWin() {
  payout->lightAreas();
  const int64_t paid = round().m_uiTotalWin;
  const bool isTie = winnerOf(data().m_vecDrawingInfo) == BetNum_Tie;  // it gives back what lies on the two hands
  if (paid > 0 && isTie && isOnlyReturned(book().bets(), round().m_vecWinAmount))
    m_MessageCtrl->ShowMessageHint(text::format(LocalizationSystem::GetLocalizedValue("id_round_returned"), {paid}));
  else
    m_MessageCtrl->showWin(book().total(), paid);
  winMoney->SetRollingTime(kRollingTime);
  if (paid > 0) winMoney->AddTargetNumber(paid);
  m_PanelInfo->ShowOtherPlayerChip(false);
  payout->RecycleChips();
}

Routine Baccarat_Main::payWin() {
  co_await seconds(3.5);
  co_await payout->GiveWinBets();
}

Routine Baccarat_Main::ShowMoneyRoll() {
  if (const int32_t won = round().m_uiTotalWin; won > 0) {
    m_MessageCtrl->stopShowers();
    TopBar->SetMoneyRollingTime(kRollingTime);
    TopBar->purse.count(inCents(won), Purse::Rolling);
    winMoney->AddTargetNumber(-won);
    audio->play(Audio::WinScore, Audio::MoreEffects);
    TopBar->SetFinishRollingCB({this, [this] { audio->stopSoundLocal(Audio::MoreEffects); }});
    co_await seconds(1.5);
  }
  TopBar->purse.end();
  winMoney->SetTargetNumberNow(0);
  co_await m_ModelCtrl->perform(outcomeOf(data()).closing);
  join->Send_ResultAck();
}

Routine Baccarat_Main::prepareNextBets() { return PrepareBetPanel(); }

Routine Baccarat_Main::PrepareBetPanel() {
  constexpr int32_t kToClean = 5000;  // the table, before the round can be joined
  m_BtnAndBetPanelBtn->BetAllClear();
  m_PanelInfo->InitBetInfo();
  raiseBoard(1);
  m_UI_Ctrl->BetBGColorChnage(false);
  co_await seconds(1);
  m_bJumpToNextGame =
      join->hasParkedRound() && !isWorthJoining(kToClean);  // if it is joined all the same, they open then
  if (!m_bJumpToNextGame) openBets();
}

Routine Baccarat_Main::ModelActionCleanTable() {
  const bool isNewShoe = data().m_sbNextResetFlag == 1;
  co_await prepareNextBets();
  m_MessageCtrl->betResult->closeFailure();
  if (isNewShoe) voices->PlayChangeDeckVoice();
  co_await m_PokerMoveCtrl->delay(m_PokerMoveCtrl->returnDeal(CheckCard(data().m_vecDrawingInfo)));
  audio->play(Audio::PutAway2);
  co_await seconds(1.2);
  audio->play(Audio::PutAway3);
  m_PokerMoveCtrl->m_CardBox->FoldCardUpdate(data().m_iRemainPoker);
  co_await m_ModelCtrl->finished();
  if (!isNewShoe) co_return;
  m_PokerMoveCtrl->ResetCard();
  m_HisUIMgr->InitHistory();
}
