#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/ombrisk/rules/pandas.h"

class Ombrisk_CanMessageView;
class Ombrisk_DeliverWild;
class Ombrisk_FreeGame;
class Ombrisk_ShowResultMgr;
class Ombrisk_SpecialAniMgr;
class Ombrisk_WheelMgr;

// Ombrisk's round and its commands. While the reels turn, pandas may cross the screen for a good win and bring the
// wilds that win; then come the lines and the reward, and perhaps the free games.
class Ombrisk_MainGame : public SlotRound {
 public:
  Ref<Ombrisk_WheelMgr> Reels;
  Ref<Ombrisk_ShowResultMgr> m_ShowResultMgr;
  Ref<Ombrisk_SpecialAniMgr> m_SpecialAniMgr;
  Ref<Ombrisk_DeliverWild> m_MainGameDeliverWild;
  Ref<Ombrisk_CanMessageView> m_CanMessageHnd;
  Ref<Ombrisk_FreeGame> OwnFreeGame;

  Ombrisk_MainGame();
  void request(CommandType type) { ask(type, type); }  // an empty one; then answer()
  void requestFreeSpin() override { request(Ombrisk_Protocol::FREE_SPIN); }
  void requestFreeSettle() override { request(Ombrisk_Protocol::FREE_SETTLE); }
  void clearShow() override;
  Routine showLines(bool isFree);                // of the last answer; its times count the whole free game
  Routine ShowWinReward(int32_t win, int tier);  // below 0: it is too small for a banner
  Routine showBanner(int tier, int32_t win, bool stopsMusic) override;
  Routine jackpotGame() override;
  int32_t times() const { return int32_t(rate()); }

  FIELDS_ON(SlotRound, Reels, m_ShowResultMgr, m_SpecialAniMgr, m_MainGameDeliverWild, m_CanMessageHnd, OwnFreeGame)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override { request(Ombrisk_Protocol::MAIN_SETTLE); }
  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onSpin() override;
  Routine beforeStop() override;
  bool mayHurry() const override { return m_scene == ombrisk::Scene::None; }
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const PX31_JoinLobbyComplete&, const int32_t& jackpotMode);
  void Recv_SpinAck(const PX31_MainSpinAck&);
  void Recv_FreeGameSpinAck(const PX31_FreeSpinAck&);
  void onCheatBtn(int32_t key);
  void onReelWaits();
  void stopAllNow();
  Routine showReward();

  std::vector<Slot_ReelData> m_totalReelBet;
  ombrisk::Scene m_scene = ombrisk::Scene::None, m_forced = ombrisk::Scene::None;
  slot::Face m_vecStopFace;  // without the wilds that pandas bring
};
