#pragma once

#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/obrenth/rules/records.h"

class CallingReels;
class Obrenth_Feature;
class Obrenth_FeatureWild;
class Obrenth_FreeGame;
class Obrenth_ShowResultMgr;

// Obrenth's round and its commands: after the reels the giant may strike, the lines pay, the thief may lose his bag,
// and three lamps lead to the free games.
class Obrenth_MainGame : public UncountedRound {
 public:
  Ref<CallingReels> Reels;
  Ref<Obrenth_ShowResultMgr> m_ShowResultMgr;
  Ref<Obrenth_FeatureWild> FeatureWildMgr;
  Ref<Obrenth_Feature> FeatureMgr;
  Ref<Obrenth_FreeGame> FreeGameMgr;

  Obrenth_MainGame();
  void expect(const slot::Face&);  // the reels will stop on it
  void clearShow() override;
  Routine startFreeGames() override;

  FIELDS_ON(UncountedRound, Reels, m_ShowResultMgr, FeatureWildMgr, FeatureMgr, FreeGameMgr)

 protected:
  void connect() override;
  void setUp() override;
  void onBetChanged() override {}
  void onSpin() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const slot::ThemeInfo&, const pX12_GameSetting&, const pX12_RecoverData&,
                              const int32_t& jackpot, const Slot_ReelInfo&);
  void Recv_SpinAck(const pX12_SpinAck&);
  void Recv_FreeGameSpinAck(const pX12_FreeSpinAck&);
  slot::Face faceOf(const std::vector<int32_t>& ofServer) const;
  void onReelRest();
  void onReelLands(int reel);

  std::vector<Slot_ReelData> m_vecMainGameReel;
  bool m_cIsFeature = false;
  int32_t m_iScatterWin = 0;
  int m_iLampsAtOnce = 0;  // that are heard as one, when the reels that bring the last of them are stopped together
};
