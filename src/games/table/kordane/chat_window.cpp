#include "games/table/kordane/chat_window.h"

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "engine/core/json.h"

REGISTER_COMPONENT(Kordane::ChatItem)
REGISTER_COMPONENT(Kordane::ChatInputDlg)
REGISTER_COMPONENT(Kordane::ChatWindow)

namespace Kordane {
namespace {

constexpr std::array COLOR_MAP{"FF0000", "FFBB00", "00FF00", "00FFFF", "0066FF", "FF0000", "FFBB00",
                               "00FF00", "00FFFF", "0066FF", "FF0000", "FFBB00", "00FF00", "00FFFF",
                               "0066FF", "00FFFF", "FF0000", "FFBB00", "00FF00", "00FFFF"};
constexpr Vec3 kChatIn{328, 152, 0}, kChatOut{1000, 152, 0};

void hear(Ref<Sound> sound) { plexaslib::SoundManager::Instance().PlaySound(sound); }

}  // namespace

// --- a line

void ChatItem::ApplyChatData(const Kordane_ChatInfo& line, const std::string& message) {
  constexpr float kFirstBadge = 27, kAfterRank = 79, kBadgeStep = 48, kBadgeY = -8;
  const bool hasRank = line.m_iRank >= 1 && line.m_iRank <= 3;
  m_icon->object().setActive(hasRank);
  if (hasRank) m_icon->picture = RANKING_MAP[size_t(line.m_iRank - 1)];
  m_gapHeight = hasRank && line.m_iRank > 1 ? 15 : 10;

  std::string room(hasRank ? 9 : 0, ' ');  // for the badges, which lie on the text
  float x = hasRank ? kAfterRank : kFirstBadge;
  for (int place = 0; place < 3; ++place) {
    const int32_t times = table::entryOf(line.m_vecHistoryRankings, place);
    Object& badge = *m_hisicons[size_t(place)];
    badge.setActive(times != 0);
    if (times == 0) continue;
    badge.first<Label>()->text = text::number(times);
    badge.setPos({std::exchange(x, x + kBadgeStep), kBadgeY, 0});
    room += std::string(7, ' ');
  }
  const size_t colour = line.m_vecPorperty.empty() ? COLOR_MAP.size() : size_t(line.m_vecPorperty[0]);
  // With a space of no width behind its bracket a name like "BADA55" is no colour.
  m_chat->text =
      text::format("{0} [{1}][b][\u200B{2}][/b][-] [FFFFFF]{3}[-]",
                   {room, colour < COLOR_MAP.size() ? COLOR_MAP[colour] : "FFFFFF", line.m_strUserName, message});
}

float ChatItem::placeBelow(float y) {
  y -= float(m_gapHeight);
  object().setAnchored({0, y});
  m_chat->object().setSize({m_chat->object().size().x, m_chat->height()});
  return y - m_chat->height();
}

// --- the phrases

void ChatInputDlg::ChangeChatList(const std::map<int32_t, std::string>& phrases) {
  bool isEven = true;
  for (const auto& [id, words] : phrases) {
    Object& item = m_chatItem->clone(m_chatItem->parent());
    item.name = "Phrase " + text::number(id);
    item.setActive(true);
    item.first<Label>()->text = words;
    const float grey = std::exchange(isEven, !isEven) ? 156 / 255.f : 0;
    item.get<Image>()->color = {grey, grey, grey, 144 / 255.f};
    item.get<Button>()->click.add({this, [this, id] { _OnChatInputItemClick(id); }});
  }
}

void ChatInputDlg::setOpen(bool isOpen) {
  m_container->setActive(isOpen);
  m_scrollView->place = {0, 1};
  expand(true);
}

void ChatInputDlg::expand(bool isUnfolded) {
  m_expandContainer->setActive(isUnfolded);
  m_trigerBtn->setActive(isUnfolded);
  m_trigerBtn1->setActive(!isUnfolded);
}

void ChatInputDlg::_expandPanel() {
  hear(m_expandContainer->activeSelf() ? _TopBarClickClose : _TopBarClickOpen);
  expand(!m_expandContainer->activeSelf());
}

void ChatInputDlg::_OnChatInputItemClick(int32_t phrase) {
  if (m_throttle.running()) return;
  hear(_TopBarClickOpen);
  expand(false);
  m_throttle = start(throttle());
  if (m_clickItemCb) m_clickItemCb(phrase);
}

// The counter runs down in every second frame.
Routine ChatInputDlg::throttle() {
  m_disableMsgTipPanel->setActive(true);
  for (float counter = 3; counter > 0; counter -= Clock::dt()) {
    m_disableMsg->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_muted"), {int(counter)});
    co_await frame();
    co_await frame();
  }
  m_disableMsgTipPanel->setActive(false);
}

// --- the window

void ChatWindow::onStart() {
  const Json phrases = Json::parse(m_LangTxt->text)["ChatMsg"].at(0);
  for (int32_t id = 1; id <= phrases.count(); ++id)
    m_phrases[id] = LocalizationSystem::GetLocalizedValue(phrases[text::number(id)].text());
  chatInputDlg->ChangeChatList(m_phrases);
  chatInputDlg->setOpen(false);
  m_container->setActive(false);
}

void ChatWindow::PushChat(const std::vector<Kordane_ChatInfo>& lines) {
  m_chatItemData.insert(m_chatItemData.end(), lines.begin(), lines.end());
  while (m_chatItemData.size() > MAX_CHAT_ITEM) m_chatItemData.pop_front();
  if (m_chatItemData.size() == MAX_CHAT_ITEM) m_InitMsg->object().setActive(false);
  if (m_beOpen) _UpdateChatView();
}

void ChatWindow::toggle() {
  m_beOpen = !m_beOpen;
  hear(m_beOpen ? chatInputDlg->_TopBarClickOpen : chatInputDlg->_TopBarClickClose);
  chatInputDlg->setOpen(m_beOpen);
  m_container->setActive(true);
  tween::killOn(m_container);
  tween::move(m_container, m_beOpen ? kChatIn : kChatOut, 0.5f)
      .ease(m_beOpen ? Ease::OutCubic : Ease::InCubic)
      .onDone({this, [this] { m_container->setActive(m_beOpen); }});
  if (!m_beOpen) return;
  m_scrollView->place = {0, 0};
  _UpdateChatView();
}

void ChatWindow::onCloseBtnClick() {
  hear(chatInputDlg->_TopBarClickClose);
  if (m_beOpen) toggle();
}

// The view stays at the newest line, unless the player has scrolled back.
void ChatWindow::_UpdateChatView() {
  Object& content = *m_scrollView->content;
  const float view = m_scrollView->object().size().y;
  const bool follows = content.size().y <= view || m_scrollView->place.y < 0.05f;
  const size_t shown = std::min(m_chatItemData.size(), m_chat.size());
  float y = m_InitMsg->object().activeSelf() ? m_InitMsg->placeBelow(0) : 0;
  for (size_t slot = 0; slot < m_chat.size(); ++slot) {
    m_chat[slot]->object().setActive(slot < shown);
    if (slot >= shown) continue;
    const Kordane_ChatInfo& line = m_chatItemData[m_chatItemData.size() - shown + slot];
    const auto phrase = m_phrases.find(line.m_iChatData);
    m_chat[slot]->ApplyChatData(line, phrase == m_phrases.end() ? "" : phrase->second);
    y = m_chat[slot]->placeBelow(y);
  }
  content.setSize({content.size().x, std::max(view, -y)});
  if (follows) content.setAnchored({0, content.size().y - view});
}

}  // namespace Kordane
