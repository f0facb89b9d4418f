#include "shared_jackpot.h"

#include <algorithm>
#include <utility>

namespace backend {
namespace {

constexpr std::array<std::string_view, 5> prizeNames{"mini", "minor", "major", "grand", "score"};
constexpr std::array<int, 10> prizeWeights{3000, 600, 60, 3, 1800, 1500, 1200, 700, 300, 100};
const std::vector<int32_t> wheel{0, 0, 0, 0, 100, 200, 300, 500, 1000, 3000};
constexpr int32_t targets[] = {100, 250, 450, 700};  // the score goes on from level to level

int percentFor(int64_t bet) {
  for (const pX_PJPLevel& level : SharedJackpot::levels()) {
    if (level.m_iBet <= bet) return level.m_iPercent;
  }
  return 0;
}

int modeOf(House& house, int own) {
  const std::string& set = house.settings["JackpotMode"];
  return set.empty() ? own : std::stoi(set);
}

}  // namespace

SharedJackpot::SharedJackpot(Seat& seat, int mode, Protocol protocol)
    : m_seat(seat),
      m_mode(modeOf(seat.house(), mode)),
      m_protocol(protocol),
      m_pools(JackpotPools::of(seat.house(), m_mode)) {
  if (isOn()) seat.every(10, [this] { m_seat.reply(m_protocol.broadcast, values()); });
}

bool SharedJackpot::knows(std::string_view deal) const {
  if (!isOn() || (deal == "score" && m_mode == pickMode)) return false;
  return deal == "jackpot" || std::ranges::count(prizeNames, deal);
}

// About two of a hundred come back this way, whatever the bet.
bool SharedJackpot::feed(int64_t bet) {
  if (!isOn()) return false;
  m_pools.feed(bet);
  const double usualPrize = (m_mode == pickMode ? 1200 : 700) * percentFor(bet) / 100.0;
  return happens(m_seat.chance(), std::min(0.02 * double(bet) / usualPrize, 0.02));
}

void SharedJackpot::start(int64_t bet, std::string_view deal) {
  const int named = int(std::ranges::find(prizeNames, deal) - prizeNames.begin());
  const auto fits = [&](int prize) {
    if (named < int(prizeNames.size())) return std::min(prize, 4) == named;
    return prize < 4 || (m_mode != pickMode && deal.empty());
  };
  m_prize = drawUntil([this] { return weighted(m_seat.chance(), prizeWeights); }, fits);
  m_percent = percentFor(bet);
  m_win.reset();
  m_isRunning = true;
  m_awaitsSettle = false;
  m_level = -1;
  m_score = 0;
  m_picksToCome.clear();
}

int32_t SharedJackpot::win() {
  if (!m_win) m_win = m_prize < 4 ? m_pools.share(m_prize, m_percent) : wheel[m_prize];
  return *m_win;
}

void SharedJackpot::finish() {
  if (!std::exchange(m_isRunning, false)) return;
  m_awaitsSettle = false;
  m_seat.purse().owe(win());
  m_seat.purse().settle();
  if (m_prize < 4) m_pools.pay(m_prize, win(), m_seat.nickname(), m_seat.themeId());
}

bool SharedJackpot::command(Message& in) {
  if (in.type == m_protocol.spinReq) {
    m_mode == pickMode ? pick(in.i32()) : spinWheel();
  } else if (in.type == m_protocol.settleReq) {
    m_mode == pickMode ? settlePick() : settleWheel();
  } else if (in.type == m_protocol.startReq) {
    startLevel();
  } else {
    return false;
  }
  return true;
}

void SharedJackpot::spinWheel() {
  if (!m_isRunning) return m_seat.reply(m_protocol.spinAck, refused);
  m_awaitsSettle = true;
  m_seat.answer(m_protocol.spinAck, 0, m_prize, wheel);
}

void SharedJackpot::settleWheel() {
  if (!m_awaitsSettle) return m_seat.reply(m_protocol.settleAck, refused);
  finish();
  m_seat.answer(m_protocol.settleAck, 0, win());
}

// Who reaches a level's target has its pool and plays on for the next one.
void SharedJackpot::startLevel() {
  if (!m_isRunning || m_mode != pickMode || m_awaitsSettle) return m_seat.reply(m_protocol.startAck, refused);
  if (m_picksToCome.empty()) {
    Chance& chance = m_seat.chance();
    ++m_level;
    const int missing = (targets[m_level] - m_score) / 5;
    const int gain = m_level <= m_prize ? missing + roll(chance, 5) : missing - between(chance, 1, 6);
    const int first = between(chance, gain / 5, gain / 2), second = between(chance, gain / 5, gain / 3);
    m_picksToCome = {5 * first, 5 * second, 5 * (gain - first - second)};
    mix(chance, m_picksToCome);
    m_board.assign(places, 0);
  }
  m_seat.answer(m_protocol.startAck, 0, m_protocol.statusInGame, int32_t(m_picksToCome.size()), targets[m_level],
                values(), m_level);
}

bool SharedJackpot::isLastPick() const { return m_picksToCome.empty() && (m_level > m_prize || m_level == 3); }

void SharedJackpot::pick(int32_t place) {
  if (!m_isRunning || m_awaitsSettle || m_picksToCome.empty() || place < 0 || place >= places || m_board[place]) {
    return m_seat.reply(m_protocol.spinAck, refused);
  }
  const int32_t score = m_board[place] = m_picksToCome.back();
  m_picksToCome.pop_back();
  m_score += score;
  m_awaitsSettle = true;
  for (int32_t& other : m_board) {
    if (!other && m_picksToCome.empty()) other = 5 * between(m_seat.chance(), 3, 10 + 5 * m_level);
  }
  const bool isOver = isLastPick();
  m_seat.answer(m_protocol.spinAck, 0, isOver ? m_protocol.statusAfter : m_protocol.statusInGame,
                int32_t(m_picksToCome.size()), score, m_score, m_level, m_board, isOver ? m_prize : -1,
                isOver ? win() : 0, values());
}

void SharedJackpot::settlePick() {
  if (!std::exchange(m_awaitsSettle, false)) return m_seat.reply(m_protocol.settleAck, refused);
  if (isLastPick()) finish();
  m_seat.answer(m_protocol.settleAck, 0, m_isRunning ? m_protocol.statusInGame : m_protocol.statusAfter);
}

Frame SharedJackpot::nextRequest() const {
  if (m_awaitsSettle) return {m_protocol.settleReq};
  if (m_mode != pickMode) return {m_protocol.spinReq};
  if (m_picksToCome.empty()) return {m_protocol.startReq};
  return frameOf(m_protocol.spinReq, int32_t(std::ranges::find(m_board, 0) - m_board.begin()));
}

}  // namespace backend
