#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/rules/error_codes.h"
#include "games/slots/dunmoss/rules/records.h"

namespace Dunmoss {

class JQ_DoubleView;
class JQ_FeatureView;
class JQ_FreeGameView;
class JQ_OddsTableView;
class JQ_ShowMgr;
class JQ_SoundMgr;
class JQ_WheelMgr;

// Dunmoss's main game, its side of the protocol, and the way into the free games and the double game.
class JQ_GameFlowStateMachine : public SlotRound {
 public:
  Ref<JQ_WheelMgr> Reels;
  Ref<JQ_ShowMgr> Shows;
  Ref<JQ_FeatureView> FeatureView;
  Ref<JQ_OddsTableView> OddsTable;
  Ref<JQ_FreeGameView> FreeGame;
  Ref<JQ_DoubleView> DoubleGame;
  Ref<JQ_SoundMgr> Sounds;
  Ref<Button> m_DoubleBtn;
  float m_DelayToResultTime = 0.2f;
  bool m_isHintFree = false;  // for testers: every centre is awaited as if it could bring the wheel
  bool m_isFastSpin = false;  // the same: spins without a touch, and stops at once

  JoinLobbyAck m_joinLobbyAck;
  MainSpinAck m_mainSpinAck;
  const pX47_GameResult& checked(const pX47_GameResult&) const;  // throws unless all of it can be shown

  JQ_GameFlowStateMachine();
  Routine startFreeGames() override;
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  void clearShow() override;
  void PlaySound(int32_t win);
  Routine creditWin(int32_t win);  // rolls it into the bar, and then to the credit

  // What can be doubled now. The player takes it, or plays for it once more: then isDoubled().
  int32_t m_stake = 0;
  Routine takeOrDouble();
  bool isDoubled() const { return m_choice == Doubled; }
  void OnDoubleBtnClick();

  FIELDS_ON(SlotRound, Reels, Shows, FeatureView, OddsTable, FreeGame, DoubleGame, Sounds, m_DoubleBtn,
            m_DelayToResultTime, m_isHintFree, m_isFastSpin)
  METHODS(OnDoubleBtnClick)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override { return slot::errorText(code); }
  void requestSpin() override;
  void requestSettle() override;
  void onUpdate() override;
  void setUp() override;
  void onRest() override;
  void followBet() override;
  void onBetChanged() override;
  void onSpin() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  enum Choice : uint8_t { Open, Taken, Doubled };
  enum Banner : uint8_t { YouWin, BigWin, MegaWin, AllDifference, AllSame };

  void Recv_JoinLobbyComplete(const JoinLobbyAck&);
  void Recv_MainSpinAck(const MainSpinAck&);
  bool hintsFree() const { return m_mainSpinAck.m_cHintFree || m_isHintFree; }
  int32_t oddsOf(int32_t win) const;  // whole ones
  float timeToShow(const pX47_GameResult&, bool isFirstOfFire) const;
  Routine showResult();
  Routine showLines(const pX47_GameResult&, bool isFirstOfFire);
  Routine ShowWin(int32_t odds, int32_t win, const pX47_GameResult*);
  void closeBanner();
  void comeNearer();
  Routine doubleAtRest();
  void offerDouble(bool);

  Choice m_choice = Open;
  int m_iSpinSoundIndex = 0;
};

}  // namespace Dunmoss
