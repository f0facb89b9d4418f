#include "games/fish/brindor2/ui/targeted_list.h"

#include <algorithm>
#include <ranges>

#include "games/fish/common/ui/game_menu.h"

REGISTER_COMPONENT(BD2::BD2_TargetedListCtrl)

namespace BD2 {

std::vector<int32_t> BD2_TargetedListCtrl::entriesOf(ScriptStatusID king, const std::set<int32_t>& types) {
  constexpr size_t kMost = 10;
  std::vector<int32_t> entries{DEF_ID_LIGHTNING, DEF_ID_WIND, DEF_ID_CRAB};
  if (king != ScriptStatusID::Normal) entries.push_back(super_octopus_19 + int32_t(king) - 1);
  for (const int32_t type : types | std::views::reverse)
    if (entries.size() < kMost && !IsCannonCrab(type) && !std::ranges::count(entries, type)) entries.push_back(type);
  return entries;
}

void BD2_TargetedListCtrl::updTagtList(ScriptStatusID king, const std::set<int32_t>& types) {
  m_vecTagtID = entriesOf(king, types);
  for (size_t i = 0; i < m_vecTagtBtn.size(); ++i) show(i);
}

int32_t BD2_TargetedListCtrl::draw(Image& image, int32_t entry, float room) const {
  constexpr float kAway = 0.3f;
  const fish::FishBase* there = fishes().Target(-1, entry);
  const int32_t shown = there && IsCannonCrab(int32_t(there->Info().Kind)) ? int32_t(there->Info().Kind)
                        : entry == DEF_ID_CRAB                             ? int32_t(super_bomb_crab_24)
                                                                           : entry;
  image.picture = m_pictures.at(size_t(shown));
  image.nativeSize();
  const Vec2 size = image.object().size();
  image.object().setScale(fish::Uniform(std::min(1.f, room / std::max(size.x, size.y))));
  image.color.a = there ? 1 : kAway;
  return shown;
}

void BD2_TargetedListCtrl::show(size_t index) {
  constexpr float kRoom = 88;
  const TargetedBtn& button = m_vecTagtBtn[index];
  Object& cell = *button.m_fish->object().parent();
  cell.setActive(index < m_vecTagtID.size());
  if (!cell.activeSelf()) return;
  const int32_t shown = draw(*button.m_fish, m_vecTagtID[index], kRoom);
  const auto odds = shown > dragon_23 ? std::nullopt : fishes().stage.data->ThemeData.Odds(shown);
  button.m_txtOdds->text = odds ? fish::UIInfoOdds::textOf(*odds) : "";
}

// --- what is looked for

int32_t BD2_TargetedListCtrl::successorOf(int32_t entry, ScriptStatusID now, const std::set<int32_t>& types) {
  if (entry >= super_octopus_19 && entry <= dragon_23)
    return now == ScriptStatusID::Normal ? int32_t(dragon_23) : super_octopus_19 + int32_t(now) - 1;
  if (entry < flying_0 || entry > dragon_23 || types.empty()) return entry;
  const auto better = types.upper_bound(entry);
  return better == types.begin() ? *better : *std::prev(better);
}

void BD2_TargetedListCtrl::choose(int32_t entry) {
  m_iTagtID = entry;
  input().focusFishSID = -1;
  input().focusFishKind = Kind(entry);
  dynamic_cast<BD2_GameData&>(*fishes().stage.data).m_cSetLastFishID = int8_t(entry);
}

void BD2_TargetedListCtrl::onListTagtBtn(int32_t index) {
  const int32_t entry = m_vecTagtID.at(size_t(index));
  choose(entry == DEF_ID_CRAB ? draw(*m_vecTagtBtn[size_t(index)].m_fish, entry, 1) : entry);
  m_FortSystem->GetLocalFort().Reset();
  m_goAllCntr->setActive(false);
}

void BD2_TargetedListCtrl::onStart() {
  input().onHitFish.add({this, [this](int32_t sid, Kind) { onHitTagtFish(sid); }});
}

// A touch chooses only while the lock-on cannon is in use.
void BD2_TargetedListCtrl::onHitTagtFish(int32_t sid) {
  const fish::FishBase* fish = fishes().GetFishInScene(sid);
  choose(isChosen() && fish ? BD2_AllFishMgr::entryOf(*fish) : m_iTagtID);
  if (isChosen()) input().focusFishSID = sid;
}

void BD2_TargetedListCtrl::showOthers() {
  constexpr float kRoom = 58;
  for (size_t seat = 0; seat < m_signs.size(); ++seat) {
    const fish::Fort& fort = m_FortSystem->GetFort(int32_t(seat));
    const bool isShown = !fort.isLocalPlayer() && fort.ActiveCannon() == TARGETED && fort.state() != fish::Fort::NONE &&
                         size_t(m_others[seat]) < m_pictures.size();
    m_signs[seat]->setActive(isShown);
    if (!isShown) continue;
    m_signs[seat]->setWorldTurn(turnBy({0, 0, m_Camera->upright()}));
    draw(*m_signs[seat]->find("Fish")->get<Image>(), m_others[seat], kRoom);
  }
}

void BD2_TargetedListCtrl::onUpdate() {
  constexpr float kRoom = 62;
  showOthers();
  m_btnIcon->setActive(isChosen());
  if (!isChosen()) return m_goAllCntr->setActive(false);
  if (m_iTagtID != int32_t(Kind::NONE)) draw(*m_sptIcon, m_iTagtID, kRoom);
  if (!m_goAllCntr->activeSelf()) return;
  for (size_t i = 0; i < m_vecTagtBtn.size(); ++i) show(i);
}

}  // namespace BD2
