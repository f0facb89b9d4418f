#include "framework/game/round/bet_seat.h"

#include <numeric>

#include "app/top/top_view_model.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/purse/won_away.h"

namespace betting {

using enum bet_result::Tables::BET_REQ_TYPE;

// As the server has accepted it.
static void layHeld(const RoundData& round, BetBook& book) {
  book.set({round.m_vecBetAmount.begin(), round.m_vecBetAmount.end()});
  book.remember();
}

void BetSeat::take(RoundLink& link, PX_TopBar& top, BetBook& book) {
  m_link = link;
  link.dgBetAck.add({&m_phase, [this](Answer given) { answer(given); }});
  take(*link.link, top, book);
}

void BetSeat::take(GameLink& session, PX_TopBar& top, BetBook& book) {
  m_session = session, m_top = top, m_book = &book;
  Component* const me = &m_phase;
  book.staked.add({me, [this](int64_t more) { m_top->purse.stake(inMoney ? inMoney(more) : more); }});
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  for (const auto& [button, step] : {std::pair{&bar.RebetEvent, Step::Rebet},
                                     {&bar.DoubleEvent, Step::Double},
                                     {&bar.UndoEvent, Step::Undo},
                                     {&bar.ClearEvent, Step::Clear},
                                     {&bar.ConfirmEvent, Step::Confirm}})
    button->set({me, [this, step] { act(step); }});
}

int64_t BetSeat::money() const {
  const int64_t money = m_session->money();  // the session's, which knows nothing of chips not yet sent
  return inBook ? inBook(money) : money;
}

BarStatus BetSeat::status() const {
  if (m_stage == Stage::Open) return m_book->status(money());
  return m_stage == Stage::Begun ? BarStatus::UNABLE : m_stage == Stage::Closed ? BarStatus::CONFIRM : BarStatus::SPIN;
}

// --- the round's course

void BetSeat::begin() {
  WonAway::tell(m_top->purse.end());  // his last round was over before the player was back
  m_book->nextRound();
  to(Stage::Begun);
}

void BetSeat::open() {
  to(Stage::Open);
  if (!m_link || !layOldBet(m_link->round, *m_top, *m_book)) return;
  m_stage = Stage::Closed;
  m_isAnswered = true;
  m_staked = m_book->total();
  show();
}

bool BetSeat::layOldBet(const RoundData& round, PX_TopBar& top, BetBook& book) {
  if (!round.m_hasOldBet) return false;
  top.purse.resume();
  top.SetHomeBtnDisable(true);
  layHeld(round, book);
  return true;
}

void BetSeat::to(Stage stage) {
  m_stage = stage;
  m_isAnswered = m_isTold = false;
  m_staked = 0;
  show();
}

void BetSeat::show() {
  m_top->SetHomeBtnDisable(m_book->total() > 0);
  changed();
}

void BetSeat::giveBack() {
  m_book->clear();
  m_book->forgetSteps();
  show();
}

void BetSeat::rest() {
  m_stage = Stage::Rest;
  m_book->forgetSteps();
  changed();
}

void BetSeat::reportIfDue() {
  if ((m_untilReport -= Clock::dt()) >= 0) return;
  m_untilReport = 1;
  send(BET_REQ_TYPE_NORMAL);
}

void BetSeat::close() {
  if (isClosed()) return;
  m_stage = Stage::Closed;
  m_staked = m_book->total();
  const BetBook::Bets& reported = m_book->reported();
  if (m_staked > 0 || !reported.empty()) m_top->purse.begin();  // the server may have missed that the table was cleared
  m_book->forgetSteps();
  changed();
  if (m_link->round.isDrawn()) {  // it has overtaken the final bet: what was reported last stands
    const int64_t total = std::accumulate(reported.begin(), reported.end(), int64_t(0));
    m_link->holdBets(int32_t(total), {reported.begin(), reported.end()});
    return answer(total > 0 ? Answer::Taken : m_staked > 0 ? Answer::Refused : Answer::NoBet);
  }
  if (!m_book->limits.isOverMinTotalBet(m_staked)) isRefused(Refusal::UnderMinTotal);
  if (!m_isAnswered) send(BET_REQ_TYPE_FINAL);
  closed();
}

void BetSeat::send(RoundLink::BET_REQ_TYPE type) {
  if (m_book->total() == 0 && m_book->reported().empty() && m_link->mayHoldBets()) return;  // it would take them back
  if (type == BET_REQ_TYPE_NORMAL) m_book->report();
  m_link->Send_Bet(type, *m_book);
}

// It may come when the draw is on show, and counts all the same.
void BetSeat::answer(Answer answer) {
  if (std::exchange(m_isAnswered, true)) return;
  const bool isTaken = answer == Answer::Taken;
  if (m_stage == Stage::Open) m_stage = Stage::Begun;  // it was for a report
  if (isTaken) {
    layHeld(m_link->round, *m_book);
    m_top->purse.hold(inMoney ? inMoney(m_book->total()) : m_book->total());
  } else {
    m_book->set({});
    m_top->purse.refuse();
  }
  show();
  answered(answer);
}

// --- the player's steps

bool BetSeat::isRefused(Refusal refusal) {
  const int64_t most = m_book->limits.m_iMaxTotalBet;
  const std::string words = refusalText(refusal, {.m_iMaxTotalBet = inWords ? inWords(most) : most});
  if (!words.empty()) tell(words);
  return refusal != Refusal::None;
}

void BetSeat::tell(std::string_view words) {
  m_isTold = true;
  changed();
  TopViewModel::Tell(words, {&m_phase, [this] { m_isTold = false, changed(); }});
}

Refusal BetSeat::did(Step step, Refusal refusal) {
  if (isRefused(refusal)) return refusal;
  m_top->SetHomeBtnDisable(m_book->total() > 0);
  changed();
  stepped(step);
  return refusal;
}

BetBook::Placed BetSeat::lay(int area, int64_t amount) {
  if (!mayAct() || amount == 0) return {Refusal::NoChange};
  const BetBook::Placed placed = m_book->place(area, amount, money());
  did(placed.added < 0 ? Step::ChipsBack : placed.before == 0 ? Step::FirstChip : Step::MoreChips, placed.refusal);
  return placed;
}

Refusal BetSeat::layEach(const std::vector<int>& areas, int64_t amount) {
  return did(Step::MoreChips, mayAct() ? m_book->placeEach(areas, amount, money()) : Refusal::NoChange);
}

Refusal BetSeat::load(const BetBook::Bets& bets) {
  return did(Step::Rebet, mayAct() ? m_book->load(bets, money()) : Refusal::NoChange);
}

void BetSeat::act(Step step) {
  if (!mayAct()) return;
  if (step == Step::Confirm) return stepped(step);
  if (step == Step::Undo) m_book->undo();
  if (step == Step::Clear) m_book->clear();
  did(step, step == Step::Rebet    ? m_book->rebet(money())
            : step == Step::Double ? m_book->doubleAll(money())
                                   : Refusal::None);
}

}  // namespace betting
