/*
 * Answers Gorrowin's requests on the spot, through handlers registered in the constructor. A cheat
 * key is only stored when it arrives; the next spin turns it into a face and a win, and the settle
 * then decides whether it is kept. Without a key for a line, a spin returns the losing face and no
 * win.
 */
#include "games/slots/gorrowin/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/common/rules/line_slot_server.h"

using enum GR_Protocol::Command;
using enum GR_Protocol::SymbolID;

namespace {

// By OddsSymbolID: the six symbols, then 5 for any bar and 10 for any lion.
const std::vector<int32_t> kLocalOdds{15, 30, 50, 100, 200, 300, 5, 10};
const slot::Face kLosingFace{LION_GREEN, SPACE, LION_BLUE, X15};
constexpr size_t kLocalStripLength = 20;

Slot_ReelData localStrip(int32_t first, int32_t last) {
  slot::Strip strip(kLocalStripLength, SPACE);
  // Symbols at even places, blanks between them; the even length keeps them taking turns where the
  // strip wraps.
  for (size_t i = 0; i < strip.size(); i += 2) strip[i] = uint8_t(eng::Random::global().range(first, last + 1));
  return {strip};
}

}  // namespace

GR_LocalServer::GR_LocalServer() {
  m_iLocalMoney = 10000;
  on<int32_t>(REEL_INFO, {this, &GR_LocalServer::onReelInfo});
  on<int32_t, int32_t, int32_t, int32_t>(MAINGAME_SPIN, {this, &GR_LocalServer::onSpin});
  on<int32_t>(MAINGAME_SETTLE, {this, &GR_LocalServer::onSettle});
  on<int32_t>(CHEAT, {this, [this](int32_t key) { m_iCheatKey = key; }});
}

void GR_LocalServer::join() {
  constexpr int32_t kFirstCount = 10000;
  const GR_ThemeSettings theme{
      .m_iMaxBalance = 10'000'000,
      .m_iRatio = 1,
      .m_iMinLineBet = 1,
      .m_iMaxLineBet = 500,
      .m_iEncourageBet = 1000,
      .m_iEncourageExtraBet = 1500,
      .m_vecLineBetLevel = {2, 4, 6, 8, 10, 20, 30, 40, 50, 100, 150, 200, 300, 500, 700, 1000, 2000},
      .m_iEnableExtraBet = 1,
      .m_vecExtraBet = {1, 2, 3, 4, 5, 10, 15, 20, 25, 50, 75, 100, 150, 250, 350, 500, 1000}};
  reply(JOIN_LOBBY_COMPLETE, 0, 1, kFirstCount, theme, GR_GameSettings{kLocalOdds},
        GR_RecoverData{.m_vecReelMatix = kLosingFace}, line_slots::scriptedJackpot(12));
}

void GR_LocalServer::onReelInfo(int32_t count) {
  const std::vector<Slot_ReelData> plain{localStrip(BAR1, LION_GOLDEN), localStrip(BAR1, LION_GOLDEN),
                                         localStrip(BAR1, LION_GOLDEN), localStrip(X2, RESPIN)};
  std::vector<Slot_ReelData> extra = plain;
  // With the extra bet the first reel is all blanks, as the wild covers it.
  extra[0] = {slot::Strip(kLocalStripLength, SPACE)};
  reply(REEL_INFO, 0, count, GR_ReelInfo{plain, plain, extra, extra});
}

void GR_LocalServer::onSpin(int32_t count, int32_t bet, int32_t, int32_t) {
  constexpr int32_t kLines = LION_GOLDEN + 1, kRespins = 2;
  GR_MainGameSpinAck ack{.m_vecReelMatrix = kLosingFace};
  // Keys 1 to 6 give a line with X2, keys 7 to 12 the same lines with respins. Key 9 at bet 10: (9
  // - 1) % 6 = 2 is BAR3, which wins 50 * 10 = 500, and with two respins 1500 in total.
  if (m_iCheatKey >= GR_Protocol::Bar1 && m_iCheatKey < GR_Protocol::NoWin) {
    const bool respins = m_iCheatKey >= GR_Protocol::Bar1_Respin;
    const auto symbol = uint8_t((m_iCheatKey - GR_Protocol::Bar1) % kLines);
    const uint8_t special = respins ? RESPIN : X2;
    const int32_t win = kLocalOdds[symbol] * bet, total = win * (respins ? 1 + kRespins : 2);
    // The 2 is read by the fourth symbol: the multiplier of X2, or the number of respins.
    ack = {total, {symbol, symbol, symbol, special}, {symbol, kLocalOdds[symbol], win, 2, total, special}};
  }
  reply(MAINGAME_SPIN, 0, count, 0, ack);
}

void GR_LocalServer::onSettle(int32_t count) {
  // These two keys stay set, so the next spin gives the same line again; any other is used up by
  // this settle.
  const bool opensJackpot = m_iCheatKey == 5 || m_iCheatKey == 6;
  if (!opensJackpot) m_iCheatKey = GR_Protocol::NoKey;
  reply(MAINGAME_SETTLE, 0, count, opensJackpot ? GR_Protocol::JPGAME : GR_Protocol::MAINGAME);
}
