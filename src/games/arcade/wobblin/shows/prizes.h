#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"
#include "games/arcade/wobblin/board/audio.h"
#include "games/arcade/wobblin/board/emblem.h"
#include "games/arcade/wobblin/rules/records.h"

// What stages the special prizes. The scene has their movements, as clips.
namespace wobblin {

Routine playClip(Ref<Clips>, std::string name);  // to its end

// Wukon himself, over the whole screen, until the light may stop. His sky and his name stay behind the ring.
class WukonPrizeCtl : public Component {
 public:
  Routine Play();
  void uncover();  // the ring is to be seen again
  void Fadeout();
  FIELDS(m_front, m_back, m_clips)

 protected:
  void onStart() override { Fadeout(); }

 private:
  Ref<Object> m_front, m_back;
  Ref<Clips> m_clips;
};

// Opens a fight: the enemy and the hero slide together, and apart again once the arena is set up behind them.
class VSCtl : public Component {
 public:
  Routine Close(int playResult);
  Routine Open();
  void hide() { m_stage->setActive(false); }
  FIELDS(audio, m_stage, m_enemy, m_clips)

 protected:
  void onStart() override { hide(); }

 private:
  Ref<Wobblin_Audio> audio;
  Ref<Object> m_stage;
  Ref<Emblem> m_enemy;
  Ref<Clips> m_clips;
};

// What a fight has brought: the lucky seat and its multiplier, the cannon's odds, the lamp of the jackpot.
class PreSettleCtl : public Component {
 public:
  void ShowLuckyTitle();
  Routine PlayLuckyMetal(int lamp, int rate);
  Routine PlayCanon(int odds);
  Routine PlayBonus(int lamp);
  void hide();

  void setLuckySeatPos(int value);  // any number; it goes round
  int luckySeatPos() const { return m_luckySeatPos; }
  FIELDS(audio, m_luckyTitle, m_luckyMetal, m_canon, m_bonus, m_luckyNum, m_luckyOdds, m_canonOddsValue)

 protected:
  void onStart() override { hide(); }

 private:
  Routine comeIn(Ref<Object> panel);

  Ref<Wobblin_Audio> audio;
  Ref<Object> m_luckyTitle, m_luckyMetal, m_canon, m_bonus;
  Ref<Label> m_luckyNum, m_luckyOdds, m_canonOddsValue;
  int m_luckySeatPos = kEverySeat;
};

// The prize's name in large letters, which closes a fight that was won.
class AwardAnimCtl : public Component {
 public:
  struct Award {
    std::string title, sound, voice;
    Ref<Object> back;
    FIELDS(title, sound, voice, back)
  };

  Routine Play(int playResult, int firstLamp);
  void hide() { m_stage->setActive(false); }
  bool isShown() const { return m_stage->activeSelf(); }
  FIELDS(audio, m_stage, m_title, m_clips, m_vecAward, awardAnimFinDelayTime)

 protected:
  void onStart() override { hide(); }

 private:
  Ref<Wobblin_Audio> audio;
  Ref<Object> m_stage;
  Ref<Label> m_title;
  Ref<Clips> m_clips;
  std::vector<Award> m_vecAward;  // type, red, green, yellow, sting, cannon, jackpot
  float awardAnimFinDelayTime = 1.2f;
};

}  // namespace wobblin
