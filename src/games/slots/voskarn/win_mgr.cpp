/*
 * Builds a win from digit objects, cloning more when the number needs them, and lights them one by
 * one. The fireworks of the lowest tier run as a routine of their own that never returns, so Clear
 * has to stop it.
 */
#include "games/slots/voskarn/win_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(Vkrn_WinMgr)

Routine Vkrn_WinMgr::count(Object& amount, size_t tier, int32_t win) {
  const std::string number = std::to_string(inCents(win));
  while (amount.children().size() < number.size()) amount.children().at(0)->clone(amount);
  const std::vector<Ref<Object>> digits = amount.children();
  for (const Ref<Object>& digit : digits) digit->setActive(false);
  if (tier == 0) start(_ShowFireFlower());

  for (size_t i = 0; i < digits.size(); ++i) {
    if (i < number.size()) {
      const size_t rest = number.size() - i - 1;
      // In 1234567 the rest is 6 and 3 at indexes 0 and 3, which gives 1,234,567.
      digits[i]->first<Label>()->text = number.substr(i, 1) + (rest > 0 && rest % 3 == 0 ? "," : "");
      // Centres the row on 0: three digits stand at -57, 0 and 57.
      digits[i]->setPos({(float(i) + (1 - float(number.size())) / 2) * DEF_CELL_WIDTH, 0});
      digits[i]->setActive(true);
    }
    co_await seconds(0.1);
  }
}

Routine Vkrn_WinMgr::_ShowFireFlower() {
  Random& chance = Random::global();
  const int32_t all = int32_t(m_aniFire.size());
  co_await frame();  // they are among the banner's effects, which come with the amount
  for (;;) {
    // Looks for one at rest, in as many draws as there are; failing that, the last drawn starts
    // again.
    Ref<Particles> fire;
    for (int draws = 0; draws < all && (!fire || fire->playing()); ++draws)
      fire = m_aniFire[size_t(chance.range(0, all))];
    fire->play();
    SndMgr->Play("SE_FIREWORK");
    co_await seconds(chance.range(0.2f, 0.5f));
  }
}

void Vkrn_WinMgr::Clear() {
  stopAll();
  WinBanners::Clear();
}
