#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// A prize beside the table: what it is worth, and the bet from which it is played for.
class JackpotBox : public Component {
 public:
  void show(int64_t value, int64_t minBet, std::string_view title);
  void light(bool be) { m_light->setActive(be); }
  FIELDS(m_value, m_minBet, m_title, m_light)

 private:
  Ref<Label> m_value, m_minBet, m_title;
  Ref<Object> m_light;
};

// The two jackpots and, while the player doubles up, its prizes.
class ScoreBoard : public Component {
 public:
  bool beScoreReadyMode = true;  // no hand is dealt: the local jackpot shows any of its values
  int64_t bonusAAAValue = 0, bonus888Value = 0;
  bool beLockedJP888 = false;  // it shows its value, even when that is 0

  // Of the double-up.
  int64_t doubleWinTakeValue = 0, doublePoolTakeValue = 0;  // what its prizes are worth
  int32_t doubleWinCounts = 0, doubleBetValue = 0, doubleTryWinValue = 0;
  bool beDoubleScoreBoardFlashModeA = true;  // in the other phase, the prizes that the stake plays for are lit

  void lightJackpots(uint8_t winJP);  // of WIN_JP
  Ref<Fading> m_doubleBoard;
  FIELDS(app, m_doubleBoard, m_AAA, m_888, m_doubleWinCounts, m_doubleWinValueToTakeBonus, m_takeBonusValue,
         m_reachValueToTakePool, m_takePoolValue, m_winCountFlashBg, m_poolFlashBg, flashBgA, flashBgB, flashTitleA,
         flashTitleB, bonus888RandomTime)

 protected:
  void onUpdate() override;

 private:
  void showJackpots();
  void showDouble();

  Ref<GameApp> app;
  Ref<JackpotBox> m_AAA, m_888;
  Ref<Label> m_doubleWinCounts, m_doubleWinValueToTakeBonus, m_takeBonusValue, m_reachValueToTakePool, m_takePoolValue;
  Ref<Image> m_winCountFlashBg, m_poolFlashBg;
  Color flashBgA{0.1f, 0.1f, 0.45f, 1}, flashBgB{0.9f, 0.25f, 0.5f, 1}, flashTitleA{1, 1, 1, 1},
      flashTitleB{1, 0.95f, 0.4f, 1};
  float bonus888RandomTime = 0.12f;
  int64_t m_random888BonusValue = 0;
  float m_untilRandom = 0;
};

}  // namespace ludmire
