/*
 * Ends a hand once the server's settlement is there. _showResultProcess() fills in the hidden
 * cards of the others, finds the winner, turns the cards up unless all but one have folded, and
 * moves the chips. takeWin() then leads the player's money back to his purse, and keep() tells the
 * server whether he stays and waits for its answer. Beside this, showCard() may turn up a single
 * card, but only while beListenShowCardCmd is set.
 */
#include <algorithm>

#include "games/table/stud/play_state.h"

// The end of a hand: who wins, what with, and how the money comes back to the player.
namespace stud {

Routine PlayState::_showResultProcess() {
  tips->Fadeout();
  shoe->fade(false);
  sounds->FadeOut(1);
  while (!app->settle) co_await command();
  const ZEZURARU_SETTLE& settle = *app->settle;
  // The settlement is the source of the others' hole cards, which were dealt as CLOSE_CARD. A
  // value that is no card is passed over, so it cannot replace what the seat has.
  for (int seat = 0; seat < app->people(); ++seat)
    if (seat != app->ownSeat() && !isFolded(seat) && isCard(settle.m_vSelfOpe[size_t(seat)]))
      app->seats[size_t(seat)].cards[0] = settle.m_vSelfOpe[size_t(seat)];
  _ClearWaitAckCountdown();
  peek->DirectClose();
  peek->enable(false);
  peek->beCouldShowResultTip = false;

  const int foldWinner = app->stakes.foldWinner();
  const auto named = std::ranges::find(settle.m_vWinner, 1);
  // A winner by folds goes before the server's marks, of which the first counts: {0, 0, 1, 1}
  // gives seat 2. With no mark at all it is seat 0, so that the result is a valid index.
  const int winner = foldWinner >= 0                   ? foldWinner
                     : named == settle.m_vWinner.end() ? 0
                                                       : int(named - settle.m_vWinner.begin());
  if (foldWinner < 0) {
    co_await seconds(1);
    co_await showDown();
    beListenShowCardCmd = true;
    sounds->Play("SD_05344_cheer_edit");
    // The losers speak one after the other, at 0.4, 0.7 and 1.0 seconds; those left out at random
    // take up no time.
    float delay = 0.4f;
    for (int seat = 0; seat < app->people(); ++seat) {
      if (seat == winner || isFolded(seat) || Random::global().range(0, 3) == 0) continue;
      say(seat, "lose", delay);
      delay += 0.3f;
    }
  }
  say(winner, "win");
  co_await showWinner(winner);
  co_await _moveWinChipsToWinner();
  if (foldWinner == app->ownSeat()) bar->SetBtnStates(BtnBarCtl::STATE_SHOWCARD);
  beListenShowCardCmd = true;
  co_await seconds(2);
  co_await takeWin(winner);
  co_await keep();
}

Routine PlayState::showDown() {
  for (const int seat : settleOrder(app->people(), m_firstCall)) {
    const uint8_t type = app->settle->m_vCardType[size_t(seat)];
    if (isFolded(seat) || type > PRIZE_ROYAL_FLUSH) continue;
    sounds->Play("SD_S2_lastPlayerOpenCard");
    // The card for peeking lies in the place of the first one in the row, so it has to go before
    // that one is turned up.
    if (seat == app->ownSeat()) peek->take();
    const Run word = prizeOf(seat)->start(prizeOf(seat)->Play(type));
    co_await turnUp(seat, 0, app->seats[size_t(seat)].cards[0]);
    co_await word;
    co_await seconds(0.7);
  }
  co_await seconds(0.9);
  for (const auto& prize : prizes) prize->Clear();
}

Routine PlayState::showWinner(int seat) {
  const bool isOwn = seat == app->ownSeat();
  // A share of the pot may be less than what the seat has paid: 250 back for 300 is a win value,
  // but gets ANIM_CONGRATURATION.
  const bool hasWon = app->settle->m_vWinValue[size_t(seat)] > app->stakes.seats[size_t(seat)].payed;
  co_await prizeOf(seat)->Play(!isOwn   ? PrizeAnimCtl::ANIM_WON
                               : hasWon ? PrizeAnimCtl::ANIM_WINNER
                                        : PrizeAnimCtl::ANIM_CONGRATURATION);
}

Routine PlayState::_moveWinChipsToWinner() {
  const Ints& wins = app->settle->m_vWinValue;
  const auto winners = std::ranges::count_if(wins, [](int32_t win) { return win > 0; });
  // One winner gets the whole pot moved to him, several get shares, and with none the chips stay
  // where they are.
  if (winners == 1)
    co_await pot->MoveToWinner(int(std::ranges::find_if(wins, [](int32_t win) { return win > 0; }) - wins.begin()));
  if (winners < 2) co_return;
  co_await pot->Fadeout();
  co_await shares->Play();
}

// What he has won comes to what he had left, and all of it goes back to his credit.
Routine PlayState::takeWin(int winner) {
  const auto own = size_t(app->ownSeat());
  const ZEZURARU_SETTLE& settle = *app->settle;
  // With money 1,000, payed 300, a gross of 800 and 40 in m_vWinPerValue, win is 760 and rest is
  // 700. The board rolls from 700 to 1,460 units, and the purse then takes those 1,460, shown in
  // credits.
  const int32_t gross = settle.m_vWinValue[own], win = gross - settle.m_vWinPerValue[own];
  const int32_t rest = app->stakes.seats[own].money - app->stakes.seats[own].payed;
  boards[0]->LockDefaultMoneyText(true);
  co_await boards[0]->SwitchSeatInMode();
  co_await seconds(0.3);
  if (win > 0) {
    const auto winners = std::ranges::count_if(settle.m_vWinValue, [](int32_t one) { return one > 0; });
    if (winners > 1)
      shares->RollUpSum(int(own));
    else if (winner == int(own))
      pot->RollUpSum(credits(gross), 0);
    co_await boards[0]->RollUpBrinInMoney(credits(rest), credits(win + rest));
  }
  co_await seconds(0.5);
  bar->purse().count(credits(rest + win), Purse::Rolling);
  co_await boards[0]->RollUpBrinInMoney(credits(rest + win), 0);
  bar->purse().end();
  co_await seconds(1);
}

Routine PlayState::keep() {
  for (const auto& row : rows) row->SetShow(false);
  bar->SetBtnStates(BtnBarCtl::STATE_NONE);
  if (bar->beContinueNextTurn)
    bar->ShowExitRoomBtn(true, false);
  else
    bar->ShowExitRoomFocusBtn(true, false);
  bar->EnableTopBarBtn(false);
  beListenShowCardCmd = false;
  // Has to be cleared before the answer is sent, or the loop below could end on the word from the
  // last hand.
  app->beRecvFinishKeep = false;
  for (const auto& prize : prizes) prize->Clear();
  const Tween cleared = cloth->fade(false);
  app->link->send(ZEZURARU_U2G_KEEP_ACK, uint8_t(bar->beContinueNextTurn));
  while (!app->beRecvFinishKeep) co_await command();
  co_await cleared;
  labels->showMaxZezuraruTip(false);
  if (!bar->beContinueNextTurn) themes->beInputSelectedTheme = false;
  // Only a hand without a timeout clears the count, so _rollReqProcess() sees timeouts in hands
  // that follow each other.
  if (!beTrigerTimeoutFold) timeoutFoldCounter = 0;
}

void PlayState::showCard(const ZEZURARU_SHOWCARD_ACK& ack) {
  if (!beListenShowCardCmd) return;
  peek->take();
  const Ref<CardSetCtl> row = rowOf(ack.m_cWhichOne);
  row->ShowSingleCard(0);
  start(turnUp(ack.m_cWhichOne, 0, ack.m_cCard));
}

// One of the lines that the seat's character has for it.
void PlayState::say(int seat, std::string_view line, float delay) {
  static constexpr std::array<std::string_view, 4> kVoices{"girl", "man", "old", "young"};
  // The icon number picks the voice, and wraps around: icon 6 gives 6 % 4 = 2, so its line for
  // "win" is looked up as "old_win". A name without a clip stays silent.
  const std::string name =
      text::format("{0}_{1}", {kVoices[size_t(app->table->m_vIconNo[size_t(seat)]) % kVoices.size()], line});
  const auto clip = std::ranges::find(sounds->m_vecClip, name, &GameSoundMgr::Files::name);
  if (clip == sounds->m_vecClip.end()) return;
  sounds->DelayPlay({name, Random::global().range(0, int32_t(clip->sound.size()))}, delay);
}

}  // namespace stud
