#pragma once

#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/tovarin/rules/records.h"

class Tovarin_Archer;
class Tovarin_FreeGame;
class Tovarin_ShowResultMgr;
class Tovarin_WheelMgr;

// Tovarin's round and its commands: after the reels the archer's shots, the lines, the reward, and then perhaps the
// free game with a reward of its own.
class Tovarin_MainGame : public UncountedRound {
 public:
  Ref<Tovarin_WheelMgr> Reels;
  Ref<Tovarin_ShowResultMgr> m_ShowResultMgr;
  Ref<Tovarin_Archer> Archer;
  Ref<Tovarin_FreeGame> OwnFreeGame;

  bool m_bShowAllTest = true;  // the local server walks through its kinds of result

  Tovarin_MainGame();
  using UncountedRound::checked;
  void clearShow() override;
  Routine ShowWinReward(int32_t win, bool isOfFreeGame);

  void putWinsAway();  // the player has closed the pages by their own button

  FIELDS_ON(UncountedRound, Reels, m_ShowResultMgr, Archer, OwnFreeGame, m_bShowAllTest)
  METHODS(putWinsAway)

 protected:
  void connect() override;
  void setUp() override;
  void onRest() override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;
  void onUpdate() override;

 private:
  void Recv_JoinLobbyComplete(const pX21_ThemeSetting&, const pX21_GameSetting&, const pX21_RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo&,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const pX21_SpinAck&);
  void Recv_FreeGameSpinAck(const pX21_FreeSpinAck&);
  void takeNext(const int32_t& status);

  Routine _onShowAllWinLine();

  Slot_ReelInfo m_ReelInfo;
  std::vector<int32_t> m_vecShots;  // by cell: which of the archer's turns it wild
  int32_t m_iCheatKey = 0;
};
