#pragma once

#include "engine/engine.h"

// The banners of large wins, from the template slots/win_banners: each grows out of the middle of a darkened screen,
// counts its amount up, and stands until Clear. Nobody can skip one; but once play can go on, the reels are bright
// again, and a touch anywhere takes it from them. The game's own figures go into a banner's "Figures" (from the start)
// or "Effects" (once it has grown); their tweens begin anew with each show.
class WinBanners : public Component {
 public:
  Ref<Image> m_imgBk;
  std::vector<Ref<Object>> m_vecFigures;  // who go with the dark: the scene has them, too
  // By banner, from the smallest win up.
  std::vector<float> m_vecFrom;               // times the bet; it says how many banners the game has
  std::vector<Ref<Object>> m_vecGroup;        // each with "Effects", and an "Amount" with a number that rolls
  std::vector<std::string> m_vecSound;        // for whoever shows it
  std::vector<float> m_vecGrow, m_vecSettle;  // seconds to a little more than its size, and back; 0: it animates itself
  std::vector<float> m_vecAmountDelay;        // from then to the amount, if the game names any
  std::vector<float> m_vecEffectsDelay, m_vecHold;  // and then, one after the other
  std::vector<float> m_vecRoll;                     // of the amount, from when it has grown
  bool m_bCountsAtOnce = false;                     // while it grows
  float m_fFirstScale = 0;

  int tierOf(float rate) const;         // -1: too small for a banner
  Routine Show(int tier, int32_t win);  // ends on time even if it is cleared meanwhile
  void rest();                          // play can go on
  bool isOn() const { return bool(m_shown); }
  virtual void Clear();
  Event<> left;  // the player has put it away: what sounds for it ends

  FIELDS(m_imgBk, m_vecFigures, m_vecFrom, m_vecGroup, m_vecSound, m_vecGrow, m_vecSettle, m_vecAmountDelay,
         m_vecEffectsDelay, m_vecHold, m_vecRoll, m_bCountsAtOnce, m_fFirstScale)

 protected:
  void onCreate() override { Clear(); }
  virtual Routine count(Object& amount, size_t tier, int32_t win);  // the banner is held from its end on

 private:
  Routine leaveAtTouch();
  Ref<Object> m_shown;
  Run m_resting;
};
