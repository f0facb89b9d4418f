#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "framework/game/jackpot/jp_rolling_mgr.h"
#include "framework/game/jackpot/pjp_level.h"

namespace eng {
struct Sound;
}

// The shared jackpot's board: four pools that roll towards the server's values. It shows the share of them that the
// player's total bet could win, and marks the moment when that rises.
class pX_JpBoardMgr : public Component {
 public:
  struct JpUpEffectUI {  // one pool's title, which pulses three times, and its sparks
    Ref<ScaleTween> m_twScaleTitle;
    Ref<Particles> m_psEfft;
    int32_t m_iScaleCount = 0;
    FIELDS(m_twScaleTitle, m_psEfft)
  };
  Ref<Panel> m_tfCntr;
  Ref<Label> m_labGrand, m_labMajor, m_labMinor, m_labMini;
  std::vector<JpUpEffectUI> m_vecJpUpEfft;
  std::vector<Ref<Object>> m_vecEventLights;  // lights and title shines
  Ref<Sound> JP_PERCENT_TO_HIGH;

  Event<int32_t, int32_t, int32_t, int32_t> m_vecCB;  // each frame: Grand, Major, Minor, Mini as shown, in cents

  int32_t Grand() const { return m_shown[0]; }
  int32_t Major() const { return m_shown[1]; }
  int32_t Minor() const { return m_shown[2]; }
  int32_t Mini() const { return m_shown[3]; }

  void clear();
  void SetJpLevel(const std::vector<pX_PJPLevel>& pjpLevel);  // from the highest bet down
  void UpdateJpMode(int32_t betVal, int32_t userMoney);
  void SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate);  // Mini, Minor, Major, Grand
  void SetJpValues(int32_t grand, int32_t major, int32_t minor, int32_t mini, bool bForceUpdate);
  void SetJpWinValue(int32_t WinType, int32_t win);  // 0 Mini to 3 Grand: the board then shows the win itself
  void ShowTopBarBoard();
  void HideTopBarBoard();
  void FadeInBarBoard(float fadeTime);
  void FadeOutBarBoard(float fadeTime);
  void setJpBoardPos(Vec3 pos);
  void showEventShine();

  FIELDS(m_tfCntr, m_labGrand, m_labMajor, m_labMinor, m_labMini, m_vecJpUpEfft, m_vecEventLights, JP_PERCENT_TO_HIGH)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void show(size_t pool, int32_t value);
  void _showJpUpEffect(bool rises);
  void pulse(size_t effect);

  std::vector<pX_PJPLevel> m_vecPjpLevel{{100, 100}, {50, 50}};
  int32_t m_iTotalBetValue = 0, m_iPercent = 0, m_iBefPercent = 0;  // bet 0: none yet; -1: the money is short
  std::array<int32_t, 4> m_shown{}, m_target{};                     // Grand, Major, Minor, Mini
  std::array<Decimal, 4> m_rolling{};
};
