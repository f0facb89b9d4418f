#include "games/arcade/common/caldrith_machine/seats/shoot_chip_ctl.h"

#include <cmath>

#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::ShootChipCtl)

namespace caldrith_machine {
namespace {

struct ChipValue {
  int64_t value;
  std::string_view faceSpriteId;
};
constexpr std::array<ChipValue, 5> kFlyingChips{
    {{10000, "紅籌碼_一般"}, {1000, "紅籌碼_一般"}, {100, "紫籌碼_一般"}, {50, "綠籌碼_一般"}, {10, "藍籌碼_一般"}}};
constexpr int64_t kMostOfAKind = 9;
constexpr size_t kMostFlights = 6;

bool hasLanded(Vec3 pos, Vec3 dest) { return std::abs(pos.x - dest.x) <= 0.05f && std::abs(pos.y - dest.y) <= 0.05f; }

}  // namespace

PlayScript TransValueToChips(const Bets& values) {
  PlayScript script;
  for (int slot = 0; slot < BET_MAX_LEN; ++slot) {
    int64_t rest = values[slot];
    if (rest < 0) script[slot] = {std::exchange(rest, 0)};
    for (const ChipValue& chip : kFlyingChips) {
      script[slot].insert(script[slot].end(), std::min(rest / chip.value, kMostOfAKind), chip.value);
      rest %= chip.value;
    }
  }
  return script;
}

void ShootChipCtl::Init(std::shared_ptr<Table> table) {
  m_table = std::move(table);
  m_bufChips.assign(m_chips.begin(), m_chips.end());
}

Routine ShootChipCtl::Shoot(const PlayScript& script) {
  std::vector<kit::PSJob> jobs;
  for (int slot = 0; slot < BET_MAX_LEN; ++slot)
    if (!script[slot].empty()) jobs.push_back(beside(this, shootAt(slot, script[slot])));
  return ended(std::move(jobs));
}

Routine ShootChipCtl::shootAt(int slot, std::vector<int64_t> values) {
  std::vector<kit::PSJob> flights;
  for (size_t i = 0; i < values.size(); ++i) {
    if (values[i] < 0 || i >= kMostFlights || m_bufChips.empty()) {
      m_data->otherViewBet[slot] += values[i];
      continue;
    }
    const Ref<Image> chip = m_bufChips.front();
    m_bufChips.pop_front();
    flights.push_back(beside(this, fly(chip, slot, values[i])));
    co_await kit::waitTime(config().shootChipDelayTime);
  }
  co_await ended(std::move(flights));
}

Routine ShootChipCtl::fly(Ref<Image> chip, int slot, int64_t value) {
  const Ref<Label> label = chip->object().first<Label>();
  chip->show(std::ranges::find(kFlyingChips, value, &ChipValue::value)->faceSpriteId);
  label->text = m_data->moneyText(value);
  chip->depth = m_table->globalDepth++;
  label->depth = m_table->globalDepth++;
  chip->object().setActive(true);

  // In the chips' own space, since the panel may slide meanwhile.
  const Object& space = *chip->object().parent();
  const Vec3 dest = space.toLocal(m_table->destOf(slot));
  for (Vec3 pos = space.toLocal(m_shootPoint->worldPos()); !hasLanded(pos, dest); co_await frame())
    chip->object().setPos(pos = lerp(pos, dest, config().shootChipSpeed * Clock::dt()));

  chip->object().setActive(false);
  m_bufChips.push_back(chip);
  m_data->otherViewBet[slot] += value;
}

}  // namespace caldrith_machine
