#include "engine/engine.h"

// One ray of light: as long as it shows it changes its size at random.
class LongLight : public Component {
 public:
  int32_t m_win = 0;  // 0 you win, 1 big win, 2 mega win
  FIELDS(m_win)

 protected:
  void onEnable() override { start(RandomLight()); }
  void onDisable() override { stopAll(); }

 private:
  Routine RandomLight();
};

REGISTER_COMPONENT(LongLight)

Routine LongLight::RandomLight() {
  static const std::vector<float> widths[] = {
      {2, 1.8f, 1.6f, 1.4f, 1.2f, 1}, {2.5f, 2.2f, 1.9f, 1.6f, 1.3f, 1, 0.7f, 0.4f}, {2, 1.7f, 1.4f, 1, 0.6f, 0.3f}};
  static const std::vector<float> lengths[] = {{1.5f, 1.3f, 1}, {1.5f, 1.1f, 0.8f}, {1.7f, 1.4f, 1}};
  if (m_win < 0 || m_win > 2) co_return;
  const auto one = [](const std::vector<float>& table) {
    return table[size_t(Random::global().range(0, int32_t(table.size())))];
  };
  while (true) {
    tween::scale(object(), {one(widths[m_win]), 1, 1}, 1).only('x');
    tween::scale(object(), {1, one(lengths[m_win]), 1}, 2).only('y');
    co_await seconds(1.5);
  }
}
