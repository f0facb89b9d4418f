#pragma once

#include "engine/engine.h"

class GameSoundMgr;
class WL_ShowResultCtrl;
class WL_WheelMgr;

// The water of Wellibar's feature: a gun or a truck on the last reel sprays other cells. Guests get wet, and what each
// cell has won flies to the bar.
class WL_Feature : public Component {
 public:
  Ref<WL_WheelMgr> Reels;
  Ref<WL_ShowResultCtrl> m_ShowResult;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_SprayWaterAnim;  // by cell
  std::vector<Ref<Label>> m_FeatureWinTxt;    // by cell
  std::vector<Ref<Object>> m_Jet;             // the water on its way, by cell
  Ref<Object> m_goMeans;                      // says what the water is for
  Ref<Object> m_WinEndPos, m_CollectParticle;

  // Wins by cell: `sprayed` by this symbol, and `others` that are only shown.
  Routine spray(uint8_t source, std::vector<int32_t> sprayed, std::vector<int32_t> others = {});
  void clear();

  FIELDS(Reels, m_ShowResult, SndMgr, m_SprayWaterAnim, m_FeatureWinTxt, m_Jet, m_goMeans, m_WinEndPos,
         m_CollectParticle)

 protected:
  void onStart() override;

 private:
  void HideFeature();
  Routine ShowSprayWater(Vec3 from, int entry);
  Routine showWins(std::vector<int32_t> wins);
  std::vector<Vec3> m_OriFeatureWinTxtPos;  // by cell
};
