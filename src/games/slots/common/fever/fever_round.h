#pragma once

#include "games/slots/common/fever/fever_slot.h"

// The round of the slots with a fever and a bonus game, and their commands. A spin that is settled leads to the fever,
// or to its lines; and these to the bonus game, or to a banner. A game writes both special games and how a win sounds.
class FeverRound : public FeverSlot {
 public:
  pX01_GameSetting settings;
  pX01_FeverSpinAck fever;  // what the server has last said of it
  pX01_BonusSpinAck bonus;  // and of this one
  int32_t bonusLives = 0;

  FeverRound(int32_t gameID, std::string gameName, pX01_GameSetting offline);

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override { request(FeverProtocol::U2G_SPIN_SETTLE_REQ); }
  Routine resume() override;
  Routine conclude() override;

  virtual Routine feverGame(bool isRecovered) = 0;
  virtual Routine bonusGame(bool isRecovered) = 0;
  virtual Routine celebrate() = 0;  // a win of the main game, once its lines were shown

 private:
  void onJoin(const pX01_ThemeSetting&, const pX01_GameSetting&, const pX01_RecoverData&, const int32_t& jackpotValue);
  void onSpinAck(const pX01_SpinAck&);
  void onFeverSpinAck(const pX01_FeverSpinAck&);
  void onBonusSpinAck(const pX01_BonusSpinAck&);
  void takeStatus(int32_t status);

  const int32_t m_id;
  const std::string m_name;
  const pX01_GameSetting m_offline;
};
