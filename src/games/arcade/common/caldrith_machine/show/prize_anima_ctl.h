#pragma once

#include "framework/kit/runtime/job.h"

namespace caldrith_machine {

class GameData;

// The prize that the light has stopped on, large and cheering, with its odds.
class PrizeAnimaCtl : public Component {
 public:
  // Below 1 it cheers until it is faded out. The colour -1 has no glow.
  void Play(int animalIndex, int64_t odds, int playCounts, int colorIndex);
  Routine passes(int count);  // until so many are over
  Routine Fadeout();
  void Reset();
  FIELDS(m_data, m_container, m_animal, m_odds, sized(m_winBgAnim, 2))

 protected:
  void onUpdate() override { m_playJob.MoveNext(); }

 private:
  Routine _Play(int playCounts);
  Ref<GameData> m_data;
  Ref<Object> m_container;
  Ref<Image> m_animal;
  Ref<Label> m_odds;
  std::vector<Ref<Object>> m_winBgAnim;  // red, blue
  kit::PSJob m_playJob;
  int m_passes = 0;
};

// The game's name, flashing, between two rounds.
class LogoCtl : public Component {
 public:
  bool beShowed() const { return m_logoContainer->activeSelf(); }
  Routine Fadein();
  Routine Fadeout();
  FIELDS(m_logoContainer, m_logoAnim)

 protected:
  void onUpdate() override { m_flashJob.MoveNext(); }

 private:
  Routine _flashLogo();
  Ref<Object> m_logoContainer, m_logoAnim;
  kit::PSJob m_flashJob;
};

class WaitForNextRoundCtl : public Component {
 public:
  Routine Fadein();
  Routine Fadeout();
  FIELDS(m_container)

 private:
  Ref<Object> m_container;
};

}  // namespace caldrith_machine
