/*
 * Keeps track of the awaited answers and checks what a server sent before it is shown. A request
 * fills the awaited list, and the routes of its answers empty it through arrived. The checks throw
 * on bad data, while lastFace mends it.
 */
#include "games/slots/common/bowl/client.h"

#include <algorithm>

#include "framework/game/core/local_server.h"
#include "games/slots/common/bowl/errors.h"
#include "games/slots/common/column/wheel_mgr.h"

void BowlClient::onCreate() {
  refused.add({this, [this](int32_t code, uint8_t) { leaveWith(game_result::textOf(code, errorText(code))); }});
  const auto note = [](int32_t result, int32_t key) {
    log::write(log::Debug, text::format("Test key {1}: {0}", {result, key}));
  };
  on<int32_t, int32_t>(kCheat, note).head(&CommandHead::none);
  listen();
}

void BowlClient::connect() { open(m_iGameID, m_sGameName, makeLocalServer()); }

std::unique_ptr<LocalServer> BowlClient::makeLocalServer() const { return {}; }

void BowlClient::arrived(CommandType type) {
  // One of the awaited types is enough to end the whole wait; another type leaves it as it is.
  if (std::ranges::any_of(m_awaited, [type](CommandType t) { return uint8_t(t) == uint8_t(type); })) m_awaited.clear();
}

void BowlClient::checkRange(int32_t value, int32_t from, int32_t to) {
  if (value < from || value > to) throw Error(text::format("{0} is not within {1} and {2}", {value, from, to}));
}

void BowlClient::checkFace(const bowl::Face& face, int32_t symbols) {
  // More symbols than cells are let through, but they are checked as well.
  if (face.size() < ColumnWheelMgr::kCells) throw Error("these are not five reels of symbols");
  for (const int32_t symbol : face) checkRange(symbol, 0, symbols - 1);
}

// An empty face stays empty. Otherwise it is cut or filled to the full number of cells, and each
// missing or unknown symbol is left to the reel's strip.
bowl::Face BowlClient::lastFace(bowl::Face face, int32_t symbols) {
  if (face.empty()) return face;
  face.resize(ColumnWheelMgr::kCells, ColumnReel::kFromStrip);
  for (int32_t& symbol : face)
    if (symbol < 0 || symbol >= symbols) symbol = ColumnReel::kFromStrip;
  return face;
}

void BowlClient::checkStrips(const bowl::Strips& strips) {
  if (strips.size() < ColumnWheelMgr::kReels || std::ranges::count(strips, std::vector<int8_t>{}))
    throw Error("a reel has no strip");
}

void BowlClient::checkBets(const bowl::Room& room) {
  // Emptiness is tested first, because an empty list has no minimum.
  for (const std::vector<int32_t>& bets : {room.m_vecBaseBetRange, room.m_vecLineBetRange})
    if (bets.empty() || std::ranges::min(bets) < 1) throw Error("the room has no bets");
}
