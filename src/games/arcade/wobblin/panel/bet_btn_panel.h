#pragma once

#include <set>

#include "games/arcade/wobblin/panel/bet_btn.h"
#include "games/arcade/wobblin/rules/records.h"

namespace wobblin {

// The fifteen fields. They take bets in their own phase. While the light runs the player can pull them up, half
// transparent, and in the settlement those that have won flash.
class BetBtnPanel : public Component {
 public:
  Event<int /*bet*/> pressed;

  void Reset();
  void setEnable(bool be);
  void showOdds(const Numbers& odds);
  void showBet(int bet, int64_t money);
  void lightUp(int bet) { m_btns.at(size_t(bet))->lightUp(); }
  void flash(const std::set<int>& bets);

  Routine FadeIn();
  Routine FadeOut();
  void Confirm();  // the bets are final
  void hide();

  void TrigerShow();  // the player may look at them
  void TrigerEnd();
  void Up() { pull(true); }
  void Down() { pull(false); }
  Event<bool /*isUp*/> pulled;
  FIELDS(m_btns, m_panel, m_upBtn, m_downBtn, m_panelDownPos)
  METHODS(Up, Down)

 protected:
  void onStart() override;

 private:
  void pull(bool beUp);
  void place(Vec3 pos, float alpha, float scale);

  std::vector<Ref<Wobblin_ViewItemBetBtn>> m_btns;  // by bet
  Ref<Panel> m_panel;
  Ref<Object> m_upBtn, m_downBtn;
  Vec3 m_panelUpPos, m_panelDownPos{0, -500, 0};
};

}  // namespace wobblin
