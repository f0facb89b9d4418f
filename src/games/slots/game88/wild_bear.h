#pragma once

#include "platform_slots/award/symbol_show_controller.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/reels/feature_controller.h"
#include "platform_slots/tools/skanim_controls.h"

namespace QEB_GAME_EX {

struct WildReels {                        // neighbours
  static WildReels of(const Json& list);  // an entry for each reel; 1, as a number or a text, covers it
  bool covers(int reel) const { return reel >= first && reel < first + count; }
  int first = 0, count = 0;
};

// The bear: snow whirls over its reels, then it stands there and walks on the spot.
class G88_WildBearAniamCtrl : public Component {
 public:
  void PlayStart(WildReels);
  void WildFeatureEnd();

  Ref<Skeleton> m_spWhiteBear;                    // with the animations "3x1", "3x2" and "3x3"
  std::vector<Ref<Object>> m_transWildLocatePos;  // by its first reel
  std::vector<float> m_iNeededMovePosValue;       // from there, by its width
  std::vector<Ref<Object>> m_lsTransitionsWildEffect;
  FIELDS(m_spWhiteBear, m_transWildLocatePos, m_iNeededMovePosValue, m_lsTransitionsWildEffect)

 protected:
  void onCreate() override { WildFeatureEnd(); }

 private:
  Routine enter(WildReels);

  audio::Source m_wildBear_appear;
};

// No win animation plays under the bear.
class G88_SymbolShowCtrl : public CVUI_SymbolShowPrefabCtrl {
 public:
  WildReels wildReels;

 protected:
  const SymbolShowSetting* winSettingOf(int reel, int cell, bool isSpecial) override;
};

// Brings the bear when a spin orders it, or when the game is entered while it stands there. It goes at the next spin.
class G88_WildBearFeature : public FeatureRemoteEx {
 public:
  void StartFeature() override {}
  bool PlayFeature(const FeatureData&, const ReelGrid&) override;
  void PlayEnding() override {}
  void FeatureEnd();

  Ref<G88_WildBearAniamCtrl> m_WildBearAnimCtrl;
  Ref<G88_SymbolShowCtrl> m_SymbolShowCtrl;
  float m_DelayWildChangeTime = 1;
  FIELDS(m_WildBearAnimCtrl, m_SymbolShowCtrl, m_DelayWildChangeTime)

 protected:
  void onCreate() override;

 private:
  void show(WildReels);
  void OnRecoverSetWildData();

  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
