#include "games/slots/common/fever/fever_slot.h"

#include "framework/game/core/result_codes.h"
#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_wins.h"

FeverSlot::FeverSlot() {
  rules.freeStartState = rules.freeState = rules.jackpotState = -1;  // it has neither
  rules.cleanScreenHasMusic = rules.keepsLastBet = false;
  rules.firstTotal = 0;
  m_seat.pagesClear = false;
}

void FeverSlot::addListeners() { Cheats->chosen.add({this, &FeverSlot::cheat}); }

void FeverSlot::cheat(int32_t key) { Link->send(FeverProtocol::U2G_CHEAT_REQ, key); }

void FeverSlot::setUp() {
  Reels->endFever();
  SndMgr->StopSound();  // what a lost connection has left playing
}

int32_t FeverSlot::knownStatus(int32_t status) {
  if (status < 0 || status > 2) throw Error("there is no such status");
  return status;
}

uint8_t FeverSlot::symbolOf(int32_t ofServer, int) const {
  return ofServer > 0 && ofServer < slot::kNoCell ? uint8_t(ofServer) : 0;
}

slot::Face FeverSlot::checked(const std::vector<int32_t>& ofServer) const {
  slot::Face face;
  for (const int32_t symbol : ofServer) face.push_back(symbolOf(symbol, int(face.size())));
  return checked(std::move(face));
}

void FeverSlot::takeWins(const std::vector<int32_t>& face, const std::vector<pX01_WinLine>& wins) {
  play.m_vecLineInfo = Results->linesOf(wins);
  play.m_vecReelMatrix = checked(face);
}

std::vector<std::vector<int32_t>> FeverSlot::pagesOf(const std::vector<pX01_GameOdds>& bySymbol) {
  std::vector<std::vector<int32_t>> pages;
  for (const pX01_GameOdds& odds : bySymbol)
    pages.push_back({odds.m_odds5Symbol, odds.m_odds4Symbol, odds.m_odds3Symbol});
  return pages;
}

Routine FeverSlot::showLines(int32_t before) {
  return Results->showLines(play.m_vecReelMatrix, play.m_vecLineInfo, {this, [this, sum = before](int index) mutable {
    sum += play.m_vecLineInfo[size_t(index)].m_iLineWin;
    Bars->bottom().SetWinMoneyNow(sum);
    onLine(index, sum);
  }});
}

Routine FeverSlot::showBigWin(int32_t win, int level, double quietTime) {
  constexpr int kLevels = 4;
  SndMgr->Play("BigWinNumber");
  const Run banner = start(WinMgr->Show(level >= 2 ? 1 : 0, win));
  co_await seconds(1.25);
  SndMgr->Play("BigWinNumber2");
  co_await seconds(quietTime);
  if (level > 0)
    SndMgr->PlayBGM({"WinLevel", std::min(level, kLevels - 1) - 1});
  else
    SndMgr->Play("WinLevel_0");
  co_await banner;
}

Routine FeverSlot::linger(int32_t win) {
  const double end = Clock::now() + (win < 1 ? 0.33 : winRate(win) < 10 ? 0.5 : 2.5);
  co_await until({this, [this, end] { return !isAutoSpin() || Clock::now() >= end; }});
}
