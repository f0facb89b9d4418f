#pragma once

#include "engine/engine.h"
#include "games/fish/brindor4/rules/jackpot_records.h"

class PX_UNumberAnimation;

namespace Brindor4::JPEvent {

// One jackpot of the board: its value rolls on from the one that it has reached, and burns as it fills up.
class SingleJPCtrl : public Component {
 public:
  void setJPSetting(const MustHitByJPSetting&);
  void SetJPInitValue();  // it stands where it begins
  void UpdateJPValue(int32_t value) { UpdateJPValue(value, m_fJPValueUpdateTime); }
  void UpdateJPValue(int32_t value, float secs);
  void UpdateJPValueToFound(float secs) { UpdateJPValue(m_JPSetting.m_iJPBabyfound, secs); }
  void PreHitJP();  // it is hit

  FIELDS(m_textJPMustValue, m_textJPValue, m_goEffectLv1, m_goEffectLv2, m_goPreHitEffect)

 protected:
  void onStart() override;

 private:
  size_t levelIn(const std::vector<int32_t>& thresholds) const;  // how many of the two it has reached
  void CheckFireLevel();
  void CheckUpdateLevel();

  Ref<Label> m_textJPMustValue;
  Ref<PX_UNumberAnimation> m_textJPValue;
  Ref<Object> m_goEffectLv1, m_goEffectLv2, m_goPreHitEffect;
  MustHitByJPSetting m_JPSetting;
  float m_fJPValueUpdateTime = 1;
};

// All three, and the least bet that takes part.
class JPBoardCtrl : public Component {
 public:
  static constexpr float kAtOnce = 0.5f;

  void OnRecvJPSetting(const std::vector<MustHitByJPSetting>&);
  void CheckMinBet(int32_t bet) { m_goBetLimit->setActive(bet < m_iBetLimit); }
  void UpdateJPValue(const std::vector<MustHitByJPValue>&, std::optional<float> secs = {});  // else at their own speeds
  SingleJPCtrl& Single(EventJPType type) const { return *m_arrSingleJPCtrl.at(size_t(type)); }

  FIELDS(m_arrSingleJPCtrl, m_goBetLimit, m_textBetLimit)

 private:
  std::array<Ref<SingleJPCtrl>, kJackpots> m_arrSingleJPCtrl;
  Ref<Object> m_goBetLimit;
  Ref<Label> m_textBetLimit;
  int32_t m_iBetLimit = 100;
  bool IsInitFinish = false;  // settings have come before
};

}  // namespace Brindor4::JPEvent
