#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/zindle2/rules/records.h"

class FaGoldFall;
class FaResultShowMgr;
class FaWinMgr;
class ZDL2_FaPurpleEfftMgr;
class ZDL2_FreeGame;
class ZDL2_MysteryMgr;
class ZDL2_WheellMgr;

// Zindle 2's main game, and its side of the protocol. The fa symbols change the face before a spin is settled; nine
// lines then pay from both sides. The free games use the same steps.
class ZDL2_MainGame : public SlotRound {
 public:
  Ref<ZDL2_WheellMgr> Reels;
  Ref<ZDL2_MysteryMgr> MysteryMgr;
  Ref<ZDL2_FaPurpleEfftMgr> FaPurpleEfftMgr;
  Ref<FaGoldFall> FaFallMgr;
  Ref<FaResultShowMgr> Results;
  Ref<FaWinMgr> Panels;
  Ref<ZDL2_FreeGame> FreeGame;
  Ref<Object> m_imgFortune, m_imgMega;  // on the information page: the badges of the two jackpot wheels

  ZDL2_MainGame();
  const ZDL2_Spin& spin() const { return m_spin; }  // the last one, main or free
  Routine showFeatures(bool isFreeGame);
  Routine showLines();  // on the face that is paid; what they win goes onto the bars
  void showJackpotBoard(bool isShown);
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  void clearShow() override;

  FIELDS_ON(SlotRound, Reels, MysteryMgr, FaPurpleEfftMgr, FaFallMgr, Results, Panels, FreeGame, m_imgFortune,
            m_imgMega)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  void onBetChanged() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  bool mayHurry() const override { return !mHitMystery; }
  Routine conclude() override;
  Routine showYouWin() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const ZDL2_JoinData&);
  void takeSpin(const ZDL2_Spin&, bool isFree);
  void pay(int32_t win);

  ZDL2_Spin m_spin;
  bool mHitMystery = false;
  int32_t m_iMaxOdds = -1;
};
