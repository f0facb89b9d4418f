#pragma once

#include "games/slots/common/round/slot_free_game.h"

class FreeCounter;
class FreeLook;
class HDR_FeatureWild;
class Slot_GameData;

// Haldrune's free games: night falls on the pond behind a bank of clouds, and in every spin the toad turns a reel wild.
class HDR_FreeGame : public SlotFreeGame {
 public:
  static constexpr int32_t kAutoStopChannel = 6;

  Ref<Slot_GameData> SlotGameData;
  Ref<HDR_FeatureWild> FeatureWild;
  Ref<FreeLook> Look;
  Ref<FreeCounter> Counter;
  Ref<Object> m_goCloudAnim;
  Ref<Panel> m_cnvsgrpEnterFreeGameUI;
  Ref<Object> m_goRecoverGroup;
  Ref<Label> m_txtCurTimes_EnterFree, m_txtCurTimes_Recover;

  std::vector<int32_t> m_vec_iFreeGameTimes;  // for three, four and five scatters
  std::vector<uint8_t> m_vecHitWild;          // of the last spin

  void reset() override;

  FIELDS_ON(SlotFreeGame, SlotGameData, FeatureWild, Look, Counter, m_goCloudAnim, m_cnvsgrpEnterFreeGameUI,
            m_goRecoverGroup, m_txtCurTimes_EnterFree, m_txtCurTimes_Recover)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { co_await seconds(1); }
  void showCount() override;
  void onSpin() override;
  Routine stopReels() override;
  void onStopped() override;
  Routine showWin() override;
  Routine turnOut() override;

 private:
  void SetFreeUI(bool bisFree);
  void hideClouds() { m_goCloudAnim->setActive(false); }
};
