#pragma once

#include <deque>
#include <map>

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "games/table/kordane/rules/protocol.h"

namespace Kordane {

// One line of the chat: the speaker's badges, the name in its colour, the phrase. It hangs from its upper left corner.
class ChatItem : public Component {
 public:
  Ref<Label> m_chat;
  Ref<Image> m_icon;
  std::vector<Ref<Object>> m_hisicons;    // for first, second and third places, each with a label for the count
  std::vector<Ref<Picture>> RANKING_MAP;  // the same three
  int m_gapHeight = 10;

  void ApplyChatData(const Kordane_ChatInfo&, const std::string& message);
  float placeBelow(float y);  // gives where it ends
  FIELDS(m_chat, m_icon, sized(m_hisicons, 3), sized(RANKING_MAP, 3))
};

// The list of phrases that opens with the chat. After one was sent, the next has to wait.
class ChatInputDlg : public Component {
 public:
  Ref<Object> m_container, m_expandContainer, m_trigerBtn, m_trigerBtn1,
      m_disableMsgTipPanel;  // the buttons: fold, unfold
  Ref<Object> m_chatItem;    // cloned for each phrase
  Ref<ScrollView> m_scrollView;
  Ref<Label> m_disableMsg;
  Ref<Sound> _TopBarClickOpen, _TopBarClickClose;
  Callback<void(int32_t phrase)> m_clickItemCb;

  void ChangeChatList(const std::map<int32_t, std::string>& phrases);
  void setOpen(bool);
  void _expandPanel();
  FIELDS(m_container, m_expandContainer, m_trigerBtn, m_trigerBtn1, m_disableMsgTipPanel, m_chatItem, m_scrollView,
         m_disableMsg, _TopBarClickOpen, _TopBarClickClose)
  METHODS(_expandPanel)

 private:
  void expand(bool);
  void _OnChatInputItemClick(int32_t phrase);
  Routine throttle();
  Run m_throttle;
};

// The window with the last lines of the room, which slides in from the right. Players talk in canned phrases only.
class ChatWindow : public Component {
 public:
  static constexpr size_t MAX_CHAT_ITEM = 20;

  Ref<TextAsset> m_LangTxt;
  Ref<ChatInputDlg> chatInputDlg;
  Ref<Object> m_container;
  Ref<ScrollView> m_scrollView;
  Ref<ChatItem> m_InitMsg;
  std::vector<Ref<ChatItem>> m_chat;

  void PushChat(const std::vector<Kordane_ChatInfo>&);
  void toggle();
  void onCloseBtnClick();  // the button has its sound, and the window its own
  FIELDS(m_LangTxt, chatInputDlg, m_container, m_scrollView, m_InitMsg, m_chat)
  METHODS(toggle, onCloseBtnClick)

 protected:
  void onStart() override;

 private:
  void _UpdateChatView();

  std::map<int32_t, std::string> m_phrases;
  std::deque<Kordane_ChatInfo> m_chatItemData;
  bool m_beOpen = false;
};

}  // namespace Kordane
