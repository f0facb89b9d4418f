#include "games/fish/brindor2/ui/targeted_list.h"

#include <algorithm>
#include <ranges>

#include "games/fish/common/ui/game_menu.h"

REGISTER_COMPONENT(BD2::BD2_TargetedListCtrl)

namespace BD2 {

std::vector<int32_t> BD2_TargetedListCtrl::EntriesOf(ScriptStatusID king, const std::set<int32_t>& types) {
  constexpr size_t kMost = 10;
  std::vector<int32_t> entries{DEF_ID_LIGHTNING, DEF_ID_WIND, DEF_ID_CRAB};
  if (king != ScriptStatusID::Normal) entries.push_back(super_octopus_19 + int32_t(king) - 1);
  for (const int32_t type : types | std::views::reverse)
    if (entries.size() < kMost && !IsCannonCrab(type) && !std::ranges::count(entries, type)) entries.push_back(type);
  return entries;
}

void BD2_TargetedListCtrl::updTagtList(ScriptStatusID king, const std::set<int32_t>& types) {
  m_vecTagtID = EntriesOf(king, types);
  for (size_t i = 0; i < m_vecTagtBtn.size(); ++i) show(i);
}

void BD2_TargetedListCtrl::show(size_t index) {
  constexpr float kRoom = 88, kAway = 0.3f;
  const TargetedBtn& button = m_vecTagtBtn[index];
  Object& cell = *button.m_fish->object().parent();
  cell.setActive(index < m_vecTagtID.size());
  if (!cell.activeSelf()) return;
  const int32_t entry = m_vecTagtID[index];
  const fish::FishBase* there = fishes().Target(-1, entry);
  const int32_t shown = entry != DEF_ID_CRAB ? entry : there ? int32_t(there->Info().Kind) : super_bomb_crab_24;
  button.m_fish->picture = m_pictures.at(size_t(shown));
  button.m_fish->nativeSize();
  const Vec2 size = button.m_fish->object().size();
  button.m_fish->object().setScale(fish::Uniform(std::min(1.f, kRoom / std::max(size.x, size.y))));
  button.m_fish->color.a = there ? 1 : kAway;
  const auto odds = shown > dragon_23 ? std::nullopt : fishes().stage.data->ThemeData.Odds(shown);
  button.m_txtOdds->text = odds ? fish::UIInfoOdds::TextOf(*odds) : "";
}

void BD2_TargetedListCtrl::open(bool isOn) {
  m_goAllCntr->setActive(isOn);
  if (isOn) m_FortSystem->events().EVENT_TOGGLE_AUTO_SHOOT(false);
}

void BD2_TargetedListCtrl::onListTagtBtn(int32_t index) {
  const int32_t entry = m_vecTagtID.at(size_t(index));
  fish::Fort& fort = m_FortSystem->GetLocalFort();
  fort.input().focusFishSID = -1;
  fort.input().focusFishKind = Kind(entry);
  fort.Reset();
  dynamic_cast<BD2_GameData&>(*fishes().stage.data).m_cSetLastFishID = int8_t(entry);
  open(false);
}

void BD2_TargetedListCtrl::onUpdate() {
  const bool isChosen = m_FortSystem->GetLocalFort().ActiveCannon() == TARGETED;
  m_btnIcon->setActive(isChosen);
  if (!isChosen) m_goAllCntr->setActive(false);
  if (!m_goAllCntr->activeSelf()) return;
  for (size_t i = 0; i < m_vecTagtBtn.size(); ++i) show(i);
}

}  // namespace BD2
