#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

// A lottery's draws as its service lists them, settings and infos in the same order, and the two that the screens show:
// the newest is the main draw, the one before it the last.
template <class Setting, class Info>
struct LotteryDraws {
  std::vector<Setting> m_vecLotteryDrawSetting;
  std::vector<Info> m_vecLotteryInfo;
  int32_t iMainDrawIndex = -1, iLastDrawIndex = -1;

  const Info* info(bool isMain) const { return at(m_vecLotteryInfo, isMain); }  // none: there is no such draw
  const Setting* setting(bool isMain) const { return at(m_vecLotteryDrawSetting, isMain); }
  int32_t state(bool isMain) const { return info(isMain) ? info(isMain)->m_iState : -1; }

  // After a new list of infos. Whether the main and the last draw are others than before.
  std::pair<bool, bool> chooseDraws() {
    constexpr int32_t kShown = 3;
    bool isMainNew = false, isLastNew = false;
    for (int32_t i = 0; i < int32_t(m_vecLotteryInfo.size()); ++i) {
      const Info& draw = m_vecLotteryInfo[size_t(i)];
      const Info *main = info(true), *last = info(false);
      if (draw.m_iState < kShown) continue;
      if (!main) {
        iMainDrawIndex = i;
        isMainNew = true;
      } else if (draw.m_iDrawNumber > main->m_iDrawNumber) {
        iLastDrawIndex = std::exchange(iMainDrawIndex, i);
        isMainNew = isLastNew = true;
      } else if (draw.m_iDrawNumber < main->m_iDrawNumber && (!last || draw.m_iDrawNumber > last->m_iDrawNumber)) {
        iLastDrawIndex = i;
        isLastNew = true;
      }
    }
    return {isMainNew, isLastNew};
  }

 private:
  template <class T>
  const T* at(const std::vector<T>& list, bool isMain) const {
    const auto place = size_t(isMain ? iMainDrawIndex : iLastDrawIndex);
    return place < list.size() ? &list[place] : nullptr;
  }
};
