#pragma once

#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/rules/line_slot_protocol.h"

// The round of the slots that speak rules/line_slot_protocol.h: their requests, the answers that are alike in all of
// them, and the bound on a win. A game's connect() routes its join, its spins and the start
// of its free games to the `take` functions, then calls open().
class LineSlotRound : public SlotRound {
 public:
  Ref<Slot_GameData> SlotGameData;
  Ref<SlotFreeGame> FreeGame;

  LineSlotRound();
  Routine startFreeGames() override;
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  FIELDS_ON(SlotRound, SlotGameData, FreeGame)

 protected:
  void open(int32_t id, std::string name, std::unique_ptr<LocalServer>);

  template <class Settings, class Recovery>  // the handler gives what is the game's own to takeGame
  void onJoin(Callback<void(const Settings&, const Recovery&)> handler) {
    using namespace line_slots;
    const auto take = [this, handler](int32_t first, int32_t period, const ThemeSettings& theme,
                                      const Settings& settings, const Recovery& recovery, const JPSetting& jackpot) {
      handler(settings, recovery);
      takeRoom(m_bCountsFromJoin ? first : 0, period, theme, jackpot);
    };
    Link->on<int32_t, int32_t, ThemeSettings, Settings, Recovery, JPSetting>(JOIN_LOBBY_COMPLETE, {this, take})
        .head(&CommandHead::withResult);  // its counter is not checked
  }
  template <class Ack>
  void onMainSpin(Callback<void(const Ack&)> handler) {
    onAnswer<Ack>(line_slots::MAIN_GAME_SPIN, handler).head(&CommandHead::withError);
  }

  // All throw at what can't be. Faces come as the server sends them; odds by symbol, the highest first.
  void takeGame(std::vector<std::vector<int32_t>> odds, const line_slots::RecoverData&);
  void takeSpin(int32_t totalWin, const std::vector<uint8_t>& face, std::vector<Slot_LineInfo>);
  void takeFreeStart(int32_t times, int32_t state);
  void takeFreeCounts(int32_t runTimes, int32_t totalTimes, int32_t freeWin);
  void takeResult(int32_t totalWin, const std::vector<uint8_t>& face, std::vector<Slot_LineInfo>, bool isFree);
  template <class Ack>
  void takeFreeSpin(const Ack& ack) {
    if constexpr (requires { ack.m_iFreeHitAgainTimes; }) play.m_iFreeHitAgainTimes = ack.m_iFreeHitAgainTimes;
    takeFreeCounts(ack.m_iFreeCurrentRunTimes, ack.m_iFreeTotalTimes, ack.m_iFreeWin);
    takeResult(ack.m_iTotalWin, ack.m_vecReelMatrix, linesOf(ack.m_vecLineInfo), true);
  }
  static std::vector<std::vector<int32_t>> oddsOf(const std::vector<line_slots::SymbolOdds>&);
  template <class Line>
  static std::vector<Slot_LineInfo> linesOf(const std::vector<Line>& own) {
    return {own.begin(), own.end()};
  }

  virtual slot::Face faceOf(const std::vector<uint8_t>& sent) const { return slot::ChangeReelMatrix(sent); }
  void listenIfNear();  // two scatters before the last cell take the stop button away

  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine freeGames(bool isRecovered) override;

  bool m_bHearsCheatAck = true;
  bool m_bCountsFromJoin = false;  // the join names the first counter; else that is 0

 private:
  void request(line_slots::Command);
  void takeRoom(int32_t firstCount, int32_t counterPeriod, const line_slots::ThemeSettings&,
                const line_slots::JPSetting&);
  void takeStrips(const Slot_ReelInfo&);
  slot::Face shown(const std::vector<uint8_t>& sent) const;
  int32_t JPConvertStates(int32_t state);

  std::vector<std::vector<int32_t>> m_odds;
  int32_t m_iMaxOdds = -1;
};
