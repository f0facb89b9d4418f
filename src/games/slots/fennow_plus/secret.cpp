/*
 * Runs the bonus round in which a cloth comes down and goes up again to reveal a figure, until its
 * prize is taken or the round ends. Play repeats reveal, which spends a stick and asks the server,
 * and then celebrates, stops or lets the player choose. Recv_SpinAck puts the reply into m_ack,
 * from which the symbol, the prize and the next step are read, so a reveal may use m_ack only once
 * it has awaited Main->answer().
 */
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/bonus_stage.h"
#include "games/slots/fennow_plus/main_game.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::Bonus2Stage)

constexpr float kClothOffsetY = 400, kClothMoveTime = 0.28f, kUnrollTime = 0.35f, kRolledUp = 0.25f;

void Bonus2Stage::Recv_SpinAck(const Cmd_Bonus2SpinAck& ack) {
  // The type later serves as an index into the odds and the symbols, so BONUS_2_NONE is refused
  // here as well.
  if (ack.m_type < BONUS_2_FENNOW || ack.m_type >= kSecrets) throw Error("nobody like that is behind the cloth");
  m_ack = ack;
  Main->answered();
}

int32_t Bonus2Stage::prizeWin() const {
  // m_type must name a figure: with BONUS_2_NONE the index is out of range and at() throws. Play
  // gets here only after a reveal or with a figure that was resumed.
  return Main->m_cmdOddsListAck.m_bonus2Odds.at(size_t(m_ack.m_type)) * totalBet();
}

void Bonus2Stage::show(int32_t secret) {
  // BONUS_2_NONE is -1 and matches no index, which hides them all.
  for (int32_t i = 0; i < int32_t(m_symbols.size()); ++i) m_symbols[size_t(i)]->setActive(i == secret);
}

void Bonus2Stage::setReadyView(int32_t secret, int sticks) {
  m_fennowAction->object().setActive(true);
  m_fennowAction->play(0, "idle", true);
  for (const Ref<Object>& part : {m_girlAction, m_symbolMoney, m_cloth, m_takeRetry}) part->setActive(false);
  m_winNumber->object().setActive(false);
  show(secret);
  m_counts = std::clamp(sticks, 0, int(m_sticks.size()));
  for (int i = 0; i < int(m_sticks.size()); ++i) m_sticks[size_t(i)]->setActive(i < m_counts);
}

// Who comes back begins with another reveal. With none left, what was on show is paid.
Routine Bonus2Stage::Play(bool isResumed) {
  const Cmd_JoinedLobbyComplete& join = Main->m_cmdJoinLobbyComplete;
  m_ack = {.m_type = isResumed ? join.m_bonus2Symbol : BONUS_2_NONE};
  // Each reveal already made costs a stick: someone who returns after two of the three has one
  // left.
  setReadyView(m_ack.m_type, BONUS2_MAX_PLAY_TURNS - (isResumed ? join.m_bonus2Rounds : 0));
  const bool isOver = m_counts == 0 && m_ack.m_type != BONUS_2_NONE;
  co_await enter("SD_45Bonus_01", 0.6f, 0);
  if (!isResumed) {
    Main->ask(FNW_U2G_BONUS_THE_SECRET_START_REQ, FNW_G2U_BONUS_THE_SECRET_START_ACK);
    co_await Main->answer();
  }
  for (bool takes = isOver; !takes;) {
    co_await reveal();
    if (m_ack.m_type == BONUS_2_FENNOW) {
      co_await celebrate();
      takes = true;
    } else if (m_ack.m_beStop) {
      co_await seconds(1);
      takes = true;
    } else {
      co_await askPlayer(m_ack.m_type == BONUS_2_SNAKE);
      takes = m_userSelectIndex == Take;
      // The request goes out before the panel closes, so the pause of 0.9 seconds also covers part
      // of the wait for the answer.
      if (takes) Main->ask(FNW_U2G_BONUS_THE_SECRET_TAKE_REQ, FNW_G2U_BONUS_THE_SECRET_TAKE_ACK);
      m_takeRetry->setActive(false);
      co_await seconds(0.9);
      if (takes) co_await Main->answer();
    }
  }
  m_win = prizeWin() + Main->totalWin();
  // The bar is given the prize alone, while m_win also holds Main's total.
  bars().bottom().AddWinMoney(prizeWin());
  co_await seconds(2);
}

Routine Bonus2Stage::reveal() {
  constexpr float kCallTime = 0.9f, kSpellTime = 0.4f;
  m_winNumber->object().setActive(false);
  // Asked before the stick drops, so that its 0.7 seconds of blinking cover part of the wait.
  Main->ask(FNW_U2G_BONUS_THE_SECRET_RETRY_REQ, FNW_G2U_BONUS_THE_SECRET_RETRY_ACK);
  sounds().Play("SD_02JPup3_01");
  co_await dropStick();
  co_await Main->answer();
  m_fennowAction->play(0, "call", false);
  co_await seconds(kCallTime);
  co_await clothDown();
  co_await seconds(0.2);
  m_fennowAction->play(0, "trick", false);
  m_fennowAction->queue(0, "idle", true);
  co_await seconds(kSpellTime);
  sounds().Play("SD_37EFX_01");
  co_await seconds(0.2);
  // Swapped while the cloth is down, so that the change is not seen.
  show(m_ack.m_type);
  co_await clothUp();
  // celebrate shows this win itself.
  if (m_ack.m_type == BONUS_2_FENNOW) co_return;
  co_await seconds(0.6);
  sounds().Play("SD_40Win_01");
  co_await showWin();
  m_oddsTable->FlashOdds(m_ack.m_type, 0.12f, 10);
  co_await seconds(1.4);
}

Routine Bonus2Stage::clothDown() {
  sounds().Play("SD_49DOWN_01");
  m_cloth->setActive(true);
  m_cloth->setScale({1, kRolledUp, 1});
  // The cloth starts 400 away from its place, rolled up to a quarter of its height, moves in and
  // only then unrolls; clothUp does the same backwards.
  m_cloth->setPos(m_clothOriginalPos + Vec3{0, kClothOffsetY});
  co_await tween::move(m_cloth, m_clothOriginalPos, kClothMoveTime);
  co_await tween::scale(m_cloth, {1, 1, 1}, kUnrollTime).ease(Ease::OutBack);
}

Routine Bonus2Stage::clothUp() {
  sounds().Play("SD_48UP_01");
  co_await tween::scale(m_cloth, {1, kRolledUp, 1}, kUnrollTime);
  co_await tween::move(m_cloth, m_clothOriginalPos + Vec3{0, kClothOffsetY}, kClothMoveTime);
  m_cloth->setActive(false);
}

Routine Bonus2Stage::showWin() {
  // This is not a coroutine itself: the text is set at the call, and the caller awaits the routine
  // that riseIn returns.
  m_winNumber->text = text::number(inCents(prizeWin()));
  return riseIn(m_winNumber->object(), 70, 0.25f);
}

// The magician himself is the best prize: he goes, and the girl takes the applause. It is taken without a question.
Routine Bonus2Stage::celebrate() {
  co_await seconds(0.4);
  sounds().Play("SD_51finish_01");
  m_oddsTable->FlashOdds(m_ack.m_type, 0.12f, 10);
  co_await showWin();
  co_await seconds(0.4);
  m_fennowAction->object().setActive(false);
  m_girlAction->setActive(true);
  co_await seconds(1.25);
  // The same condition guards the wait at the end, as there is no answer to await without this
  // request.
  if (!m_ack.m_beStop) Main->ask(FNW_U2G_BONUS_THE_SECRET_TAKE_REQ, FNW_G2U_BONUS_THE_SECRET_TAKE_ACK);
  co_await seconds(0.3);
  // Runs alongside: its three passes last 3.9 seconds, of which this routine waits for 1.5.
  start(applause());
  co_await seconds(1.5);
  if (!m_ack.m_beStop) co_await Main->answer();
}

Routine Bonus2Stage::applause() {
  for (int pass = 0; pass < 3; ++pass) {
    m_symbolMoney->setActive(true);
    sounds().Play("SD_37EFX_01");
    co_await seconds(1.3);
    m_symbolMoney->setActive(false);
  }
}

Routine Bonus2Stage::dropStick() {
  if (m_counts == 0) co_return;
  // Counted down first, so with three left it is stick 2 that goes. It is lit on the odd flips, so
  // it blinks three times and ends dark.
  const Ref<Object> stick = m_sticks[size_t(--m_counts)];
  for (int flip = 0; flip < 7; ++flip) {
    stick->setActive(flip % 2 == 1);
    co_await seconds(0.1);
  }
  stick->setActive(false);
}

// --- take or retry

void Bonus2Stage::focus(int32_t button) {
  sounds().Play("SD_27Move_01");
  for (int32_t i = 0; i < int32_t(m_btnLight.size()); ++i) m_btnLight[size_t(i)]->setActive(i == button);
}

Routine Bonus2Stage::askPlayer(bool retriesByItself) {
  constexpr double kOpening = 1.2;
  m_takeRetry->setActive(true);
  const auto buttons = m_takeRetry->below<Button>();
  // Locked until the panel has had its time to open.
  for (const Ref<Button>& button : buttons) button->interactable = false;
  co_await seconds(kOpening);
  for (const Ref<Button>& button : buttons) button->interactable = !retriesByItself;
  m_btnFocusList = {Retry, Take};
  // After a snake the buttons stay locked, so Retry is chosen here. This has to be scheduled
  // before the wait for a choice begins.
  if (retriesByItself) invoke({this, [this] { onChoose(Retry); }}, 0.1f);
  co_await choose(0.8f, Take);
  sounds().Play("SD_46Start_01");
  m_winNumber->object().setActive(false);
  // Lit on flashes 0, 2 and 4, so the light of the chosen button is still on at the end.
  for (int flash = 0; flash < 5; ++flash) {
    for (int32_t i = 0; i < int32_t(m_btnLight.size()); ++i)
      m_btnLight[size_t(i)]->setActive(i == m_userSelectIndex && flash % 2 == 0);
    co_await seconds(0.12);
  }
}

}  // namespace FennowPlus
