/*
 * Runs the lobby's tabs: fetches the operator's version list, shows or hides tabs by it, then sets
 * SetupDone and fades the panel in. ChangeSelect moves the choice, animates the games' object and
 * hands the kind to games.filter. A tab's index in m_ItemList is its GameType, so that list, the
 * enum and kSwitches must keep the same order.
 */
#include "lobby/menu/menu_list_manager.h"

#include "entry/usage.h"
#include "lobby/menu/version_list.h"

namespace {
constexpr Vec2 kSelected{288, 68}, kUnselected{268, 64};
constexpr int32_t kEventClick = 2001001;  // of the usage log
}  // namespace

void MenuListItem::SetSelect(bool select) {
  // m_Selected starts as false, so a tab that was never selected is not painted here and must
  // already look unselected in the scene.
  if (select == m_Selected) return;
  m_Selected = select;
  m_BackeGround->picture = select ? m_SelectBGSprite : m_UnSelectBGSprite;
  // Starting from the present size lets a tab turn back in the middle of its growth without a
  // jump. From 268 to 288, t = 0.5 gives a width of 278.
  const Vec2 from = m_BackeGround->object().size(), to = select ? kSelected : kUnselected;
  tween::killOn(this);
  tween::value(this, 0, 1, 0.2f,
               {this, [this, from, to](float t) { m_BackeGround->object().setSize(from + (to - from) * t); }});
  m_Icon->picture = select ? m_SelectSprite : m_UnSelectSprite;
  m_Icon->nativeSize();
  m_Text->font = select ? m_SelectFont : m_UnSelectFont;
}

void MenuListManager::onStart() {
  // This just paints the tab. m_CurrentSelect stays -1, so a later ChangeSelect(0) is not taken
  // for a repetition and still filters the games.
  if (!m_ItemList.empty()) m_ItemList[0]->SetSelect(true);
  UpdateMenuList();
}

void MenuListManager::UpdateMenuList() { start(SetUpMenuList()); }

Routine MenuListManager::SetUpMenuList() {
  co_await readVersionList({this, &MenuListManager::showTabs});
  // The version list has no switch for this tab: it depends on the player's own games, and stays
  // hidden while hasRecent is unset.
  if (constexpr auto recent = size_t(GameType::Recent); recent < m_ItemList.size())
    m_ItemList[recent]->object().setActive(games.hasRecent && games.hasRecent());
  SetupDone = true;  // without a list, too: the games need not wait for tabs
  tween::fade(m_panel, 1, 0.15f);
}

void MenuListManager::showTabs(const Xml& versionList) {
  static constexpr const char* kSwitches[] = {
      "", "Lable_Fishing", "Lable_Slot", "Lable_Arcade", "Lable_Casino", "Lable_Minigame", "Lable_Live", "Lable_Pvp"};
  const Xml options = versionList.find("/PXGameConfig/LableOption");
  // Place 0 shows all games and has no switch, so the loop begins at 1.
  for (size_t i = 1; i < std::size(kSwitches) && i < m_ItemList.size(); ++i) {
    const Xml option = options.find(kSwitches[i]);
    // A missing switch leaves its tab as it was. A present one must read exactly 1, so "true"
    // hides the tab.
    if (!option) continue;
    bool isShown = option.text() == "1";
    // This tab needs the operator's 1 and a listener that sets the flag to true; without a
    // listener it is hidden.
    if (GameType(i) == GameType::Live && isShown) {
      isShown = false;
      offersLiveCasino(isShown);
    }
    m_ItemList[i]->object().setActive(isShown);
  }
}

void MenuListManager::ChangeSelect(int32_t select) {
  if (select == m_CurrentSelect) return;
  const bool isFirst = std::exchange(m_CurrentSelect, select) < 0;
  for (size_t i = 0; i < m_ItemList.size(); ++i)
    if (m_ItemList[i]) m_ItemList[i]->SetSelect(int32_t(i) == select);
  if (games.object) {
    tween::killOn(games.object);
    // The killed animation may have stopped at any scale, so the next one gets a definite start.
    games.object->setScale(isFirst ? Vec3{0.3f, 0.3f, 1} : Vec3{1, 1, 1});
    if (isFirst)  // nothing is there yet that could shrink first
      tween::scale(games.object, {1, 1, 1}, 0.25f).ease(Ease::OutBack);
    else
      tween::punch(games.object, {-1, -1, -1}, 0.3f, 1, 1);
  }
  if (games.filter) games.filter(GameType(select));
}

void MenuListManager::OnEventClick() {
  lobbyUsage(kEventClick, "", 0);
  opensEventPopup();
}

REGISTER_COMPONENT(MenuListItem)
REGISTER_COMPONENT(MenuListManager)
