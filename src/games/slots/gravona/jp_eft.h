#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

class GV_JpEgg;

// The board of eggs: the choice, the counts of what came out, and the marks of near wins and wins. Three eggs of one
// jackpot level win it, three ingots bring a bonus on top.
class GV_JpEft : public Component {
 public:
  Ref<Object> m_goMainBG, m_goBG, m_goJpBG, m_goJpRoot, m_goEggGroupRoot, m_goCoinParticle;
  std::vector<Ref<Image>> m_vecJpChange;  // become white with the game, and clear after it
  Ref<Animator> m_animJpMask;             // opens the board behind the coins
  std::vector<Ref<GV_JpEgg>> m_vecJpEgg;
  std::vector<Ref<pX_UImageAnimation>> m_vecCoinFall;

  bool m_bisSpecial = false;  // the ingots have won; cleared with the win panel

  void InitEgg();  // all closed: a new game
  Routine CoinFall();

  void BeginChoice();
  void ChooseAny();
  bool IsChosen() const { return m_bEggClick; }
  bool GetEggOpenOk() const;      // the chosen one
  void OpenEgg(int32_t content);  // the chosen one
  void OpenRemainEgg();           // with what the server says was left
  void ShowHits();

  FIELDS(m_goMainBG, m_goBG, m_goJpBG, m_goJpRoot, m_goEggGroupRoot, m_vecJpChange, m_animJpMask, m_vecJpEgg,
         sized(m_vecCoinFall, 5), m_goCoinParticle)

 protected:
  void onStart() override;

 private:
  void EggClickMethod(int32_t egg);
  void SetEggBtnCanUse(bool bUse);
  void CheckBackLightParticleAndListen();
  void rain(size_t column);
  std::array<int32_t, 5> m_vecCount{};  // revealed: Grand, Major, Minor, Mini, ingots
  GV_JpEgg& nowEgg() const;
  int32_t m_iNowEgg = 0;
  bool m_bEggClick = false;  // in this pick
};
