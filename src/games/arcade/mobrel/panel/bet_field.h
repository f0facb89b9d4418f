#pragma once

#include "engine/engine.h"

namespace mobrel {

// One of the five fields: the bet on it, and after a roll the odds that it has won.
class BetField : public Component {
 public:
  void setBet(int32_t money) { m_betNum->text = text::number(money); }
  void showOdds(int odds, int hits);  // without hits there are none
  void light(bool be);
  FIELDS(m_bg, m_lit, m_betNum, m_odds, m_oddsNum, m_hitsNum, litColor)

 protected:
  void onCreate() override;

 private:
  Ref<Image> m_bg;
  Ref<Picture> m_plain, m_lit;
  Ref<Label> m_betNum, m_oddsNum, m_hitsNum;
  Ref<Object> m_odds;  // holds both numbers
  Color litColor{1, 0.9f, 0.4f, 1};
};

}  // namespace mobrel
