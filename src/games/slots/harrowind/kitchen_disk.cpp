#include "games/slots/harrowind/kitchen_disk.h"

REGISTER_COMPONENT(Harrowind::KitchenDisk)

namespace Harrowind {

void KitchenDisk::onCreate() {
  m_button->click.add({this, [this] { clicked(); }});
}

void KitchenDisk::SetFood(int32_t food) {
  m_image->picture = m_foods.at(size_t(food));
  m_image->setEnabled(true);
}

void KitchenDisk::offer(bool is) {
  m_button->touchable = is;
  m_arrow->setActive(is);
}

Routine KitchenDisk::LidSelectedFlash() {
  constexpr int kBlinks = 8;
  SndMgr->Play("SD_31Select");
  for (int blink = 0; blink < kBlinks; ++blink) {
    m_image->picture = m_potFocus;
    co_await seconds(0.05);
    m_image->picture = m_foods.front();
    co_await seconds(0.05);
  }
}

}  // namespace Harrowind
