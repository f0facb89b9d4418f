#include "lobby/popup/event_popup_ctrl.h"

#include "app/config/game_config.h"
#include "app/download/local_texture_file_io.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "engine/service/store.h"
#include "entry/usage.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/menu/menu_list_manager.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"
#include "lobby/pages/web.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(EventPopup::EventMenuCtrl)
REGISTER_COMPONENT(EventPopup::EventPopupCtrl)

namespace EventPopup {
namespace {

using Config = plexaslib::GameConfig_PX;

enum Usage : int32_t { kOpened = 2001002, kTabChosen, kTitleChosen, kPictureTouched, kClosed };
constexpr const char* kCacheFolder = "EventPopupCache";

[[maybe_unused]] const bool kIsKnown = [] {
  GameIconController::refreshesEvents.add([] {
    if (const auto popup = EventPopupCtrl::Instance()) popup->Refresh();
  });
  GameIconController::eventPage = [](Callback<void()> closed) {
    const auto popup = EventPopupCtrl::Instance();
    popup ? popup->openAfterLogin(std::move(closed)) : closed();
  };
  MenuListManager::opensEventPopup.add([] {
    if (const auto popup = EventPopupCtrl::Instance()) popup->Open();
  });
  return true;
}();

bool isFirstLogin() {
  const std::string key = "EventsToldTo" + text::number(GameApp::user() ? GameApp::user()->accountId().id : 0);
  if (settings::has(key)) return false;
  settings::set(key, "1");
  settings::save();
  return true;
}

Json answerOrNone(const Http& request) try { return jsonOf(request); } catch (const std::exception& e) {
  log::write(log::Warning, std::string("[EventPopupCtrl] LoadJson() --> ") + e.what());
  return {};
}

}  // namespace

void EventMenuCtrl::Set(const std::string& title, bool hasRead) {
  m_TitleTxt->text = title;
  m_RedDot->setActive(!hasRead);
}

void EventMenuCtrl::SetChoose(bool choose) {
  m_ChooseLightObj->setActive(choose);
  m_TitleTxt->color = choose ? m_SelectColor : m_UnselectColor;
  if (choose) m_RedDot->setActive(false);
}

void EventPopupCtrl::onStart() {
  m_icon->get<Button>()->click.set([] {
    if (const auto menu = scene::one<MenuListManager>()) menu->OnEventClick();
  });
  if (!m_fetch.running()) showIcon();
}

// A scene that goes closes the pop-up, and takes its icon along from wherever that waits.
void EventPopupCtrl::onDestroy() {
  std::exchange(CloseEventPopupCallback, {})();
  if (m_icon) m_icon->destroy();
}

void EventPopupCtrl::showIcon() {
  constexpr int32_t kPriority = 90;
  m_icon->setActive(s_hadEntries);
  m_redDot->setActive(!s_isSeen);
  if (s_hadEntries) LobbyEventManager::Instance().InitNewEventIcon({m_icon, kPriority});
}

void EventPopupCtrl::Refresh() {
  constexpr double kGap = 600;
  m_nextRefresh = Clock::real() + kGap;
  m_ActivityDataList.clear();
  m_AnnounceDataList.clear();
  _OnTagBtn(Activity);
  m_loading->setActive(true);
  m_fetch.stop();
  m_fetch = start(LoadJson());
}

Routine EventPopupCtrl::LoadJson() {
  const Http list =
      http::get(Config::GetEventPopupUrl() + "/" + Config::GetEventPopupFolder() + "/ADCtrl.json" + breaksCaches());
  co_await list;
  take(entriesOfListFile(answerOrNone(list)));
  Init();

  const Http promotions = postForm(Config::GetAPIUrl() + "new_promotionpicture",
                                   {{"PlayerAccount", GameApp::user() ? GameApp::user()->userName() : ""}},
                                   {{"merchantName", Config::GetAPImerchantName()}});
  co_await promotions;
  const Json answer = answerOrNone(promotions);
  const std::vector<Data> more = entriesOfPromotions(answer.kind() == Json::Object ? answer["Data"] : Json());
  take(more);
  if (!more.empty()) Init();

  std::vector<std::string> pictures;
  for (const std::vector<Data>* entries : {&m_ActivityDataList, &m_AnnounceDataList})
    for (const Data& entry : *entries) pictures.push_back(entry.m_sImageFileName + ".png");
  LocalTextureFileIO::DeleteTexture(pictures, kCacheFolder);
  s_hadEntries = !pictures.empty();
  showIcon();
}

void EventPopupCtrl::take(const std::vector<Data>& entries) {
  for (const Data& entry : entries) {
    if (entry.m_iType == Activity) m_ActivityDataList.push_back(entry);
    if (entry.m_iType == Announce) m_AnnounceDataList.push_back(entry);
  }
}

void EventPopupCtrl::Init() {
  m_marks.load(GameApp::user() ? GameApp::user()->accountId().id : 0);
  _OnTagBtn(Activity);
  m_loading->setActive(false);
}

void EventPopupCtrl::openAfterLogin(Callback<void()> closed) {
  CloseEventPopupCallback.add(std::move(closed));
  s_isSeen = false;
  m_redDot->setActive(true);
  start(openIfAny());
}

Routine EventPopupCtrl::openIfAny() {
  if (m_fetch.running()) co_await m_fetch;
  s_hadEntries && !isFirstLogin() ? Open() : std::exchange(CloseEventPopupCallback, {})();
}

void EventPopupCtrl::Open() {
  if (Clock::real() > m_nextRefresh) Refresh();
  lobbyUsage(kOpened, "", 0);
  s_isSeen = true;
  m_redDot->setActive(false);
  m_root->setActive(true);
  _OnTagBtn(Activity);
}

void EventPopupCtrl::Close() {
  std::exchange(CloseEventPopupCallback, {})();
  lobbyUsage(kClosed, "", 0);
  m_pictureLoad.stop();
  m_root->setActive(false);
}

void EventPopupCtrl::OnTagBtnClick(int32_t id) {
  lobbyUsage(kTabChosen, id == Activity ? "Event" : "Popup", 0);
  _OnTagBtn(Type(id));
}

void EventPopupCtrl::_OnTagBtn(Type type) {
  m_Type = type;
  for (const Type tab : {Activity, Announce}) {
    Button& button = *m_tabs.at(size_t(tab - Activity));
    button.interactable = tab != type;
    button.object().first<Label>()->color = tab == type ? m_selectedColor : m_unselectedColor;
  }
  std::erase_if(current(), [](const Data& entry) {
    return entry.m_iGameID != -1 && !GameIconController::CheckHaveGameByGameID(entry.m_iGameID);
  });
  m_hint->text = LocalizationSystem::GetLocalizedValue(type == Activity ? "id_NoEventHint" : "id_NoAnnouceHint");
  m_hint->object().setActive(current().empty());
  m_content->object().setActive(!current().empty());

  destroyChildren(*m_menu->content);
  m_MenuCtrlList.clear();
  m_menu->place = {0, 1};
  for (const Data& entry : current()) {
    Object& item = addRow(*m_menuItem, *m_menu->content);
    item.get<Button>()->click.set({this, [this, index = m_MenuCtrlList.size()] {
      OnMenuClick(index);
      lobbyUsage(kTitleChosen, "", 0);
    }});
    m_MenuCtrlList.push_back(item.get<EventMenuCtrl>());
    m_MenuCtrlList.back()->Set(entry.m_sTitle, m_marks.CheckRead(entry));
  }
  if (!current().empty()) OnMenuClick(0);
}

void EventPopupCtrl::OnMenuClick(size_t index) {
  m_iChooseIndex = index;
  for (size_t i = 0; i < m_MenuCtrlList.size(); ++i) m_MenuCtrlList[i]->SetChoose(i == index);
  const Data& entry = current().at(index);
  m_text->text = entry.m_sContent;
  m_picture->object().setActive(false);
  m_content->stop();
  RebuildScrollLayout();
  m_pictureLoad.stop();
  if (!entry.m_sImageFileName.empty()) m_pictureLoad = start(LoadPNG(entry));
  m_marks.SetRead(entry);
}

Routine EventPopupCtrl::LoadPNG(Data entry) {
  const std::string file = entry.m_sImageFileName + ".png";
  Ref<Picture> picture;
  for (;;) {
    const std::string url = entry.m_sImageUrl.empty() ? Config::GetEventPopupCDN() + "/" +
                                                            Config::GetEventPopupFolder() + "/" + http::escape(file)
                                                      : entry.m_sImageUrl + breaksCaches();
    co_await loadPicture({url, kCacheFolder, file}, &picture);
    if (picture) break;
    co_await seconds(30);
  }
  showAtWidth(*m_picture, picture, m_content->content->size().x);
  RebuildScrollLayout();
}

void EventPopupCtrl::RebuildScrollLayout() {
  constexpr float kGap = 12;
  Object &area = *m_content->content, &words = m_text->object();
  const float above = m_picture->object().activeSelf() ? m_picture->object().size().y + kGap : kGap;
  words.setSize({words.size().x, m_text->height()});
  words.setAnchored({0, -above});
  area.setSize({area.size().x, above + words.size().y});
  area.setAnchored({});
}

void EventPopupCtrl::OnImageBtnClick() {
  const Data entry = current().at(m_iChooseIndex);
  if (!entry.m_sLinkUrl.empty()) {
    lobbyUsage(kPictureTouched, "URL:" + entry.m_sLinkUrl, 0);
    openPage(entry.m_sLinkUrl);
  } else if (entry.m_iGameID == -1) {
    lobbyUsage(kPictureTouched, "", 0);
  } else {
    lobbyUsage(kPictureTouched, "Jump to game:" + text::number(entry.m_iGameID), 0);
    if (GameIconController::Instance().JumpToGameIconByGameID(entry.m_iGameID, true)) Close();
  }
}

}  // namespace EventPopup
