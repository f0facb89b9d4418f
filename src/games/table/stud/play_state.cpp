/*
 * Leads the player through hand after hand in one endless routine: the way to a table, the turns,
 * the result. What the server says is put into app by its commands, and the routines here wait for
 * it with command(), then take each request or update out of its turn and play it. The clocks run
 * beside this in onUpdate(), and the player's own one at 0 ends his wait for a button. begin() may
 * come again at any moment, so clear() has to bring every part back from whatever state it was
 * left in.
 */
#include "games/table/stud/play_state.h"

#include <cmath>

REGISTER_COMPONENT(stud::PlayState)

namespace stud {

void PlayState::onStart() {
  app->entered.add({this, &PlayState::begin});
  app->cardShown.add({this, &PlayState::showCard});
  bar->showCards.add({this, [this] {
    bar->SetBtnStates(BtnBarCtl::STATE_NONE);
    app->beShowCarded = true;
    app->link->send(ZEZURARU_U2G_SHOWCARD_REQ);
  }});
}

void PlayState::begin() {
  // The entry is repeated after a lost connection, and the old _Run() must be gone before clear()
  // and before a new one starts, or two would play the same table.
  stopAll();
  sounds->PlayBGM("SD_Lobby");
  themes->beInputSelectedTheme = false;
  bar->beContinueNextTurn = true;
  m_beRecoverProcessChecked = false;
  seatIn->show(false);
  boards[0]->ShowSeatInMode(false);
  clear();
  start(_Run());
}

Routine PlayState::_Run() {
  for (;;) {
    co_await _joinRoomProcess();
    for (int turn = 0; turn < kTurns; ++turn) co_await _turnProcess(turn);
    co_await _showResultProcess();
  }
}

void PlayState::onUpdate() { UpdatePlayerActionCountDown(); }

// Takes one command and then lets a frame pass, so a loop that waits with it can look at its
// condition between any two commands.
Wait PlayState::command() {
  app->processACommand();
  return frame();
}

void PlayState::clear() {
  app->clearHand();
  _ClearWaitAckCountdown();
  themes->Hide();
  waiting->Hide();
  bar->SetBtnStates(BtnBarCtl::STATE_NONE);
  slider->Hide();
  labels->beShowSrNum = false;
  chooser->Hide();
  allIn->Hide();
  peek->take();
  peek->beCouldShowResultTip = false;
  tips->Hide();
  pot->ClearAll();
  shares->Clear();
  for (const auto& prize : prizes) prize->Clear();
  for (const auto& row : rows) {
    // stopAll() may have cut off a deal between locking the row and unlocking it, and nothing else
    // would open it again.
    row->beLockUpdate = false;
    row->SetShow(true);
    row->Clear();
  }
  for (const auto& board : boards) board->LockDefaultMoneyText(false);
  m_firstCall = kNobody;
  beMyselfFakeZezuraru = beTrigerTimeoutFold = beListenShowCardCmd = false;
}

// --- a turn

Routine PlayState::_turnProcess(int index) {
  Turn& turn = app->turns[size_t(index)];
  // Counts the player's own bets and raises within this turn; _rollReqProcess() stops offering
  // more after three.
  raiseCounter = 0;
  app->turnIndex = index;
  for (SeatState& seat : app->seats) seat.turnBet = 0;
  if (isOver()) co_return;
  co_await _cardProcess(index);
  if (index == kTurns - 1) co_await _chooseCardProcess();
  // Once isShowHanded is set the later turns only deal, as there are no more bets to wait for.
  if (app->stakes.isShowHanded) co_return;
  // The next cards, or the end, also mean that the betting is over.
  const auto goesOn = [this, index] {
    return !app->settle && (index + 1 == kTurns || !app->turns[size_t(index) + 1].beRecvCard);
  };
  for (bool isBetting = true; isBetting && goesOn();) {
    if (turn.update) {
      // Read before _rollUpdateProcess() takes the update out of the turn. The last bet names
      // nobody as next, but is still played before the loop ends.
      isBetting = turn.update->m_cNowCall != kNobody;
      co_await _rollUpdateProcess(index);
      co_await seconds(1);
    } else if (turn.request) {
      co_await _rollReqProcess(index);
    } else {
      co_await command();
    }
  }
  for (const auto& prize : prizes) prize->Clear();
  co_await pot->PlusToSum();
  peek->endHint();
  co_await seconds(0.5);
}

Routine PlayState::_cardProcess(int index) {
  const Turn& turn = app->turns[size_t(index)];
  const auto isPast = [this, index, &turn] {  // its cards were lost
    return app->settle || app->choice || turn.request || turn.update ||
           (index + 1 < kTurns && app->turns[size_t(index) + 1].beRecvCard);
  };
  while (!turn.beRecvCard && !isPast()) co_await command();
  // Paid even when the first cards were lost, since the stakes would otherwise lack the base of
  // each seat.
  if (index == 0 && !app->settle) co_await ante();
  if (!turn.beRecvCard) co_return;
  if (index == 0) co_await dealHoleCards(0);
  // Turns 0 to 2 fill the open slots 1 to 3, and turn 3 deals the last hidden card into slot 4.
  // Slot 0 was filled just above, in turn 0.
  if (index < kTurns - 1)
    co_await dealOpenCards(size_t(index) + 1);
  else
    co_await dealHoleCards(kRowCards - 1);
  // The player's own clock starts with his request, and in the last turn turnUpChosen() says who
  // is next.
  if (index == kTurns - 1 || app->stakes.isShowHanded || turn.nowCall == app->ownSeat()) co_return;
  askNext(turn.nowCall, index, 0);
  co_await seconds(1);
}

Routine PlayState::ante() {
  const int32_t base = app->level().m_iBase;
  // All the piles grow together: each run is started first, and they are awaited afterwards.
  std::vector<Run> growing;
  for (int seat = 0; seat < app->people(); ++seat) {
    app->seats[size_t(seat)].turnBet = base;
    app->stakes.seats[size_t(seat)].payed += base;
    growing.push_back(pot->Plus(seat, base));
  }
  for (const Run& run : growing) co_await run;
  co_await pot->PlusToSum();
  for (SeatState& seat : app->seats) seat.turnBet = 0;
}

Routine PlayState::dealHoleCards(size_t slot) {
  for (int seat = 0; seat < app->people(); ++seat) {
    if (isFolded(seat)) continue;
    const Ref<CardSetCtl> row = rowOf(seat);
    // The lock is held until the card stands in seats, so the row is not released with the old
    // card still there. dealOpenCards() and turnUp() keep the same order.
    row->beLockUpdate = true;
    co_await row->DrawCard(slot);
    int& card = app->seats[size_t(seat)].cards[slot];
    // The others' cards are known only as closed ones; the player's own comes from this turn, and
    // the one in slot 0 also goes to peek.
    card = CLOSE_CARD;
    if (seat == app->ownSeat()) {
      card = app->turns[size_t(app->turnIndex)].ownCard;
      if (slot == 0) peek->deal(card);
    }
    row->beLockUpdate = false;
  }
}

Routine PlayState::dealOpenCards(size_t slot) {
  const Cards cards = app->turns[size_t(app->turnIndex)].cards;
  for (size_t seat = 0; seat < cards.size(); ++seat) {
    if (isFolded(int(seat)) || !isCard(cards[seat])) continue;
    const Ref<CardSetCtl> row = rowOf(int(seat));
    row->beLockUpdate = true;
    co_await row->DrawAndOpenCard(slot, cards[seat]);
    app->seats[seat].cards[slot] = cards[seat];
    app->seats[seat].beOpens[slot] = true;
    row->beLockUpdate = false;
  }
}

Routine PlayState::turnUp(int seat, size_t slot, int card) {
  if (!isCard(card)) co_return;  // it was lost on the way
  const Ref<CardSetCtl> row = rowOf(seat);
  row->beLockUpdate = true;
  co_await row->OpenCard(slot, card);
  app->seats[size_t(seat)].cards[slot] = card;
  app->seats[size_t(seat)].beOpens[slot] = true;
  row->beLockUpdate = false;
}

// --- which of the hidden cards stays hidden

Routine PlayState::_chooseCardProcess() {
  constexpr size_t kLast = kRowCards - 1;
  sounds->fadeToMusic("SD_SelectACardToShow", 0.5f, 0);
  co_await seconds(0.5);
  peek->DirectClose();
  peek->enable(false);
  peek->beCouldShowResultTip = false;
  if (isFolded(app->ownSeat()) || app->settle) {
    // the player only looks on
  } else if (app->stakes.isShowHanded || beMyselfFakeZezuraru) {
    co_await chooser->PeekCard();
    chooser->Hide();
  } else {
    const Ref<CardSetCtl> row = rowOf(app->ownSeat());
    peek->take();
    row->Fadeout();
    co_await chooser->Play();
    // Marks the player's last card as done, so that turnUpChosen() passes his seat by when the
    // server names the chosen cards.
    app->own().beOpens[kLast] = true;
    row->SetShow(true);
    chooser->Hide();
    peek->deal(app->own().cards[0]);
    // deal() starts the hint anew, but he has just had both cards before him.
    peek->endHint();
    // The server is sent a slot and not the chooser's index: 4 for kHoleCard, and 0 for the other
    // card.
    app->link->send(ZEZURARU_U2G_4TH_CHOSE_CARD_ACK,
                    uint8_t(chooser->choosedCardIndex() == ChooseCardCtl::kHoleCard ? kLast : 0));
  }
  peek->enable(true);
  peek->beCouldShowResultTip = true;
  co_await turnUpChosen();
}

Routine PlayState::turnUpChosen() {
  constexpr size_t kLast = kRowCards - 1;
  const Turn& turn = app->turns[kTurns - 1];
  // The choices may come in several messages. Each is taken out once and turns up the cards it
  // names, until one says who calls next. A request, an update or the settlement also ends the
  // wait, as the hand is then already further on.
  for (int next = kNobody; next == kNobody && !turn.request && !turn.update && !app->settle;) {
    co_await command();
    const auto choice = std::exchange(app->choice, {});
    if (!choice) continue;
    for (int seat = 0; seat < app->people(); ++seat) {
      const int card = choice->m_cChoseCard[size_t(seat)];
      if (!isFolded(seat) && card != kHidden && !app->seats[size_t(seat)].beOpens[kLast])
        co_await turnUp(seat, kLast, card);
    }
    next = choice->m_cNowCall;
    if (next == kNobody) continue;
    // Kept for the end of the hand: showDown() lets it decide the order in which the cards are
    // turned up.
    m_firstCall = next;
    if (!app->stakes.isShowHanded) askNext(next, kTurns - 1, 1);
  }
}

// --- bets

Routine PlayState::_rollReqProcess(int index) {
  // Taken out of the turn, or the betting loop would ask the player the same thing again.
  const ZEZURARU_ROLL_REQ request = *std::exchange(app->turns[size_t(index)].request, {});
  const int seat = app->ownSeat();
  const Stakes& stakes = app->stakes;
  constexpr int kMostRaises = 3;
  // With a room of 200, a call of 200 or more is forced: the player gets STATE_ROLL_ZEZURARU and
  // no slider.
  const bool isForced = request.m_iCallBet >= stakes.room(seat), mayRaise = raiseCounter < kMostRaises;
  bar->answer.reset();
  bar->callBet = request.m_iCallBet;
  bar->SetBtnStates(stakes.isShowHanded || isForced ? BtnBarCtl::STATE_ROLL_ZEZURARU
                    : !request.m_iCallBet           ? BtnBarCtl::STATE_ROLL_BET_CHECK
                    : mayRaise                      ? BtnBarCtl::STATE_ROLL_CALL_RAISE
                                                    : BtnBarCtl::STATE_ROLL_CALL);
  _ClearWaitAckCountdown();
  // Has to follow _ClearWaitAckCountdown(), which sets all times to 0, and come before the wait
  // below, which would end at once on a time of 0.
  SetNextPlayerActionCountDown(seat, index);
  sounds->Play("SD_08402_SFX");
  if (!stakes.isShowHanded && !isForced && mayRaise)
    slider->Show(raiseRange(app->level(), stakes, seat, request.m_iCallBet));
  // No command is taken from the line while the player thinks; the clock goes on in onUpdate().
  co_await until({this, [this] { return bar->answer || app->own().timeLeft <= 0; }});

  if (!bar->answer) {
    // A timeout becomes a fold that takes the same way to the server as a pressed button. At the
    // second one, with no hand between them that keep() found free of timeouts, the exit button is
    // pressed for him.
    bar->answer = {PLAYER_ACT_FOLD, 0};
    beTrigerTimeoutFold = true;
    if (++timeoutFoldCounter > 1) {
      timeoutFoldCounter = 0;
      bar->TrigerClickExitRoom();
    }
  }
  const ZEZURARU_ROLL_ACK answer = *bar->answer;
  if (answer.m_cPlayerAct == PLAYER_ACT_BET || answer.m_cPlayerAct == PLAYER_ACT_RAISE) ++raiseCounter;
  slider->Hide();
  bar->SetBtnStates(BtnBarCtl::STATE_NONE);
  app->link->send(ofTurn(ZEZURARU_U2G_1ST_ROLL_ACK, index), answer);
}

Routine PlayState::_rollUpdateProcess(int index) {
  static constexpr std::array<std::string_view, PLAYER_ACT_MAX> kLines{"",     "call",  "bet",  "raise",
                                                                       "fold", "check", "allIn"};
  const ZEZURARU_ROLL_UPDATA update = *std::exchange(app->turns[size_t(index)].update, {});
  const int number = update.m_cLastCall;
  const auto act = PlayerActID(update.m_cPlayerAct);
  // A call of 100 with a raise of 200 counts as 300, for the stakes, the turn's bet and the pot
  // alike.
  const int32_t amount = update.m_iCallBet + update.m_iRaiseBet;
  SeatState& seat = app->seats[size_t(number)];
  // Both flags are read as they were before act() takes this bet in. For the player's own seat the
  // result later decides whether he may choose a card or just look at it.
  const bool isFake = app->stakes.seats[size_t(number)].isFake && !app->stakes.isShowHanded;
  app->stakes.act(number, act, amount);
  seat.action = act;
  seat.call = update.m_iCallBet;
  seat.raise = update.m_iRaiseBet;
  seat.turnBet += amount;
  // An action outside the range would reach past the end of kLines.
  if (act > PLAYER_ACT_NONE && act < PLAYER_ACT_MAX) say(number, kLines[act]);
  _ClearWaitAckCountdown();
  if (act == PLAYER_ACT_ZEZURARU) {
    if (number == app->ownSeat()) beMyselfFakeZezuraru = isFake;
    pot->Show(number, false);
    co_await PlayZezuRaruAnim(number);
    pot->Show(number, true);
  }
  if (amount > 0) pot->Plus(number, amount);
  // A folded hand has no card to look at any more, and take() also ends a peek that is going on.
  if (number == app->ownSeat() && act == PLAYER_ACT_FOLD) peek->take();
  askNext(update.m_cNowCall, index, 1);
}

Routine PlayState::PlayZezuRaruAnim(int seat) {
  const Run word = prizeOf(seat)->start(prizeOf(seat)->Play(PrizeAnimCtl::ANIM_ZEZURARU));
  if (seat == app->ownSeat()) {
    co_await allIn->Play();
    co_await allIn->Fadeout();
  }
  co_await word;
}

// --- the time to act

void PlayState::SetNextPlayerActionCountDown(int number, int turn) {
  SeatState& seat = app->seats[size_t(number)];
  seat.timeLeft = seat.timeMax = float(app->level().m_vTimeSet[size_t(turn)]);
  sounds->playOn(kTickChannel, "SD_S2_waitPlayerAck", 0, true);
}

void PlayState::askNext(int seat, int turn, float delay) {
  if (seat == kNobody || seat == app->ownSeat()) return;
  // Kept in a member so that _ClearWaitAckCountdown() can cancel it while it still waits;
  // otherwise a clock could start after its turn has passed.
  m_ask = {this, [this, seat, turn] { SetNextPlayerActionCountDown(seat, turn); }};
  if (delay > 0)
    invoke(m_ask, delay);
  else
    m_ask();
}

// With a sound in each of the last five seconds, and one at the end.
void PlayState::countDown(float& timeLeft) {
  // A clock at 0 stays silent, so setting a time to 0 stops it without the sound of its end.
  if (timeLeft <= 0) return;
  const float before = timeLeft;
  timeLeft = std::max(timeLeft - Clock::dt(), 0.0f);
  constexpr float kAlert = 5;
  // Sounds when a whole second is crossed: from 5.01 to 4.99 the ceiling falls from 6 to 5. That
  // happens at 5, 4, 3, 2 and 1, while 0 is left to the sound at the end.
  if (before <= kAlert + 1 && std::ceil(before) != std::ceil(timeLeft) && timeLeft > 0)
    sounds->Play("SD_S2_timeCountdown");
  if (timeLeft > 0) return;
  sounds->StopSoundByOrder(kTickChannel);
  sounds->Play("SD_S3_Other2");
}

void PlayState::UpdatePlayerActionCountDown() {
  for (SeatState& seat : app->seats) countDown(seat.timeLeft);
  countDown(chooser->countdownTime);
}

void PlayState::_ClearWaitAckCountdown() {
  // The clock that is still to start goes first, then those that run, the chooser's among them,
  // and last the ticking that they share.
  cancelInvoke(m_ask);
  for (SeatState& seat : app->seats) seat.timeLeft = 0;
  chooser->countdownTime = 0;
  sounds->StopSoundByOrder(kTickChannel);
}

}  // namespace stud
