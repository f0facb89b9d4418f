#pragma once

#include "games/slots/bexalt/bouns_floor.h"

class Bexalt_GameManager;

// The sun temple. On each of its three floors the player opens totems or statues: a star pays, the sun opens the way
// on, and the exit ends it all. Behind the third floor lies the great sun's gold. `play` in the source reads from top
// to bottom.
class Bexalt_BounsManager : public Component {
 public:
  Ref<Bexalt_GameManager> m_GameManager;
  Ref<Object> m_Temple, m_mainGameRoot;  // one or the other is on the screen
  std::vector<Ref<Bexalt_Bouns_GameControl>> m_bounsLvControl;
  Ref<Label> m_WinLabel;   // of one piece; it flies to the total
  Ref<Animator> m_Reward;  // Gold: the great sun, the small ones, and a mountain of gold
  float m_fTotalY = -260;  // where the total stands

  void LoadBounsLevel(int32_t level, const std::vector<int32_t>& pieces);
  void PlayBGM();     // the floor's
  Routine play();     // until it is over; the temple still stands
  void ResetBouns();  // the main game's look
  void OnSymbolClick(int32_t piece);

  FIELDS(m_GameManager, m_Temple, m_mainGameRoot, sized(m_bounsLvControl, Bexalt_Define::kPieces.size()), m_WinLabel,
         m_Reward, m_fTotalY)
  METHODS(OnSymbolClick)

 protected:
  void onStart() override { ResetBouns(); }

 private:
  Routine pick();
  Routine lastReward();
  Routine request(int32_t piece);
  Routine ShowTotalWin(Vec3 from, std::string words, bool flies);
  void sound(const char* name, int32_t index = 0);
  Bexalt_Bouns_GameControl& floor() const;
  bool isPassed() const { return m_level >= int32_t(m_bounsLvControl.size()); }

  int32_t m_level = 0, m_iIndexOfSelect = -1;
};
