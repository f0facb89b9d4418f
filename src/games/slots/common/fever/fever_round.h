#pragma once

#include "games/slots/common/counted/counted_round.h"
#include "games/slots/common/fever/rules/records.h"

class FeverReels;
class FeverWins;

// The round of the slots with a fever and a bonus game, and their commands. A spin that is settled leads to the fever,
// or to its lines; and these to the bonus game, or to a banner. A game writes both special games and how a win sounds.
class FeverRound : public CountedRound {
 public:
  Ref<FeverReels> Reels;
  Ref<FeverWins> Results;

  pX01_GameSetting settings;
  pX01_FeverSpinAck fever;  // what the server has last said of it
  pX01_BonusSpinAck bonus;  // and of this one
  int32_t bonusLives = 0;

  FeverRound(int32_t gameID, std::string gameName, pX01_GameSetting offline);
  void request(CommandType type) { ask(type, type); }  // of a special game; then answer()
  int32_t winRate(int32_t win) const { return play.m_iTotalBet > 0 ? win / play.m_iTotalBet : 0; }
  Routine showLines();  // of the last face; they add up on the bar

  FIELDS_ON(CountedRound, Reels, Results)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override { request(FeverProtocol::U2G_SPIN_SETTLE_REQ); }
  void setUp() override;
  Routine resume() override;
  Routine conclude() override;

  virtual void cheat(int32_t key);
  virtual void onLine(int /*index*/) {}
  virtual Routine feverGame(bool isRecovered) = 0;
  virtual Routine bonusGame(bool isRecovered) = 0;
  virtual Routine celebrate() = 0;  // a win of the main game, once its lines were shown

 private:
  void onJoin(const pX01_ThemeSetting&, const pX01_GameSetting&, const pX01_RecoverData&, const int32_t& jackpotValue);
  void onSpinAck(const pX01_SpinAck&);
  void onFeverSpinAck(const pX01_FeverSpinAck&);
  void onBonusSpinAck(const pX01_BonusSpinAck&);
  using CountedRound::checked;
  slot::Face checked(const std::vector<int32_t>& ofServer) const;
  void takeStatus(int32_t status);
  void takeWins(const std::vector<int32_t>& face, const std::vector<pX01_WinLine>&);

  const int32_t m_id;
  const std::string m_name;
  const pX01_GameSetting m_offline;
};
