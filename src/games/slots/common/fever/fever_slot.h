#pragma once

#include "games/slots/common/fever/rules/records.h"
#include "games/slots/common/round/slot_round.h"

class FeverReels;
class FeverWins;

// What the rounds of the slots whose cells can be held have in common, whatever their servers say.
class FeverSlot : public SlotRound {
 public:
  Ref<FeverReels> Reels;
  Ref<FeverWins> Results;

  FeverSlot();
  void request(CommandType type) { ask(type, type); }  // of a special game; then answer()
  int32_t winRate(int32_t win) const { return play.m_iTotalBet > 0 ? win / play.m_iTotalBet : 0; }
  Routine showLines(int32_t before = 0);  // of the last face; they add up on the bar, on top of an earlier win
  Routine showBigWin(int32_t win, int level, double quietTime = 0);  // level: how it sounds, from 0; and how much later
  Routine linger(int32_t win);  // before an auto spin goes on: the longer the more was won

  FIELDS_ON(SlotRound, Reels, Results)

 protected:
  void addListeners();  // to refusals and to the testers' panel
  void setUp() override;
  std::string errorText(int32_t code) const override { return game_result::textOf(code, GameLink::errorText(code)); }
  virtual void cheat(int32_t key);
  virtual void onLine(int /*index*/, int32_t /*sum*/) {}  // what the bar shows now

  virtual uint8_t symbolOf(int32_t ofServer, int cell) const;  // its number in the client
  using SlotRound::checked;
  slot::Face checked(const std::vector<int32_t>& ofServer) const;
  void takeWins(const std::vector<int32_t>& face, const std::vector<pX01_WinLine>&);
  static int32_t knownStatus(int32_t status);  // 0 to 2; throws at any other
  static std::vector<std::vector<int32_t>> pagesOf(const std::vector<pX01_GameOdds>& bySymbol);
};
