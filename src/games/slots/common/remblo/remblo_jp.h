#pragma once

#include <optional>

#include "engine/engine.h"

class PX_UNumberAnimation;

// The board of the Remblo pool. It shows the share that the base level plays for and rolls after the server's news, or
// to the prize while one is being celebrated. At a level without a share it is dark, and asks for a higher one.
class RembloJP : public Component {
 public:
  Ref<PX_UNumberAnimation> m_zoverRembloValue;
  Ref<Object> m_imgRaiseBet, lower68_HitWord;
  std::vector<Ref<Object>> m_imgArrow_Up, m_imgArrow_Down;  // two each, which take turns
  std::vector<Ref<Image>> m_arrBgSwitch;                    // grey while it is dark
  Ref<Image> m_imgBgShine;
  Ref<Object> m_goRubyShine;  // alive while it is lit
  float m_fShineTime = 2, m_fLightTime = 0;
  bool m_bArrowsJoin = false;  // in the second half of the blink both are on

  void SetFirstInit(int32_t boardValue, std::vector<int32_t> ratios, int32_t base);
  void ChangeValue(int32_t base);
  void ReSet(int32_t boardValue);
  void hit(std::optional<int32_t> win) { m_hit = win; }  // none: back to the pool

  FIELDS(m_zoverRembloValue, m_imgRaiseBet, lower68_HitWord, m_imgArrow_Up, m_imgArrow_Down, m_arrBgSwitch,
         m_imgBgShine, m_goRubyShine, m_fShineTime, m_fLightTime, m_bArrowsJoin)

 protected:
  void onLate() override;

 private:
  void SetRaiseBet(int way);  // up 1, down -1
  Routine _ArrowShine(std::vector<Ref<Object>> arrow);
  float share() const;

  std::vector<int32_t> m_ratios;
  std::optional<int32_t> m_hit;
  int32_t m_boardValue = 0;
  int m_level = 0;
  float m_fPool = 0;  // the share at the last news
  double m_dPoolNow = 0;
};
