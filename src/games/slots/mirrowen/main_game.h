#pragma once

#include "framework/game/show/slot_reward_manager.h"
#include "games/slots/common/bowl/fireworks.h"
#include "games/slots/common/egg_bowl/round.h"
#include "games/slots/mirrowen/free_final_win_panner.h"
#include "games/slots/mirrowen/jp_bowl_ctrl.h"

// Mirrowen's round: the line bet gilds the symbols, every win has its voice, and the high ones, free or paid, get the
// shared show that climbs. The free game's part is in free_game.cpp.
class Mrwn_MainGame : public EggBowlRound {
 public:
  Ref<Mrwn_JpBowlCtrl> m_Pot;
  Ref<Common_SlotRewardManager> m_ShowWin;
  Ref<BowlFireWorkMgr> m_FireWorkMgr;
  std::vector<Ref<BowlFireCracker>> m_vecFireCracker;
  Ref<Mrwn_FreeFinalWinPanner> m_FreeFinalPannel;
  Ref<Object> glod_x8;  // the shower of coins
  Ref<Image> ReelBackground;
  std::vector<Ref<Picture>> m_arryReelBck;   // main game, free game
  std::vector<Ref<Label>> m_vecBaseText_Jp;  // on the information page: the room's base bets

  Mrwn_MainGame();
  FIELDS_ON(EggBowlRound, m_Pot, m_ShowWin, m_FireWorkMgr, m_vecFireCracker, m_FreeFinalPannel, glod_x8, ReelBackground,
            sized(m_arryReelBck, 2), m_vecBaseText_Jp)

 protected:
  void onStart() override;
  void setUpBets() override;
  void setUp() override;
  void onRest() override;
  void onLevelChanged() override;
  void playInfoSound() override;
  void ShowWinInit() override { m_ActiveMgr->clearBlackBG(); }
  void onSpin() override;
  void onHurry() override;
  Routine showSpinResult() override;
  Routine showYouWin() override;

  Routine announceFree() override;
  void playFreeTitle() override;
  Routine startFree() override;
  void onFreeRest() override { endVoice(); }
  Routine showFreeResult() override;
  Routine announceMoreSpins() override;
  Routine showFreeWin() override;
  Routine leaveFree(bool wasResumed) override;

  Routine beforeBowl() override;
  Routine beforeRemainingEggs() override;
  Routine openBowl() override;

 private:
  static constexpr int32_t FiveWin = 5, YouWin = 10, BigWin = 25, MegaWin = 50;  // times the bet
  static constexpr int32_t kVoiceChannel = 1, kCoinChannel = 3;

  void restoreLineBet();
  const char* GetGoldenSymbolSound() const;
  void onChain(size_t cell, BowlShowResult::Mark);
  Routine QuickReelKingHowWin();
  Ref<Sound> playVoice();
  void endVoice();
  Routine restoreMusicIn(float secs);
  Routine announceChainIn(float secs);
  Routine coinShower();
  Routine ShowWin();
  Routine ShowFreeKingHowWIn();
  void ChangeReelBackround(bool inFree);

  Run m_soundRestoreCall;
  bool m_bBaseRose = false;  // at the join
};
