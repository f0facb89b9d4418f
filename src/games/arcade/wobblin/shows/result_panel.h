#pragma once

#include "games/arcade/wobblin/board/audio.h"
#include "games/arcade/wobblin/board/emblem.h"
#include "games/arcade/wobblin/rules/records.h"

namespace wobblin {

// A lamp that has won, with its odds; they climb when the prize multiplies them.
class Wobblin_ViewItemMatel : public Component {
 public:
  Routine Play(int runPos, int odds, int oddsRate);
  FIELDS(audio, m_symbol, m_odds)

 private:
  void showOdds(int odds, int target);

  Ref<Wobblin_Audio> audio;
  Ref<Emblem> m_symbol;
  Ref<Label> m_odds;
  int m_oddsNum = 0;
};

// The round's result: a medal for each lamp that has won, and what else the prize brings.
class ResultPanel : public Component {
 public:
  Routine Play(Wobblin_CmdRoomStatePlay, Numbers odds, int32_t moneyRatio);
  Routine End();
  FIELDS(audio, m_panel, m_medals, m_metals, m_apart, m_notes, m_noteName, m_noteValue)

 protected:
  void onStart() override { m_panel->object().setActive(false); }

 private:
  void arrange(size_t count);
  void note(std::string_view name, const std::string& value);

  Ref<Wobblin_Audio> audio;
  Ref<Panel> m_panel;
  std::vector<Ref<Wobblin_ViewItemMatel>> m_metals;
  Ref<Object> m_medals;  // holds them
  Vec2 m_apart{118, 122};
  Ref<Object> m_notes;  // beside the medals: the jackpot, or the lucky seat
  Ref<Label> m_noteName, m_noteValue;
};

// The player's win, which runs into the credit.
class YouWinCtl : public Component {
 public:
  Event<int32_t> changed;

  void Play(int32_t win);
  Routine ScrollDown();
  void End() { m_panel->setActive(false); }
  FIELDS(audio, m_panel, m_coins, m_num, countDownDelayTime)

 protected:
  void onStart() override { End(); }

 private:
  void twScrollWinValue(int32_t value);

  Ref<Wobblin_Audio> audio;
  Ref<Object> m_panel, m_coins;
  Ref<Label> m_num;
  float countDownDelayTime = 0.08f;
  double m_nextTick = 0;
  int32_t m_winValue = 0;
};

}  // namespace wobblin
