#include "games/table/common/roulette_table/chip_pool.h"

#include "games/table/common/roulette_table/table_assets.h"

REGISTER_COMPONENT(RL_ChipPool)

namespace {

constexpr float DEF_CHIP_DROP_TIME = 0.4f, DEF_CHIP_TAKE_TIME = 0.2f, DEF_CHIP_WIDTH = 33;
constexpr int DEF_CHIP_CREATE_MIN_NUM = 5, DEF_CHIP_STACK_NUM = 20, DEF_CHIP_MAX_STACK = 4, DEF_CHIP_DEF_MAX_NUM = 80;
constexpr Vec3 kDropsFrom{0, 500, 0};

int chipsInAStack(int chips) {
  return chips > DEF_CHIP_DEF_MAX_NUM ? (chips + DEF_CHIP_MAX_STACK - 1) / DEF_CHIP_MAX_STACK : DEF_CHIP_STACK_NUM;
}

}  // namespace

void RL_ChipPool::onCreate() {
  for (const int value : {10, 50, 100, 500, 1000, 5000, 10000})
    m_kinds.push_back({value, roulette_table::tableAsset<Picture>("bet_chip_" + text::number(value))});
  for (int i = 0; i < DEF_CHIP_CREATE_MIN_NUM; ++i) m_vecChipPool.push_back(creadClip());
}

Ref<Image> RL_ChipPool::creadClip() { return m_goChipBase->clone(object()).get<Image>(); }

RL_ChipPool::Chips RL_ChipPool::take(int64_t amount, Object& parent) {
  Chips chips;
  for (const size_t kind : betting::chipsFor(amount, m_kinds)) {
    if (m_vecChipPool.empty()) m_vecChipPool.push_back(creadClip());
    const Ref<Image> chip = chips.emplace_back(m_vecChipPool.front());
    m_vecChipPool.pop_front();
    chip->picture = m_kinds[kind].picture;
    chip->object().setParent(parent, Keep::Local);
    chip->object().setActive(true);
  }
  return chips;
}

void RL_ChipPool::giveBack(Chips& chips) {
  for (const Ref<Image>& chip : std::exchange(chips, {})) {
    tween::killOn(chip->object());
    chip->object().setParent(object(), Keep::Local);
    chip->object().setScale({1, 1, 1});
    chip->object().setActive(false);
    m_vecChipPool.push_back(chip);
  }
}

float RL_ChipPool::fly(const Chips& chips, Object& anchor, float secs, bool isTake, Callback<void()> leaves) {
  for (size_t i = 0; i < chips.size(); ++i) {
    Object& chip = chips[chips.size() - 1 - i]->object();
    const float delay = float(i) * DEF_CHIP_MOVE_INTERVAL;
    chip.setParent(anchor, Keep::World);
    Tween move = tween::move(chip, {}, secs).ease(isTake ? Ease::OutQuad : Ease::OutSine).delay(delay);
    if (leaves) move.onStart(leaves);
    if (isTake) tween::scale(chip, {2, 2, 1}, secs).delay(delay);
  }
  return chips.empty() ? 0 : secs + float(chips.size() - 1) * DEF_CHIP_MOVE_INTERVAL;
}

Vec3 RL_ChipPool::placeInPile(int chip, int chips) {
  const int high = chipsInAStack(chips), stack = chip / high, row = stack / 2;
  const float x = chips < high ? 0.5f : float(stack % 2) + float(row) * 0.5f;
  return {x * DEF_CHIP_WIDTH, float(chip % high) * DEF_CHIP_HEIGHT - float(row) * DEF_CHIP_WIDTH, 0};
}

Routine RL_ChipPool::onShowWinChip(Ref<Object> anchor, int64_t winBet) {
  m_vecWinChip = take(winBet, *anchor);
  Tween last;
  for (int i = 0; i < winChipNum(); ++i) {
    Image& chip = *m_vecWinChip[size_t(i)];
    chip.depth = DEF_DEPTH_BASE + i;
    chip.object().setPos(kDropsFrom);
    last = tween::move(chip.object(), placeInPile(i, winChipNum()), DEF_CHIP_DROP_TIME)
               .delay(float(i) * DEF_CHIP_MOVE_INTERVAL)
               .onDone({this, [this, isFirst = i % chipsInAStack(winChipNum()) == 0] { SndMgr->chipLaid(isFirst); }});
  }
  if (last.running()) co_await last;
}

void RL_ChipPool::cleanWinChip(Object& anchor) {
  invoke({this, &RL_ChipPool::clear}, fly(m_vecWinChip, anchor, DEF_CHIP_TAKE_TIME, true));
}

void RL_ChipPool::clear() {
  cancelInvokes();
  giveBack(m_vecWinChip);
}
