/*
 * Scrolls a column of symbols over an endless strip by moving the board less than a row and then
 * stepping the strip index. Spin starts the coroutine that carries the state from START through
 * LOOP to STOPING and END, and Stop only hands it the symbol and the change of state. The last
 * stretch swaps the upper symbols for those round the result and lets the stop moves bring them
 * down. The index and the board position must change together, or the picture jumps.
 */
#include "games/arcade/mobrel/reels/slot_ctl.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::SlotCtl)

namespace mobrel {

void SlotCtl::onCreate() { m_jokerLogo->setActive(false); }

void SlotCtl::SetReelBetIndex(int index) {
  m_reelBetIndex = index;
  m_result = symbolOn(m_reelBet, index);
  m_board->setPos({});
  draw();
}

void SlotCtl::SetFace(int symbol) {
  // The strip holds symbols as digits, so the joker is sought as '8'. A symbol that the strip
  // lacks leaves the reel as it is.
  const size_t index = m_reelBet.find(char('0' + symbol));
  if (index != m_reelBet.npos) SetReelBetIndex(int(index));
}

void SlotCtl::show(size_t sprite, int symbol) { m_symbols[sprite]->picture = m_vecFace.at(size_t(symbol - 1)); }

void SlotCtl::draw() {
  for (int sprite = 0; sprite < int(m_symbols.size()); ++sprite)
    show(size_t(sprite), symbolOn(m_reelBet, m_reelBetIndex + sprite - kResultRow));
}

// --- the run

void SlotCtl::Spin() {
  if (m_state != READY && m_state != END) return;
  StopAnimation();
  m_state = START;
  m_velocity = spinStartV;
  start(run());
}

void SlotCtl::Stop(int symbol) {
  // Before full run, or once stopping, the call is dropped, so the caller has to wait for LOOP and
  // may safely repeat it for a reel that is already stopping.
  if (m_state != LOOP) return;
  m_result = symbol;
  m_state = STOPING;
}

void SlotCtl::Halt() {
  stopAll();
  m_state = END;
  SetReelBetIndex(m_reelBetIndex);
}

void SlotCtl::scroll(float by) {
  float y = m_board->pos().y + by;
  // A board at -90 has passed one row of 83: the index falls by one, y becomes -7, and the redrawn
  // column looks unmoved.
  if (y <= -kGrid) {
    const int rows = int(-y / kGrid);
    m_reelBetIndex -= rows;
    y += float(rows) * kGrid;
    draw();
  }
  m_board->setPos({0, y, 0});
}

Routine SlotCtl::run() {
  constexpr float kUntilFullRun = 3 * kGrid;
  // The velocity is negative, so subtracting it makes the way grow.
  for (float way = 0; way < kUntilFullRun; way -= m_velocity * Clock::dt()) {
    co_await frame();
    scroll(m_velocity * Clock::dt());
  }
  m_state = LOOP;
  while (m_state == LOOP) {
    co_await frame();
    scroll(m_velocity * Clock::dt());
  }
  for (const int index = m_reelBetIndex; m_reelBetIndex == index;) {  // to the next symbol
    co_await frame();
    scroll(m_velocity * Clock::dt());
  }
  co_await comeToRest();
  m_state = END;
}

// The symbols above the window become those round the next place of the result, and then come down into it.
Routine SlotCtl::comeToRest() {
  constexpr int kSprites = 4, kAbove = 4;  // so many rows above the window stands the result
  int target = m_reelBetIndex;
  while (symbolOn(m_reelBet, target) != m_result) ++target;
  for (int sprite = 0; sprite < kSprites; ++sprite) show(size_t(sprite), symbolOn(m_reelBet, target + sprite - 1));
  float y = 0;
  for (const kit::linearMove& move : stopMoves) {
    // Stop moves count from the resting place: a target of 0 means -332 here, and -20 means -352,
    // which runs past it.
    const float goal = move.targetPos - kAbove * kGrid;
    if (move.beIgnreV) m_velocity = move.v;
    for (bool isThere = y == goal; !isThere;) {
      co_await frame();
      const float before = y;
      m_velocity += move.a * Clock::dt();
      y += m_velocity * Clock::dt();
      // The product is zero or negative once this frame has reached or crossed the goal, from
      // either side: from -320 to -340 round -332 gives 12 times -8. The position is then set to
      // the goal exactly.
      isThere = (before - goal) * (y - goal) <= 0;
      if (isThere) y = goal;
      m_board->setPos({0, y, 0});
    }
  }
  // Redraws the target in the window's own sprite with the board back at zero, which looks the
  // same as the column at -332.
  SetReelBetIndex(target);
}

// --- the wins

void SlotCtl::PlaySymbolAnima() {
  constexpr float kBeat = 0.26f, kLarge = 1.18f;
  StopAnimation();
  tween::scale(result(), {kLarge, kLarge, 1}, kBeat).ease(Ease::InOutSine).loops(-1, true);
}

void SlotCtl::StopAnimation() {
  tween::killOn(result());
  result()->setScale({1, 1, 1});
}

Routine SlotCtl::PlayJoker(int animal, bool isHeard) {
  constexpr float kShake = 0.7f, kSmoke = 0.25f, kLogo = 0.9f;
  if (isHeard) sounds::play("SD_mb56_girloeoeo");
  co_await tween::punch(result(), {0.25f, 0.25f, 0}, kShake, 6, 1);
  if (isHeard) sounds::play("SD_040");
  m_smoke->play();
  m_jokerLogo->setActive(true);
  co_await seconds(kSmoke);
  m_result = animal;
  // Only the picture changes. The index still points at the joker, so the next draw from the strip
  // shows the joker again.
  show(kResultRow, animal);
  co_await seconds(kLogo);
  m_jokerLogo->setActive(false);
}

}  // namespace mobrel
